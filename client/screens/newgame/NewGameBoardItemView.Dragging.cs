using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The board in the player's hand.
public partial class NewGameBoardItemView : IBeginDrag, IDrag, IEndDrag
{
    private const float HeldAlpha = 0.8f;

    private DragHold? _hold;
    private int _endDragCount;

    private DragHold Hold => _hold ??= new(this);

    /// <summary>Off once the board has been taken: then it doesn't go back.</summary>
    public bool ShouldResetOnEndDrag { get; set; }

    /// <summary>Whether the rest of the island stays in one piece without this board.</summary>
    public bool CanBeDragged() => AdjacentBoards.OfType<NewGameBoardItemView>().ToList() is var neighbours
        && (neighbours.Count < 2 || neighbours.TrueForAll(neighbour => neighbour.CanReachBoard(this, this)));

    /// <summary>By any other way than over the board from which the question comes.</summary>
    public bool CanReachBoard(IslandBoardView view, IslandBoardView fromView)
    {
        var others = AdjacentBoards.OfType<NewGameBoardItemView>().Where(neighbour => neighbour != fromView).ToList();
        return others.Contains(view) || others.Exists(other => other.CanReachBoard(view, this));
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (DraggingView != null)
            return;

        if (!CanBeDragged())
        {
            e.Dragged = null;
            _screen.Hint.Warn("Other boards hold on to this one.", "Take those at the ends first.");
            return;
        }

        EffectsHelper.PlayEffect(GameConstants.EffectPieceBeginDrag);
        Log.Debug("NewGameBoardItemView.OnBeginDrag: " + Node.Name);
        ShouldResetOnEndDrag = true;
        Hold.Begin(e);
        Fade(HeldAlpha, 0);
        TitleLabel?.Node.SetActive(false);
        IslandView.LiftBoard(this);
        IslandView.MakeRoom(true);
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!Hold.IsHeld)
            return;

        Hold.Follow(IslandView.Zoom);
        IslandView.OnBoardDragged(this);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_endDragCount++ > 0)
            EffectsHelper.PlayEffect(GameConstants.EffectPieceEndDrag);

        if (!Hold.IsHeld)
            return;

        Log.Debug("NewGameBoardItemView.OnEndDrag: " + Node.Name);
        PerformEndDrag();
    }

    /// <summary>The board glides back to where it came from, unless it has been taken.</summary>
    public virtual void PerformEndDrag()
    {
        Fade(1, 0);
        TitleLabel?.Node.SetActive(Halo.Node.IsActive);
        Hold.End();

        if (!ShouldResetOnEndDrag)
        {
            Tweens.Kill(Node);
            Hold.Rest();
        }

        IslandView.OnBoardEndDrag(this);
    }

    /// <summary>The island may still be making room, and the hand may have been lost.</summary>
    private void StepDrag()
    {
        if (!Hold.IsHeld)
            return;

        if (Pointer.IsDown())
        {
            Hold.Follow(IslandView.Zoom);
            return;
        }

        Log.Warning("NewGameBoardItemView.Update forcing end drag: " + Node.Name);
        PerformEndDrag();
    }
}
