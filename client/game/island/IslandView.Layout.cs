using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Lays the boards side against side, and shows the whole of them between the panels.
public abstract partial class IslandView
{
    /// <summary>From a board to the one at its side, in its own direction: by side for even joins, then for odd ones, then for thematic boards.</summary>
    public Vector2[] AdjacentBoardPositions = [];

    /// <summary>Degrees for each side by which a join is turned, and the rest that odd joins need.</summary>
    public int RotationIncrement = 90;
    public int RotationOffsetAmount = -30;

    public float ThematicMapFactor = 1;

    // By number of boards.
    public Vector3[] StartingCameraOffsets = [];
    public Vector3[] StartingCameraOffsetsInverted = [];
    public float[] StartingCameraFOVs = [];
    public float[] StartingZoomScales = [];
    public float[] StartingSizeFactors = [];

    /// <summary>How much larger than the island the flat map is.</summary>
    public Vector2 ScrollSizeFactor = Vector2.One;

    private Vector2 _authoredBoundsX;
    private Vector2 _authoredBoundsY;

    /// <summary>How the second board lies to the first one when their sides touch: its place in the first one's frame, and its turn in degrees.</summary>
    public (Vector2 Offset, float Angle) JoinTransform(int bottomSide, int topSide, bool thematic)
    {
        int steps = topSide - bottomSide + 2;
        float angle = RotationIncrement * steps;

        if (thematic)
            return (AdjacentBoardPositions[bottomSide + 6] * ThematicMapFactor, angle);

        if ((bottomSide + topSide) % 2 == 0)
            return (AdjacentBoardPositions[bottomSide], angle);

        int direction = bottomSide % 2 == 0 ? -1 : 1;
        return (AdjacentBoardPositions[bottomSide + 3], angle + RotationOffsetAmount * direction * Math.Sign(steps));
    }

    protected override void OnCreated()
    {
        if (IslandCamera != null)
            (_authoredBoundsX, _authoredBoundsY) = (IslandCamera.BoundsX, IslandCamera.BoundsY);
    }

    /// <summary>The corners of each board as the boards lie, in units of their shapes.</summary>
    protected IEnumerable<IEnumerable<Vector2>> FindShape(IslandBoardView? without = null) =>
        _boardViews.Values.Where(view => view != without).Select(view => view.FindCorners().Select(corner => new Vector2(corner.X, corner.Y) / view.UnitsPerLength));

    /// <summary>The map stands as the player will first see it.</summary>
    protected virtual void OnShown()
    {
    }

    private void LayOutBoards(IslandController island)
    {
        foreach (var (bottom, top) in island.Island.BoardLayout ?? [])
            Join(bottom, top, island.IsThematic);

        // On the map these boards lie in the east: their ocean is at the right.
        if (_boardViews.Count > 0 && island.IslandBoardControllers.All(board => board.Identifier!.Contains("East", StringComparison.Ordinal)))
            TurnAround(FindCentre());

        // A camera goes to the island; without one, the island comes to the middle of the map.
        if (IslandCamera == null)
            CentreBoards();
    }

    private void Join(string bottom, string top, bool thematic)
    {
        Log.Debug($"LAYOUT: {bottom},{top}");
        var (bottomBoard, topBoard) = (FindBoardOfSide(bottom), FindBoardOfSide(top));

        if (bottomBoard == null)
            Log.Error("Bottom board identifier not found: " + bottom);
        else if (topBoard == null)
            Log.Error("Top board identifier not found: " + top);
        else if (FindSide(bottom) is not { } bottomSide)
            Log.Error("Bottom board side not found: " + bottom);
        else if (FindSide(top) is not { } topSide)
            Log.Error("Top board side not found: " + top);
        else if (_boardViews.GetValueOrDefault(bottomBoard) is { } bottomView && _boardViews.GetValueOrDefault(topBoard) is { } topView)
            Join(bottomView, bottomSide, topView, topSide, thematic);
    }

    private void Join(IslandBoardView bottom, int bottomSide, IslandBoardView top, int topSide, bool thematic)
    {
        bottom.AdjacentBoards[bottomSide] = top;
        top.AdjacentBoards[topSide] = bottom;

        var (offset, angle) = JoinTransform(bottomSide, topSide, thematic);
        var (from, to) = (top.Node.LocalPosition, bottom.Node.LocalPosition + Vector3.Transform(new Vector3(offset, 0), bottom.Node.LocalRotation));
        var turn = TurnBy(angle) * bottom.Node.LocalRotation * Quaternion.Inverse(top.Node.LocalRotation);

        // What already hangs on the upper board comes along.
        foreach (var view in FindAttached(top, bottom))
        {
            view.Node.LocalPosition = to + Vector3.Transform(view.Node.LocalPosition - from, turn);
            view.Node.LocalRotation = turn * view.Node.LocalRotation;
        }
    }

    private static Quaternion TurnBy(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle * MathF.PI / 180);

    /// <summary>The board itself and all that hold to it, except by way of the other one.</summary>
    private static List<IslandBoardView> FindAttached(IslandBoardView view, IslandBoardView except)
    {
        List<IslandBoardView> found = [view];

        for (int i = 0; i < found.Count; i++)
            found.AddRange(found[i].AdjacentBoards.OfType<IslandBoardView>().Distinct().Where(other => other != except && !found.Contains(other)).ToList());

        return found;
    }

    private IslandBoardController? FindBoardOfSide(string side) => _boardViews.Keys.FirstOrDefault(board => board.Identifier == side[..^1]);

    private static int? FindSide(string side) => side[^1] is >= '0' and <= '9' ? side[^1] - '0' : null;

    private Vector3 FindCentre() =>
        _boardViews.Count == 0 ? Vector3.Zero : _boardViews.Values.Aggregate(Vector3.Zero, (sum, view) => sum + view.Node.LocalPosition) with { Z = 0 } / _boardViews.Count;

    private void TurnAround(Vector3 centre)
    {
        foreach (var node in _boardViews.Values.Select(view => view.Node))
        {
            var way = node.LocalPosition - centre;
            node.LocalPosition = centre + way with { X = -way.X, Y = -way.Y };
            node.LocalRotation = TurnBy(180) * node.LocalRotation;
        }
    }

    private void ShowWholeIsland(IslandController island, IslandView? previous)
    {
        if (_boardViews.Count == 0)
            return;

        int number = _boardViews.Count - 1;
        float baseFOV = 0;

        if (IslandCamera != null)
        {
            baseFOV = StartingCameraFOVs[0];
            FrameWorld(IslandCamera, number, island.IsThematic);
        }

        if (IslandScrollRect != null)
            FrameMap(IslandScrollRect, number);

        OnShown();

        previous?._mapAnimator?.EnableRendering(false);
        _mapAnimator?.EnableRendering(true);
        _mapAnimator?.RecordInitialSettings(baseFOV);
    }

    private void FrameWorld(IslandCamera camera, int number, bool thematic)
    {
        var centre = FindCentre();
        int boards = number + 1;
        float factor = thematic ? ThematicMapFactor : 1;
        camera.BoundsX = factor * (_authoredBoundsX + new Vector2(centre.X / 2 - boards - 1, centre.X / 2 + boards));
        camera.BoundsY = factor * (_authoredBoundsY + new Vector2(centre.Y / 2 - boards, centre.Y + boards + 1));
        var offsets = camera.Room.HasSpiritsBelow ? StartingCameraOffsetsInverted : StartingCameraOffsets;
        camera.ShowWhole([.. _boardViews.Values.SelectMany(view => view.FindCorners())], centre + offsets[number], StartingCameraFOVs[number]);
    }

    /// <summary>By their outline: where boards form a corner, most of them lie on one side.</summary>
    private void CentreBoards()
    {
        if (_boardViews.Count == 0)
            return;

        var corners = _boardViews.Values.SelectMany(static view => view.FindCorners()).ToList();
        var low = corners.Aggregate(Vector3.Min);
        var high = corners.Aggregate(Vector3.Max);

        foreach (var view in _boardViews.Values)
            view.Node.LocalPosition -= (low + high) / 2;
    }

    private void FrameMap(IslandScrollRect map, int number)
    {
        // The empty rectangle at the origin counts, too.
        var (low, high) = (Vector2.Zero, Vector2.Zero);

        foreach (var corner in _boardViews.Values.SelectMany(view => view.FindCorners()))
            (low, high) = (Vector2.Min(low, new(corner.X, corner.Y)), Vector2.Max(high, new(corner.X, corner.Y)));

        map.ScrollRect.ContentNode.Rect!.SizeDelta = (high - low) * ScrollSizeFactor * StartingSizeFactors[number];
        map.ShowWhole(high - low, StartingZoomScales[number]);
    }
}
