/*
 * Keeps the views of a board's lands and passes whatever concerns one land or piece on to the view
 * of that land. Configure has to come first: it fills the map from the game's lands to their
 * views, and calls for a land go through that map. A land that is not in it gives null, and the
 * call quietly does nothing. PreConfigure works on the LandViews array instead, because it runs
 * while the map is still empty.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One board of the island with the views of its lands.</summary>
public partial class IslandBoardView : BaseView
{
    /// <summary>By land number, the ocean first.</summary>
    public LandView[] LandViews = [];

    /// <summary>Only on solid boards.</summary>
    public PlacementUpdater? PlacementUpdater;

    public string[] SuppressedPlacements = [];
    public Template<DefendIndicator>? DefendIndicatorPrefab;
    public Template<SpiritHomeIndicator>? SpiritHomeIndicatorPrefab;
    public Template<Label>? LandNumberLabelPrefab;
    public Label? TitleLabel;

    /// <summary>The body of a solid board: its walls. Flat boards have none.</summary>
    public MeshRenderer? BackgroundRenderer;

    /// <summary>The picture of a flat board.</summary>
    public Image? BoardImage;

    /// <summary>By side: the board that lies there.</summary>
    public readonly IslandBoardView?[] AdjacentBoards = new IslandBoardView?[3];

    /// <summary>
    /// Filled by Configure alone. A land whose number has no view is missing here.
    /// </summary>
    private readonly Dictionary<LandController, LandView> _landViews = [];
    private IslandBoardController? _board;

    /// <summary>
    /// Null until Configure has run, although the type does not say so.
    /// </summary>
    public IslandBoardController IslandBoard => _board!;

    /// <summary>Before the board knows its lands: nothing but the ground is shown.</summary>
    public void PreConfigure()
    {
        foreach (var view in LandViews)
            view.ShowLandNumber(false);
    }

    public virtual void Configure(IslandBoardController board)
    {
        _board = board;
        // When the view is configured again, lands of the board before must no longer be found.
        _landViews.Clear();

        // A board without land views is skipped as a whole; otherwise each of its lands would log
        // an error.
        if (LandViews.Length > 0)
            foreach (var land in board.LandControllers)
                Configure(land);

        // Comes after the lands, which have by then been given what they need for their number
        // labels; without a label on the ocean it does nothing.
        ColorOceanLabel();

        if (TitleLabel != null)
            TitleLabel.Text = board.Title ?? "";
    }

    public LandView? FindLandView(LandController land) => _landViews.GetValueOrDefault(land);

    public PieceView? AddPiece(PieceController piece, LandController land, bool updateCountLabel) => FindLandView(land)?.AddPiece(piece, updateCountLabel);

    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        LandController land,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback) =>
        FindLandView(land)?.ActivateForMovePresence(activation, activationView, restrictedDestination, callback);

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        LandController land,
        string? restrictedChoice,
        string? restrictedDestination,
        Action<PresenceController, LocationController> callback) =>
        FindLandView(land)?.UpdateDisplayForMovePresence(activation, activationView, restrictedChoice, restrictedDestination, callback);

    public void DeactivateForMovePresence(MovePresenceActivation activation, LandController land) =>
        FindLandView(land)?.DeactivateForMovePresence(activation);

    public void ShowLandNumbers(bool show)
    {
        // Goes by the map, so only lands that were configured are reached.
        foreach (var view in _landViews.Values)
            view.ShowLandNumber(show);
    }

    /// <summary>In words, where the board is large enough.</summary>
    public void NameScenarioLands()
    {
        foreach (var (land, view) in _landViews)
            if (land.GameController?.ScenarioController is { NameOfLands: { } name } scenario && scenario.ScenarioLands.Contains(land))
                view.DefendIndicator?.ShowWords(name);
    }

    public void UpdateAllDefendIndicators()
    {
        foreach (var view in _landViews.Values)
            view.UpdateDefendIndicator();
    }

    private void Configure(LandController land)
    {
        // The number is used as an index, with the ocean at 0. With nine views the numbers 0 to 8
        // fit; land 9 is logged and left out, and the other lands are still configured.
        if (land.LandNumber >= LandViews.Length)
        {
            Log.Error("Island board view prefab does not have land number: " + land.LandNumber);
            return;
        }

        var view = LandViews[land.LandNumber];
        // The prefabs are handed over before the view is configured, so that it has them at hand
        // while it sets itself up.
        view.DefendIndicatorPrefab = DefendIndicatorPrefab;
        view.SpiritHomeIndicatorPrefab = SpiritHomeIndicatorPrefab;
        view.LandNumberLabelPrefab = LandNumberLabelPrefab;
        view.Configure(land);
        _landViews[land] = view;
    }
}
