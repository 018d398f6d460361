using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// While the player looks for a land, those that are out of the question step back, and nothing else shines like a choice.
public partial class EventMarks
{
    private const float Shade = 0.2f, ShadeDuration = 0.15f;

    private readonly Dictionary<LandView, GroundPicture> _shades = [];
    private float _shade;

    /// <summary>Looked through in every frame.</summary>
    private LandView[] _lands = [];

    /// <summary>Where a land can be clicked, or something is in the player's hand that may be dropped on one.</summary>
    private bool _isChoosing;

    /// <summary>A click or a drop would choose it now.</summary>
    private (LandView Land, GroundPicture Fill)? _meant;

    /// <summary>Where the words stand that answer a click in vain.</summary>
    private Node? _refusal;

    /// <summary>Somebody tells the player what to click, and answers him, too.</summary>
    public Func<bool> IsGuided = static () => false;

    /// <summary>The player has clicked a land that he can't choose.</summary>
    public void RefuseLand()
    {
        const float abovePointer = 56;

        if (!_isChoosing || IsGuided())
            return;

        var stage = Stage.Stage.Current;
        _refusal ??= _panelLayer.Add("Refused Land");
        _refusal.Rect!.AnchoredPosition = (Pointer.Position - stage.ScreenSize / 2) / stage.Scale + new Vector2(0, abovePointer);
        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        Refusal.Say(_refusal, "Choose one of the lit lands.");
    }

    /// <summary>The map stays where the player has left it, unless it hides what he is asked about.</summary>
    internal void BringIntoSight(IEnumerable<LandController> lands)
    {
        if (lands.Select(IslandView.FindLandView).OfType<LandView>().Any(IsHidden))
            IslandView.BringBack();
    }

    /// <summary>What he has taken up himself may go there. Whoever aims on an enlarged map keeps it as long as there is something to aim at.</summary>
    private void ShowLitLands()
    {
        var lit = Array.FindAll(_lands, static land => land.IsLit);

        if (IslandView.IsEnlarged ? Array.TrueForAll(lit, IsHidden) : Array.Exists(lit, IsHidden))
            IslandView.BringBack();
    }

    /// <summary>Under a panel, or beyond the edge of the screen.</summary>
    private bool IsHidden(LandView land) => !_layer.Room.Contains(_layer.Find(MarkPlace.At(land, new(land.FindGround().FindMiddle(), land.FindHeight()))));

    private void FollowChoices()
    {
        if (_lands.Length == 0)
            _lands = [.. IslandView.Boards.SelectMany(static board => board.LandViews)];

        bool isChoosing = IsLandOffered();

        if (isChoosing && !_isChoosing)
        {
            ClearShades();
            ShowLitLands();
        }

        _isChoosing = isChoosing;
        FillMeantLand();
        float step = ShadeDuration > 0 && !IsStill ? Clock.RealDelta / ShadeDuration * Shade : Shade, before = _shade;
        _shade = isChoosing ? Math.Min(Shade, _shade + step) : Math.Max(0, _shade - step);

        if (_shade == 0)
            ClearShades();
        else if (isChoosing)
            ShadeOthers();

        if (_shade != before)
            foreach (var picture in _shades.Values)
                picture.Color = Color.Black.WithAlpha(_shade);
    }

    /// <summary>Whoever lets go near a border sees which of the two lands he hits.</summary>
    private void FillMeantLand()
    {
        const float strength = 0.34f;
        var land = _isChoosing ? Array.Find(_lands, static land => !land.Node.IsDestroyed && land.IsMeant) : null;

        if (land == _meant?.Land)
            return;

        if (_meant is { Fill.Node: { IsDestroyed: false } old })
            old.Destroy();

        _meant = null;

        if (land == null)
            return;

        var fill = GroundPicture.Over(land);
        fill.Color = Palette.Gold.WithAlpha(strength);
        _meant = (land, fill);
    }

    /// <summary>The choices may change with every click.</summary>
    private void ShadeOthers()
    {
        foreach (var land in _lands)
        {
            if (land.Node.IsDestroyed || land.IsLit == !_shades.ContainsKey(land))
                continue;

            if (_shades.Remove(land, out var picture))
                picture.Node.Destroy();
            else
                (_shades[land] = GroundPicture.Over(land)).Color = Color.Black.WithAlpha(_shade);
        }
    }

    private void ClearShades()
    {
        foreach (var picture in _shades.Values)
            picture.Node.Destroy();

        _shades.Clear();
    }

    private bool IsLandOffered()
    {
        bool isDragging = BaseView.DraggingView != null;

        foreach (var land in _lands)
            if (land.CanBeClicked || (isDragging && land.IsLit))
                return true;

        return false;
    }
}
