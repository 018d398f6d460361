using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A piece that is new on the island has a ring until the step is over.</summary>
internal sealed class ArrivalRing : Mark
{
    private readonly GroundPicture _picture;
    private readonly Color _color;
    private float? _end;

    public ArrivalRing(PieceView piece, Color color, float width)
        : base(isRead: false)
    {
        _picture = GroundPicture.Under(piece, isRing: true);
        _picture.Width = width;
        _picture.Color = _color = color;
    }

    public override bool IsTrace => true;

    /// <summary>The next step may come while it still fades.</summary>
    public override void Leave() => _end ??= Age;

    public override void Remove() => _picture.Node.Destroy();

    protected override void Show()
    {
        // The piece may have gone, and the ring with it.
        if (_picture.Node.IsDestroyed)
        {
            IsOver = true;
            return;
        }

        if (_end is not { } end)
            return;

        float seconds = GameConstants.GetAnimationDuration(0.5f);
        IsOver = Age - end >= seconds;

        if (!IsOver)
            _picture.Color = _color.WithAlpha(_color.A * (1 - (Age - end) / seconds));
    }
}
