/*
 * Fills a scrolling grid with the cards of the kind chosen in a list. At the start the remembered
 * places of the lists are restored, and then the grid is filled for the first time; later each
 * change of a list fills it anew. Every filling stops the one before, empties the grid, stores the
 * choices and sets the cell size. Then a routine walks through a sequence of actions, each of
 * which adds one cell.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View;

/// <summary>All cards of one kind, on the face that is chosen.</summary>
public sealed class CardGridTesterViewController : ViewController
{
    // Remembered places in the lists. The second one is only remembered.
    private const string CardTypeKey = "CardGridTesterCardType", PlayerCardTypeKey = "CardGridTesterPlayerCardType", CardViewTypeKey = "CardGridTesterCardViewType";

    private const int ManyElements = 10;

    private static readonly Vector2 FullCell = new(500, 700), SmallCell = new(100), WideCell = new(900, 600);

    // Set by the builder.
    public GridLayout Grid = null!;
    public ScrollView ScrollView = null!;
    public DropDown CardTypeDropdown = null!, PlayerCardTypeDropdown = null!, CardViewTypeDropdown = null!;
    public FullCardPanel FullCardPanel = null!;
    public Template<Label> LabelCellPrefab = null!;

    /// <summary>
    /// False until all lists are restored. Otherwise a change raised by the first restored list
    /// would store the places of the others before they were read, and so overwrite what was
    /// remembered.
    /// </summary>
    private bool _allowPopulate;
    private Handle? _filling;

    /// <summary>
    /// Takes the place in the list as the value of the enum, so the options must stand in the order
    /// of the values, counted from 0.
    /// </summary>
    private CardViewType Face => (CardViewType)CardViewTypeDropdown.Value;

    public void Populate()
    {
        if (!_allowPopulate)
            return;

        // Has to come before the grid is emptied and filled again, or the old routine would go on
        // adding its cells among the new ones.
        _filling?.Stop();

        // Walks over a copy, since destroying a cell takes it out of the children.
        foreach (var cell in Grid.Node.Children.ToList())
            cell.Destroy();

        TypedPreferences.SetInt(CardTypeKey, CardTypeDropdown.Value);
        TypedPreferences.SetInt(PlayerCardTypeKey, PlayerCardTypeDropdown.Value);
        TypedPreferences.SetInt(CardViewTypeKey, CardViewTypeDropdown.Value);
        LayOut();
        ScrollView.Normalized = Vector2.One;
        _filling = Start(Fill());
    }

    protected override void OnStarted()
    {
        Restore(CardTypeDropdown, CardTypeKey);
        Restore(PlayerCardTypeDropdown, PlayerCardTypeKey);
        Restore(CardViewTypeDropdown, CardViewTypeKey);
        // After the restoring and before the call, which would otherwise return at once.
        _allowPopulate = true;
        Populate();
    }

    /// <summary>
    /// A remembered place may lie beyond the end of a list that has become shorter: 12 in a list of
    /// 10 becomes 9. With nothing remembered the list keeps its value. It needs at least one
    /// option, because Clamp throws if the upper limit is -1.
    /// </summary>
    private static void Restore(DropDown list, string key) => list.Value = Math.Clamp(TypedPreferences.GetInt(key, list.Value), 0, list.Options.Count - 1);

    private void LayOut()
    {
        // Spirit panels, scenarios and adversaries, by their places in the list of card types.
        // They get wide cells whatever face is chosen, so this test comes first.
        if (CardTypeDropdown.Value is 6 or 8 or 9)
            (Grid.Cell, Grid.Spacing, Grid.Padding) = (WideCell, 5, new(5));
        else if (Face is CardViewType.FullCardFront or CardViewType.FullCardBack)
            (Grid.Cell, Grid.Spacing, Grid.Padding) = (FullCell, 5, new(5));
        else
            (Grid.Cell, Grid.Spacing, Grid.Padding) = (SmallCell, 15, new(15, 15, 5, 5));
    }

    /// <summary>One cell a frame: the first are seen at once.</summary>
    private Routine Fill()
    {
        foreach (var add in FindCells())
        {
            add();
            yield return null;
        }
    }

    /// <summary>
    /// The numbers are places in the list of card types that the builder sets up, and both must
    /// change together. Nothing is added here: the actions run later, one by one. For unique
    /// powers, each spirit puts a label with its name before its cards.
    /// </summary>
    private IEnumerable<Action> FindCells() => CardTypeDropdown.Value switch
    {
        1 => GameConstants.AvailableSpirits.Select(LibraryCards.CreateSpirit).SelectMany(spirit => Show(spirit.Hand.CardControllers).Prepend(() => AddLabel(spirit.ShortTitle!))),
        2 => Show(LibraryCards.CreatePowerCards().Where(static card => card.IsMinorPowerCard)),
        3 => Show(LibraryCards.CreatePowerCards().Where(static card => card.IsMajorPowerCard)),
        5 => Show(LibraryCards.CreateOtherCards().OfType<InvaderCardController>()),
        6 => GameConstants.AvailableSpirits.Select(identifier => (Action)(() => AddSpirit(identifier))),
        7 => Show(LibraryCards.CreateOtherCards().OfType<TerrorLevelCardController>()),
        8 => Show(LibraryCards.CreateAdversariesAndScenarios().OfType<ScenarioController>()),
        9 => Show(LibraryCards.CreateAdversariesAndScenarios().OfType<AdversaryController>()),
        _ => [],
    };

    private IEnumerable<Action> Show(IEnumerable<CardController> cards)
    {
        // Made into a list once, so that the cells and the full view share the same cards instead
        // of creating them again at each pass.
        var all = cards.ToList();
        return all.Select(card => (Action)(() => CreateCardView(card, Face, Grid.Node)?.SetupShowFull(FullCardPanel, _ => all)));
    }

    private void AddLabel(string text) => LabelCellPrefab.Create(Grid.Node).Text = text;

    /// <summary>Its tracks are bare and all thresholds reached, so that everything on the panel is seen.</summary>
    private void AddSpirit(string identifier)
    {
        var spirit = LibraryCards.CreateSpirit(identifier);

        // A copy again, because removing a piece changes the tracks that are being read.
        foreach (var presence in spirit.PresenceOnTracks.ToList())
            presence.Piece.OwnerLocation!.RemovePiece(presence.Piece);

        foreach (var element in Enum.GetValues<ElementType>())
            spirit.Spirit.AdjustElement(element, ManyElements);

        CreateSpiritView(spirit, Face, Grid.Node, FullCardPanel, showHand: false);
    }
}
