using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Ways in which pieces move: in a bow when somebody moves them, step by step when they walk, out of the ground and down from above.</summary>
internal static class PieceMotion
{
    private const float HopHeight = 0.7f;
    private const float StepHeight = 0.07f;

    /// <summary>From where it stands now, in a bow.</summary>
    public static void Go(PieceView view, Vector3 local, float duration)
    {
        EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceMoveLong);

        if (Tweens.Kill(view.Node) is > 0 and var stopped)
            Log.Debug($"Stopped {stopped} tweens on piece {view.Piece.Identifier}");

        view.Node.LocalScale = Vector3.One;

        if (view.Rect != null)
            view.Node.MoveTo(local, duration);
        else
            Lead(view, local, duration, static share => HopHeight * MathF.Sin(MathF.PI * share));
    }

    /// <summary>On foot, at an even pace.</summary>
    public static void Walk(PieceView view, Vector3 local, float duration, int steps)
    {
        if (view.Rect != null)
            view.Node.MoveTo(local, duration).With(Ease.Linear);
        else
            Lead(view, local, duration, share => StepHeight * MathF.Abs(MathF.Sin(MathF.PI * share * steps))).With(Ease.Linear);
    }

    /// <summary>From nothing to its size.</summary>
    public static void Grow(PieceView view, float duration)
    {
        const float smallest = 0.01f;
        var scale = view.Node.LocalScale;
        view.Node.LocalScale = scale * smallest;
        view.Node.ScaleTo(scale.X, duration);
    }

    /// <summary>To where it stands now, from this much higher, or from below.</summary>
    public static void Come(PieceView view, float height, float duration)
    {
        var place = view.Node.LocalPosition;
        view.Node.LocalPosition = place + new Vector3(0, 0, height);
        view.Node.MoveTo(place, duration).With(height > 0 ? Ease.CubicIn : Ease.CubicOut);
    }

    /// <summary>On the flat map nothing comes from above or from below: it appears.</summary>
    public static void Appear(PieceView view, float duration)
    {
        var color = view.Image!.Color;
        view.Image.Color = color.WithAlpha(0);
        view.Image.ColorTo(color, duration);
        Grow(view, duration);
    }

    private static Tween Lead(PieceView view, Vector3 to, float duration, Func<float, float> height)
    {
        var start = view.Node.LocalPosition;
        return view.Value(0, 1, duration, share => view.Node.LocalPosition = Vector3.Lerp(start, to, share) + new Vector3(0, 0, height(share)));
    }
}
