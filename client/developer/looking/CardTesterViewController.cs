/*
 * Shows one card or spirit, looked up by the identifier typed into a text field, on the side that
 * a toggle picks. Create drops the earlier views, searches freshly built cards first and the
 * spirit identifiers second, and hands the match to one of the two Show methods, which fill the
 * view fields. Identifier and side are kept in the preferences, so the next start can bring the
 * same card back. While the controller lives, the engine's log messages also go to the console.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View;

/// <summary>One card or spirit by its identifier, as large and as small as the game shows it.</summary>
public sealed class CardTesterViewController : ViewController
{
    private const string IdentifierKey = "CardTesterIdentifier", FrontSideKey = "CardTesterFrontSide";

    // Set by the builder.
    public TextField IdentifierField = null!;
    public Toggle FrontSideToggle = null!;
    public Node FullCardViewParent = null!, SmallCardViewParent = null!;

    /// <summary>
    /// A card fills the first field and often the second, a spirit fills only the third. Before the
    /// first Create and after Clear they are null, so whoever uses them has to check.
    /// </summary>
    private CardView? _fullCardView, _smallCardView;
    private SpiritView? _spiritView;

    public void Create()
    {
        Clear();
        string identifier = IdentifierField.Text.Trim();
        var cards = FindCards().ToList();

        if (cards.Find(card => card.Identifier == identifier) is { } card)
            Show(card);
        else if (GameConstants.AvailableSpirits.Contains(identifier))
            Show(LibraryCards.CreateSpirit(identifier));
        else
        {
            Log.Warning("Could not find card or spirit: " + identifier);
            Log.Warning("Cards: " + string.Join(", ", cards.Select(static card => card.Identifier)));
            return;
        }

        // Reached only after a match: an unknown identifier returns above and leaves the
        // remembered one as it was.
        TypedPreferences.SetString(IdentifierKey, identifier);
        TypedPreferences.SetBool(FrontSideKey, FrontSideToggle.IsOn);
    }

    public void ShowTutorialEffects() => _smallCardView?.ShowTutorialEffects(true);

    public void DestroyClicked()
    {
    }

    protected override void OnStarted()
    {
        // Hooked up before Create runs, so that its messages reach the console too. OnDestroyed
        // must take off the same three handlers, or they would go on printing after the scene has
        // gone.
        Log.DebugDelegate += WriteDebug;
        Log.WarningDelegate += WriteWarning;
        Log.ErrorDelegate += WriteError;
        IdentifierField.Text = TypedPreferences.GetString(IdentifierKey, IdentifierField.Text);
        FrontSideToggle.IsOn = TypedPreferences.GetBool(FrontSideKey, defaultValue: true);

        // With the back remembered, this method builds nothing, and the parents stay empty until
        // Create is called.
        if (FrontSideToggle.IsOn)
            Create();
    }

    protected override void OnDestroyed()
    {
        Log.DebugDelegate -= WriteDebug;
        Log.WarningDelegate -= WriteWarning;
        Log.ErrorDelegate -= WriteError;
    }

    private static void WriteDebug(string message) => Console.WriteLine("ENGINE DEBUG: " + message);
    private static void WriteWarning(string message) => Console.WriteLine("ENGINE WARNING: " + message);
    private static void WriteError(string message) => Console.WriteLine("ENGINE ERROR: " + message);

    private static IEnumerable<CardController> FindCards() =>
    [
        .. GameConstants.AvailableSpirits.SelectMany(static spirit => LibraryCards.CreateSpirit(spirit).Hand.CardControllers),
        .. LibraryCards.CreatePowerCards(),
        .. LibraryCards.CreateOtherCards(),
        .. LibraryCards.CreateAdversariesAndScenarios(),
    ];

    private void Clear()
    {
        foreach (var view in new BaseView?[] { _fullCardView, _smallCardView, _spiritView })
            view?.Node.Destroy();

        (_fullCardView, _smallCardView, _spiritView) = (null, null, null);
    }

    private void Show(CardController card)
    {
        Log.Debug("Card: " + card.Identifier);
        bool isFront = FrontSideToggle.IsOn;
        // The card's own state is turned before the views are made, so that it agrees with the
        // view types chosen below.
        card.Card.SetFlipped(!isFront);
        _fullCardView = CreateCardView(card, isFront ? CardViewType.FullCardFront : CardViewType.FullCardBack, FullCardViewParent);

        // Kingdoms and scenarios have no small form.
        if (card is not (ScenarioController or AdversaryController))
            _smallCardView = CreateCardView(card, isFront ? CardViewType.SmallCardFront : CardViewType.SmallCardBack, SmallCardViewParent);
    }

    private void Show(SpiritController spirit)
    {
        Log.Debug("Spirit: " + spirit.Identifier);
        _spiritView = CreateSpiritView(spirit, FrontSideToggle.IsOn ? CardViewType.FullCardFront : CardViewType.FullCardBack, FullCardViewParent, fullCardPanel: null);
    }
}
