using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Where a piece has fallen, a pale sign of it stays until the step is over.</summary>
internal sealed class FallenSign : FloatingMark
{
    private const float Size = 30, Opacity = 0.62f;

    private static readonly Color Ash = new(0.62f, 0.6f, 0.66f);

    private readonly Image _picture;
    private float? _end;

    /// <param name="layer">Shows it.</param>
    /// <param name="place">Where the piece stood.</param>
    /// <param name="piece">A picture of its kind.</param>
    /// <param name="neighbours">Signs that lie there already.</param>
    public FallenSign(MarkLayer layer, MarkPlace place, Sprite? piece, int neighbours)
        : base(layer, "Fallen", place)
    {
        const float left = -9, below = -6, distance = Size * 0.75f;
        float scale = SignRoom.FindScale(layer.Island);
        Offset = new Vector2(left + neighbours * distance, below) * scale;
        Node.LocalScale = new(scale);
        Node.Rect!.SetSize(Size, Size);
        _picture = Node.Show(piece);
        _picture.Color = Ash.WithAlpha(Opacity);
    }

    public override bool IsTrace => true;

    /// <summary>The next step may come while it still fades.</summary>
    public override void Leave() => _end ??= Age;

    protected override void Show()
    {
        base.Show();

        if (_end is not { } end || IsOver)
            return;

        float seconds = GameConstants.GetAnimationDuration(0.5f);
        IsOver = Age - end >= seconds;

        if (!IsOver)
            _picture.Color = Ash.WithAlpha(Opacity * (1 - (Age - end) / seconds));
    }
}
