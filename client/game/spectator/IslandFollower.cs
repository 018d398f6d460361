/*
 * Compares the pieces of the rules with those on the screen and animates the differences. Island
 * and Rules have to be set first, and Begin has to run before the first Follow, or the pieces
 * already there would arrive a second time. Follow then sorts each difference into Arrive, Move,
 * Hurt or Leave. These report their land and duration to Hold, which feeds IsBusy and the result
 * of Follow. The lands are tidied by Settle at the start of the next Follow.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps the island on the screen like the one of the rules: it looks for what has changed and shows it with short animations.</summary>
public class IslandFollower : Component
{
    private const float Blow = 0.5f;

    /// <summary>The pieces on the screen. After an action the rules no longer know where a lost piece stood.</summary>
    private readonly Dictionary<PieceController, Shown> _shown = [];
    /// <summary>
    /// Filled by Hold and emptied by Settle, so it outlasts the Follow that filled it.
    /// </summary>
    private readonly HashSet<LandView> _changed = [];
    /// <summary>
    /// Collected while _shown is walked and worked off afterwards, because Leave removes entries
    /// from it.
    /// </summary>
    private readonly List<PieceController> _gone = [];
    private float _busyUntil;

    public IslandView Island = null!;
    public GameController Rules = null!;

    /// <summary>What was shown last still moves.</summary>
    public bool IsBusy => Clock.Now < _busyUntil;

    /// <summary>
    /// What the screen last showed of a piece, to be compared with the rules. IsSeen is a mark
    /// within a single Follow: a piece that the walk over the lands didn't reach is gone.
    /// </summary>
    private sealed class Shown(PieceView view, LandView land)
    {
        public PieceView View => view;
        public LandView Land = land;
        public int Damage;
        public int Health;
        public bool IsSeen;
    }

    /// <summary>Takes over the pieces with which the island was built.</summary>
    public void Begin()
    {
        var views = new List<PieceView>();
        Island.Node.GetInChildren(views, inactive: true);

        // Views that stand in no land are left out and so aren't followed.
        foreach (var view in views)
            if (view.FindLandView() is { } land)
                Remember(view, land);
    }

    /// <summary>Shows everything that differs. True when something does.</summary>
    public bool Follow()
    {
        // Comes first, so that _changed then holds nothing but the lands of this call. Otherwise
        // the result would report old changes again.
        Settle();

        // Pieces in a land without a view stay unmarked, and those shown before are then taken
        // away like lost ones.
        foreach (var land in Rules.IslandController.LandControllers)
            if (Island.FindLandView(land) is { } view)
                foreach (var piece in land.AllPieceControllers.Where(PieceViewFactory.HasView))
                    Follow(piece, view);

        foreach (var (piece, shown) in _shown)
        {
            if (!shown.IsSeen)
                _gone.Add(piece);

            shown.IsSeen = false;
        }

        foreach (var piece in _gone)
            Leave(piece);

        bool hasChanged = _changed.Count > 0;
        _gone.Clear();
        Island.UpdateAllDefendIndicators();
        return hasChanged;
    }

    private void Follow(PieceController piece, LandView land)
    {
        if (!_shown.TryGetValue(piece, out var shown))
        {
            Arrive(piece, land);
            return;
        }

        shown.IsSeen = true;

        // Before the check for damage: Move sets the new land, and Hurt has to hold that one.
        if (shown.Land != land)
            Move(shown, land);

        if (piece is IslandPieceController islandPiece && (shown.Damage, shown.Health) != (islandPiece.DamageTaken, islandPiece.MaxHealth))
            Hurt(shown, islandPiece);
    }

    private void Arrive(PieceController piece, LandView land)
    {
        // Without a view the piece isn't remembered, so the next Follow tries again.
        if (land.AddPiece(piece, updateCountLabel: true) is not { } view)
            return;

        // Marked at once, or the walk over _shown in this same Follow would take the new piece for
        // a lost one.
        Remember(view, land).IsSeen = true;
        PieceMotion.Arrive(view);
        Hold(PieceMotion.Arrival, land);
    }

    private void Move(Shown shown, LandView land)
    {
        var view = shown.View;
        // Looked up while the view still stands in it. Its count label is brought up to date after
        // the move.
        var slot = view.FindPlacementSlot();
        shown.Land.RemovePieceView(view);
        var placement = land.GetAvailablePiecePlacement(view.Piece, out var offset);

        if (placement == null)
            view.Node.SetParent(land.Node);
        else
            placement.AddPieceView(view, updateCountLabels: true);

        land.AddPieceView(view);
        slot?.UpdateCountLabel();
        PieceMotion.Go(view, offset + new Vector3(0, 0, view.ZOffset));
        // Both lands change, so both are held. The old one has to be held before shown.Land is
        // overwritten.
        Hold(PieceMotion.Travel, shown.Land);
        Hold(PieceMotion.Travel, land);
        shown.Land = land;
    }

    private void Hurt(Shown shown, IslandPieceController piece)
    {
        (shown.Damage, shown.Health) = (piece.DamageTaken, piece.MaxHealth);
        shown.View.UpdateExtraHealthIndicators(animated: true);
        shown.View.ShowDamage(animated: true);
        Hold(Blow, shown.Land);
    }

    private void Leave(PieceController piece)
    {
        // The entry is there, since _gone is filled from the keys of _shown.
        _shown.Remove(piece, out var shown);
        // The land gives up the view at once, while the node stays on the screen until Vanish has
        // played the destruction.
        shown!.Land.RemovePieceView(shown.View);

        if (piece.IsPresence)
            EffectsHelper.PlayEffect(GameConstants.EffectPresenceDestroy);

        Start(Vanish(shown.View));
        Hold(GameConstants.PieceDestructionDuration, shown.Land);
    }

    private Routine Vanish(PieceView view)
    {
        var slot = view.FindPlacementSlot();
        yield return Start(view.AnimateDestruction());
        view.Node.SetParent(null);
        view.Node.Destroy();
        slot?.UpdateCountLabel();
    }

    private Shown Remember(PieceView view, LandView land)
    {
        // Other kinds of pieces get zeros, which Follow doesn't compare.
        var piece = view.Piece as IslandPieceController;
        return _shown[view.Piece] = new(view, land) { Damage = piece?.DamageTaken ?? 0, Health = piece?.MaxHealth ?? 0 };
    }

    private void Hold(float seconds, LandView land)
    {
        _changed.Add(land);
        // A short animation doesn't cut off a longer one: if the end is at 10.8, a blow at 10 that
        // lasts until 10.5 leaves it there.
        _busyUntil = Math.Max(_busyUntil, Clock.Now + seconds);
    }

    /// <summary>When everything stands: presence is piled up, and pieces grow or shrink with the room they have.</summary>
    private void Settle()
    {
        foreach (var land in _changed)
            land.UpdateAllPieceViews();

        _changed.Clear();
    }
}
