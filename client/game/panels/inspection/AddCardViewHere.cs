/*
 * Shows a single card or spirit panel under its own node, using controllers from a sample game
 * that nobody plays. When the component starts, it calls ActuallyAdd at once or after Delay, so
 * the builder must have set the fields by then. ActuallyAdd gets a sample game, looks up
 * CardIdentifier in it and creates the view. The games are kept in a static dictionary and shared
 * by all instances. An identifier that isn't found is logged, and nothing is shown.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One certain card or spirit panel as a decoration, without a running game.</summary>
public class AddCardViewHere : Component
{
    /// <summary>A card needs rules around it, and all decorations of one kind can share them.</summary>
    private static readonly Dictionary<string, GameController> SampleGames = [];

    // Set by the builder.
    public string CardIdentifier = "";

    /// <summary>What kind of card it is; none for a power card.</summary>
    public bool IsAdversary, IsBlightCard, IsFearCard, IsInvaderCard, IsScenario, IsSpirit;
    public CardViewFactory.CardViewType CardViewType;
    public float Scale = 1;
    public bool ShowHighlight;
    public int HighlightIndex;
    public float Delay;

    public void ActuallyAdd()
    {
        var rules = FindSampleGame();
        var view = IsSpirit ? CreateSpiritView(rules) : CreateCardView(rules);

        if (view == null)
            return;

        view.Node.LocalScale = new(Scale);

        if (ShowHighlight)
            view.SetHighlighted(true, HighlightIndex);

        // A decoration must not take clicks from what lies around it.
        view.Node.LetPointerPass();
    }

    protected override void OnStarted()
    {
        if (Delay > 0)
            Schedule(nameof(ActuallyAdd), Delay, ActuallyAdd);
        else
            ActuallyAdd();
    }

    private BaseView? CreateSpiritView(GameController rules)
    {
        if (rules.SpiritControllers.FirstOrDefault(spirit => spirit.Identifier == CardIdentifier) is { } spirit)
            return CardViewFactory.CreateSpiritView(spirit, CardViewType, Node, fullCardPanel: null, showHand: false);

        Log.Error($"AddCardViewHere could not find spirit: {CardIdentifier}. Make sure Is Spirit is checked!");
        return null;
    }

    private BaseView? CreateCardView(GameController rules)
    {
        if (rules.FindCardController(CardIdentifier) is not { } card)
        {
            Log.Error($"AddCardViewHere could not find card: {CardIdentifier}. Make sure the identifier is correct and the correct box is checked if needed!");
            return null;
        }

        // The function runs when the pictures are loaded and makes the view visible again, after
        // it was hidden below.
        var view = CardViewFactory.CreateCardView(card, CardViewType, Node, static loaded => loaded.Fade(1, 0));

        if (view is { IsLoadingImages: true })
            view.Fade(0, 0);

        return view;
    }

    private GameController FindSampleGame()
    {
        // Cards of these kinds must be put into the game when it is created, so each identifier
        // gets a game of its own. Spirits and power cards share a single one.
        string kind = IsAdversary || IsBlightCard || IsFearCard || IsInvaderCard || IsScenario ? CardIdentifier : "";

        if (SampleGames.TryGetValue(kind, out var rules))
            return rules;

        // All available spirits take part, so that each can be found, with one board entry for
        // each.
        var spirits = GameConstants.AvailableSpirits;
        return SampleGames[kind] = new(new Game(
            spirits.Select(static _ => "A"),
            boardLayout: null,
            spirits,
            blightCardIdentifier: IsBlightCard ? CardIdentifier : null,
            adversaryIdentifier: IsAdversary ? CardIdentifier : null,
            scenarioIdentifier: IsScenario ? CardIdentifier : null,
            includeInvaderCardIdentifiers: IsInvaderCard ? [CardIdentifier] : null,
            includeFearCardIdentifiers: IsFearCard ? [CardIdentifier] : null));
    }
}
