using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A sign that counts something on a land. It stands where it hides least of what the player clicks and judges.</summary>
internal abstract class LandSign : FloatingMark
{
    /// <summary>The tip reaches a little into the land, and under the sign.</summary>
    private const float TipWidth = 22, TipLength = 26, TipInLand = 8, TipInSign = 4;

    private readonly Node _tip;
    private float _arrival;
    private float? _end;

    /// <param name="layer">Lies over the island.</param>
    /// <param name="name">Of its node.</param>
    /// <param name="land">Of which it speaks.</param>
    /// <param name="size">Before it is scaled, in canvas units.</param>
    /// <param name="color">Of its rim.</param>
    protected LandSign(MarkLayer layer, string name, LandView land, Vector2 size, Color color)
        : base(layer, name, MarkPlace.At(land, land.Node.Position))
    {
        Land = land;
        Scale = SignRoom.FindScale(layer.Island);
        Node.LocalScale = new(Scale);
        Node.Rect!.SetSize(size.X, size.Y);
        _tip = Node.Ui("Tip", Node);
        _tip.Rect!.SizeDelta = new(TipLength, TipWidth);
        _tip.Show(Assets.Sprite(UiPictures.Pointer)).Color = color;
        Node.Cover("Ground").Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink.WithAlpha(0.92f);
        Node.Cover("Rim").Show(Assets.Sprite(UiPictures.ChipRim)).Color = color;
    }

    public LandView Land { get; }

    /// <summary>In canvas units, as it is seen.</summary>
    public Vector2 Size => Node.Rect!.Size * Scale;

    /// <summary>So far does it stand away from what its tip touches.</summary>
    public float Tip => (TipLength - TipInLand) * Scale;

    /// <summary>None until it has found one.</summary>
    public SignPlace? Stand { get; private set; }

    public bool IsLeaving => _end != null;

    protected float Scale { get; }

    /// <summary>Seconds at its place.</summary>
    protected float Stay => Age - _arrival;

    /// <summary>Seconds since it should be gone; negative as long as it is to be read.</summary>
    protected float Rest => _end is { } end ? Age - end : -1;

    /// <summary>It comes anew at another place.</summary>
    public void StandAt(SignPlace place)
    {
        (Stand, Place, _arrival) = (place, place.Point, Age);
        Offset = place.Side * (Size / 2 + new Vector2(Tip));
        _tip.SetActive(place.Side != Vector2.Zero);

        // The picture points to the right.
        _tip.LocalEuler = new(0, 0, MathF.Atan2(-place.Side.Y, -place.Side.X) * 180 / MathF.PI);
        _tip.Rect!.AnchoredPosition = -place.Side * (Node.Rect!.Size + new Vector2(TipLength - TipInSign)) / 2;
    }

    /// <summary>For whoever rests the pointer on it.</summary>
    public abstract (string Title, string Text) Describe();

    public override void Leave() => LeaveAt(Age);

    protected (string Title, string Text) DescribeDamage(int damage, int enough) =>
        ($"{damage} Damage", $"The Invaders deal it to the land and to the {{Zezir}} there. {enough} or more {(damage >= enough ? "leave" : "would leave")} {{Blight}} in the land.");

    protected void LeaveAt(float age) => _end ??= age;

    protected void AddNumber(string text, float left, float width, float size, Color color) =>
        Node.Line(text, left, 0, width, Node.Rect!.Size.Y, size, Weight.Bold, color);

    /// <summary>It never hides under a panel.</summary>
    protected override Vector2 Fit(Vector2 position) => Layer.Keep(position, Size);
}
