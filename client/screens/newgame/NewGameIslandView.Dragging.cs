/*
 * Decides what becomes of a board or spirit held over the island. Each move of a board runs
 * OnBoardDragged, which asks FindPlan for a DropPlan and turns it into outlines, lit sides and a
 * hint. When something is let go, OnDrop works the plan out anew instead of keeping the one from
 * the drag. A board that is taken gets ShouldResetOnEndDrag cleared, which has to happen before
 * its PerformEndDrag reads the flag; OnBoardEndDrag then wipes the display.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the player holds over the island, and what becomes of it.
public partial class NewGameIslandView : IDrop
{
    private IslandGeometry? _geometry;

    /// <summary>The same joins as those by which the island is drawn.</summary>
    public IslandGeometry Geometry => _geometry ??= new((bottom, top) => JoinTransform(bottom, top, thematic: false), NewGameTemplates.SideLength);

    /// <summary>Shows where the board would lie and which sides would join.</summary>
    public void OnBoardDragged(NewGameBoardItemView view)
    {
        // Outside the island's rectangle the geometry isn't asked at all: TooFar gives no outlines
        // and no lit sides.
        var plan = IsUnderHand() ? FindPlan(view) : new() { Refusal = DropRefusal.TooFar };
        ShowPreviews(FindPreviews(view, plan), view.IsThematic);
        var joined = plan.Refusal == DropRefusal.None ? plan.Pairs.SelectMany(static pair => new[] { pair.First, pair.Second }).ToHashSet() : [];

        // The held board is appended because one from the shelf isn't among BoardItems. Joined
        // sides are skipped, so a side that stays lit isn't switched off and on with each move.
        foreach (var board in BoardItems.Append(view))
            for (int side = 0; side < IslandGeometry.OceanSide; side++)
                if (!joined.Contains(board.Node.Name + side))
                    board.SetHighlighted(false, side);

        foreach (string side in joined)
            HighlightSide(side, view);

        NewGameViewController.Hint.Show(plan);
    }

    /// <param name="side">Such as "A1".</param>
    /// <param name="extraView">The board in the hand, which may not belong to the island.</param>
    public IslandBoardView? HighlightSide(string side, IslandBoardView extraView)
    {
        // The last character is the side and the rest is the name: "A1" gives board "A" and '1' -
        // '0' = 1. This works only while side numbers have one digit.
        var view = extraView.Node.Name == side[..^1] ? extraView : Boards.FirstOrDefault(board => board.Node.Name == side[..^1]);
        view?.SetHighlighted(true, side[^1] - '0', exclusive: false);
        return view;
    }

    public void OnBoardEndDrag(NewGameBoardItemView view)
    {
        foreach (var board in BoardItems.Append(view))
            board.SetHighlighted(false);

        ShowPreviews([], isThematic: false);
        LiftBoard(null);
        MakeRoom(false);
        // Rest leaves a running warning alone, so the reason for a refused drop can still be read
        // after the board has gone back.
        NewGameViewController.Hint.Rest();
    }

    /// <summary>Lights up the board that would take the spirit. None: the hand is empty.</summary>
    public void OnSpiritDragged(NewGameSpiritItemView? view)
    {
        var taker = view == null || !IsUnderHand() ? null : FindNearestBoard(view);

        foreach (var board in BoardItems)
            board.SetHighlighted(board == taker, NewGameBoardItemView.TakesSpiritHighlightIndex, exclusive: false);
    }

    /// <summary>The sides that would lie against each other; none if the board can't lie there, or if all boards would be laid out anew.</summary>
    public IReadOnlyList<(string First, string Second)>? GetSidePairs(NewGameBoardItemView boardView, out bool resetToDefaultLayout)
    {
        var plan = FindPlan(boardView);
        // Set even when the result is null, so a caller has to look at it before taking null for a
        // refusal.
        resetToDefaultLayout = plan.IsDefaultLayout;
        Log.Debug("GetSidePairs result: " + plan.Pairs.ToCommaList());
        return plan.Refusal == DropRefusal.None && plan.Pairs.Count > 0 ? plan.Pairs : null;
    }

    public void OnDrop(PointerEvent e)
    {
        Log.Debug("NewGameIslandView.OnDrop: " + Node.Name);
        var view = GetDroppedView(e);

        if (!AcceptsDroppedView(view))
        {
            if (view is NewGameBoardItemView refused)
                NewGameViewController.Hint.Warn(FindPlan(refused));

            return;
        }

        Log.Debug("View dropped: " + view!.Node.Name);

        // A spirit goes to the nearest board, however far from its middle it is let go. On the
        // board where it already stands, nothing changes.
        if (view is NewGameBoardItemView board)
            DropBoard(board);
        else if (view is NewGameSpiritItemView spirit && FindNearestBoard(spirit) is { } taker && taker.SpiritItemView != spirit)
            NewGameViewController.ReplaceSpiritOnBoard(taker, spirit);

        Log.Debug("Current Board Layout: " + (NewGameDataContainer.Instance?.BoardLayout?.ToCommaList() ?? "null"));
    }

    /// <summary>Two boards of the old map that don't touch are no island.</summary>
    public virtual bool AcceptsDroppedView(BaseView? draggedView)
    {
        if (draggedView is not NewGameBoardItemView board)
            return draggedView is NewGameSpiritItemView;

        // Only the second map board is checked: on an empty island, or with two or more boards
        // there, the count lets it pass before First is reached.
        if (!board.IsThematic || Boards.Count != 1 || Boards.Contains(board) || AreNeighboursOnMap(board.Node.Name, Boards.First().Node.Name))
            return true;

        Log.Debug("Illegal map, not accepted!");
        return false;
    }

    /// <returns>Whether the board has been taken.</returns>
    public bool AddDroppedBoardView(NewGameBoardItemView boardView, string? spiritIdentifier)
    {
        IReadOnlyList<(string First, string Second)>? pairs = null;

        if (Boards.Count > 0 && !boardView.IsThematic)
        {
            pairs = GetSidePairs(boardView, out bool isReset);

            if (isReset)
            {
                Log.Debug("Resetting to default board layout!");
                NewGameViewController.ResetLayout(boardView);
                return true;
            }

            if (pairs == null)
            {
                Log.Debug("AddDroppedBoardView dropped too far away, doing nothing");
                return false;
            }
        }

        NewGameViewController.AddBoardToIsland(boardView.Node.Name, pairs, spiritIdentifier, boardView, refreshIsland: true);
        return true;
    }

    /// <summary>By the button on the board.</summary>
    public void RotateBoard(NewGameBoardItemView view)
    {
        EffectsHelper.PlayEffect(GameConstants.EffectBoardRotate);
        NewGameViewController.RotateBoard(view);
    }

    /// <summary>
    /// Looks only in the list of the first board. A missing definition or list gives null, and null
    /// == true is false, so such boards don't count as neighbours.
    /// </summary>
    private static bool AreNeighboursOnMap(string board, string other) =>
        DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)?.AllowedAdjacentBoardSides?.Any(side => side[..^1] == other) == true;

    private static BaseView? GetDroppedView(PointerEvent e) => e.Dragged?.Get<BaseView>();

    private void DropBoard(NewGameBoardItemView board)
    {
        bool isNew = !Boards.Contains(board);

        // A single board is always in the middle.
        if (!board.CanBeDragged() || !isNew && Boards.Count == 1)
            return;

        // Moving a board doesn't raise the count, so the limit is only for new ones. With 4
        // spirits and 6 balanced boards, MaxBoards is 4 and a fifth board is refused.
        if (isNew && Boards.Count >= NewGameViewController.Content.MaxBoards)
        {
            NewGameViewController.Hint.Warn("No spirit is left for another board.");
            return;
        }

        // Asked before anything changes: what is refused stays as it is.
        if (FindPlan(board) is { Refusal: not DropRefusal.None } plan)
        {
            NewGameViewController.Hint.Warn(plan);
            return;
        }

        Log.Debug((isNew ? "Adding new board: " : "Repositioning board: ") + board.Node.Name);

        // The flag is cleared only if the board was taken; each earlier return leaves it set, and
        // the board glides back.
        if (isNew ? AddDroppedBoardView(board, null) : NewGameViewController.MoveBoard(board))
            board.ShouldResetOnEndDrag = false;
    }

    /// <summary>
    /// Preview, warning and drop all ask here, so what is shown and what is done follow the same
    /// rules. Geometry is reached only by a board that isn't thematic and has others to join.
    /// </summary>
    private DropPlan FindPlan(NewGameBoardItemView view)
    {
        if (!AcceptsDroppedView(view))
            return new() { Refusal = DropRefusal.SeparateOnMap };

        // Without this, a board moved on the island would be measured against its own old place.
        var others = PlacedBoards.Where(board => board.Name != view.Node.Name).ToList();

        // A plan without pairs means that the hand doesn't choose the place. A thematic board that
        // already lies among others gets FixedOnMap; one that is new or alone gets None.
        if (others.Count == 0 || view.IsThematic)
            return new() { Refusal = others.Count > 0 && Boards.Contains(view) ? DropRefusal.FixedOnMap : DropRefusal.None };

        return Geometry.PlanDrop(new(view.Node.Name, FindHeldPose(view)), others);
    }

    private BoardPose FindHeldPose(NewGameBoardItemView view)
    {
        // Undoes the parent's zoom and position, so that the held pose can be compared with those
        // in PlacedBoards. If the parent's scale in the world is 2, a board 100 units to the right
        // of its origin comes out at 50.
        Matrix4x4.Invert(IslandBoardParent.World, out var toIsland);
        var place = Vector3.Transform(view.Node.Position, toIsland);
        return new(new(place.X, place.Y), view.Turn);
    }

    private List<BoardPose> FindPreviews(NewGameBoardItemView view, DropPlan plan)
    {
        if (plan.Refusal != DropRefusal.None)
            return [];

        if (plan.Pairs.Count > 0)
            return [plan.Pose];

        // Nothing stands beside it: the only board, all boards laid out anew, or the old map.
        return [.. NewGameViewController.PlanIsland(view).Select(static board => board.Pose)];
    }

    private void ShowPreviews(List<BoardPose> poses, bool isThematic)
    {
        EmptyPlace.Node.SetActive(Boards.Count == 0 && poses.Count == 0);

        // Previews is a fixed stock: with 2 poses the first two are shown and moved, and the rest
        // are hidden. Poses beyond its length get no outline.
        for (int i = 0; i < Previews.Length; i++)
        {
            Previews[i].Node.SetActive(i < poses.Count);

            if (i >= poses.Count)
                continue;

            var (image, node) = (Previews[i], Previews[i].Node);
            image.Sprite = Assets.Sprite(NewGamePictures.GetPlace(isThematic));
            node.Rect!.SizeDelta = NewGamePictures.GetPlaceSize(isThematic) * NewGameTemplates.UnitsPerLength;
            (node.LocalPosition, node.LocalEuler) = (new(poses[i].Middle, 0), new(0, 0, poses[i].Turn));
        }
    }

    /// <summary>Whatever is let go elsewhere doesn't come to the island.</summary>
    private bool IsUnderHand() =>
        Camera.Interface.TryHitPlane(Pointer.Position, Node, out var hand) && Node.Rect!.Local.Contains(new(hand.X - Node.Position.X, hand.Y - Node.Position.Y));

    private NewGameBoardItemView? FindNearestBoard(BaseView view) => BoardItems.MinBy(board => Vector3.Distance(board.Node.Position, view.Node.Position));
}
