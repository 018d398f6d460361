/*
 * Shows what the finished game was worth and how the island was left. ShowScore writes the labels
 * and PlaceScore puts the badge among the spirits, while ShowIsland is a routine that creates the
 * island, waits for its configuration and then adapts it to the ending. ToggleDetails exchanges
 * the spirits for the details and fills the plates at the first opening. All of them but
 * ToggleDetails' plain switching need the finished game.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the game was worth, and the island as it was left.
public sealed partial class EndGameViewController
{
    /// <summary>
    /// The note for beginners in DescribeScore begins with the same sign, so the two have to change
    /// together.
    /// </summary>
    private const string ReducedMark = "*";

    public Node ScoreBadge = null!;
    public Label ScoreLabel = null!;
    public Label DifficultyLabel = null!;

    /// <summary>The sum below its parts.</summary>
    public Label DetailsScoreLabel = null!;

    /// <summary>Points, and beside them what they are for.</summary>
    public Label ScorePointsLabel = null!, ScoreDetailsLabel = null!;
    public CardView AdversaryPlate = null!;
    public CardView ScenarioPlate = null!;
    public FullCardPanel? FullCardPanel;
    public Node DetailsPanel = null!;
    public Node[] DetailsShowObjects = [];
    public Node[] DetailsHideObjects = [];

    /// <summary>What it leaves to the island.</summary>
    public MapRoom Room;

    private bool _detailsConfigured;

    /// <summary>
    /// Set as the last step of ShowIsland, so it stays null until the island is ready.
    /// </summary>
    public IslandView? IslandView { get; private set; }

    public void ToggleDetails()
    {
        // Read before the loops, because the panel is itself one of the nodes that they switch.
        bool isOpen = DetailsPanel.IsActive;

        foreach (var node in DetailsShowObjects)
            node.SetActive(!isOpen);

        foreach (var node in DetailsHideObjects)
            node.SetActive(isOpen);

        // The plates load their images, so this waits until the details are first opened, and
        // later openings reuse them.
        if (!isOpen && !_detailsConfigured)
            ConfigureDetails();
    }

    /// <summary>For whoever wonders about the number.</summary>
    public (string Title, string Text) DescribeScore()
    {
        // A beginners' game gets its own note, whatever practice modes are set.
        string mark = _isBeginnersGame
            ? "* Beginners play without a blight card. Your records begin when you play as Intermediate."
            : EasierRules.Explain([.. _gameController.PracticeModeTypes]);
        string details = DetailsPanel.IsActive ? "" : " \"Details\" shows how it adds up.";
        return ("Score", TextHelper.JoinParagraphs([$"A victory is worth 10 points, and 5 more for each point of difficulty.{details}", mark]));
    }

    private void ConfigureDetails()
    {
        _detailsConfigured = true;
        ShowCard(_gameController.ScenarioController, ScenarioPlate);
        ShowCard(_gameController.AdversaryController, AdversaryPlate);
    }

    private void ShowCard(CardController? card, CardView plate)
    {
        // A game may have no scenario or no adversary; its plate is then hidden and left
        // unconfigured.
        plate.Node.SetActive(card != null);

        if (card == null)
            return;

        plate.Configure(card, frontSide: true, loadImage: true);
        plate.SetupShowFull(FullCardPanel, null);
    }

    private void ShowScore(GameController gc)
    {
        string mark = gc.UsingReducedDifficulty ? ReducedMark : "";
        int score = gc.GetGameScore(out var breakdown);
        DifficultyLabel.Text = $"{gc.GetDifficultyRating()}{mark}";
        ScoreLabel.Text = DetailsScoreLabel.Text = $"{score}{mark}";
        // Both columns come from the same breakdown in the same order, so a line of points stands
        // beside its reason.
        ScorePointsLabel.Text = string.Join('\n', breakdown.Select(static line => line.Points));
        ScoreDetailsLabel.Text = string.Join('\n', breakdown.Select(static line => line.Text));
    }

    /// <summary>In the middle of the spirits.</summary>
    private void PlaceScore(Node spirits)
    {
        ScoreBadge.SetParent(spirits, keepWorld: false);
        // Counts on the spirit views being in the row already. The division drops the remainder:
        // one spirit gives 1, right after it; two give 1, between them; three give 2, after the
        // second; four give 2, in the middle.
        ScoreBadge.SiblingIndex = (_gameController.SpiritControllers.Count + 1) / 2;
    }

    private Routine ShowIsland(bool isWin)
    {
        var style = GameConstants.GetBoardStyle();
        var island = Assets.Template<IslandView>("IslandView3D")!.Create(Node);
        island.SetRoom(Room);
        bool isThematic = _gameController.IslandController.IsThematic;
        // True if the player's preferred look differs from the kind of map that was played, such
        // as a thematic map for which the preference answers false.
        bool isAlternate = GameConstants.IsThematicStyleFromPreferences(isThematic) != isThematic;
        // The island here is the 3D one, so the flat style is replaced by the textured one and
        // other styles stay. The steps below work on the finished views and have to wait for this.
        yield return Start(island.ConfigureAsync(_gameController.IslandController, style == BoardStyle.Classic2D ? BoardStyle.Textured3D : style, isAlternate, previous: null));
        island.FinishConfiguration();
        island.ShowLandNumbers(false);

        if (isWin)
            TakeAwayInvaders(island);

        // It floats in the light of the ending instead of its sea. A lost one has no light of its own any more.
        if (island is IslandView3D solid)
        {
            solid.Sea.SetActive(false);
            solid.Halo.OwnMaterials[0].Tint = isWin ? Color.White : Palette.Ink;
        }

        // With a clear background the camera lets the backdrop of the ending show around the
        // island.
        island.Camera!.Background = Color.Clear;
        var indicators = new List<DefendIndicator>();
        island.Node.GetInChildren(indicators);

        foreach (var indicator in indicators)
            indicator.Node.SetActive(false);

        IslandView = island;
    }

    /// <summary>The rules ended before the last of them had left.</summary>
    private void TakeAwayInvaders(IslandView island)
    {
        // Goes through the invaders that the game still counts and removes their views from the
        // lands. An invader without a view, or a view outside a land, is passed over.
        foreach (var land in _gameController.IslandController.LandControllers)
            foreach (var invader in land.Invaders)
                if (island.FindPieceView(invader) is { } view)
                    view.FindLandView()?.TakeAwayPieceView(view);
    }
}
