/*
 * Each call wraps a property in a getter and a setter, or makes a tween that adds differences, and
 * hands it through Start to the current stage's list. Tweens to an end value write the whole
 * value, so two on one property overwrite each other, while MoveBy and Punch stack. The target is
 * what Kill compares by reference; the home is the node whose destruction ends the tween.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Starts tweens on nodes, rectangles, colours and any other value.</summary>
public static class Tweens
{
    /// <summary>
    /// Adds to the value as it stands at that moment, so changes made by others since the last
    /// frame are kept.
    /// </summary>
    private static readonly Action<Node, Vector3> AddMove = static (node, by) => node.LocalPosition += by;
    private static readonly Action<Node, Vector3> AddTurn = static (node, by) => node.LocalEuler += by;
    private static readonly Action<Node, Vector3> AddScale = static (node, by) => node.LocalScale += by;
    private static readonly Func<float, float, float, float> MixNumbers = static (a, b, t) => a + (b - a) * t;

    /// <summary>Ends all tweens of a node, component or material and returns how many. No callbacks; the value stays where it is.</summary>
    public static int Kill(object target) => Stage.Current.Tweens.Kill(target is Rect rect ? rect.Node : target);

    /// <summary>
    /// The getter runs when the tween begins, after any delay. With the default ease, a move from 0
    /// to 10 is at 7.5 after half the time: 0.5 * (2 - 0.5) = 0.75.
    /// </summary>
    public static Tween<Vector3> MoveTo(this Node n, Vector3 local, float seconds) =>
        Start(n, n, seconds, local, () => n.LocalPosition, v => n.LocalPosition = v, Vector3.Lerp);

    public static Tween<Vector3> MoveToWorld(this Node n, Vector3 world, float seconds) =>
        Start(n, n, seconds, world, () => n.Position, v => n.Position = v, Vector3.Lerp);

    /// <summary>Adds to other running moves.</summary>
    public static Tween MoveBy(this Node n, Vector3 by, float seconds) => Start(new MoveBy(n, by, AddMove), n, n, seconds);

    /// <summary>
    /// Filed under the node, because Kill turns a Rect into its node before it compares.
    /// </summary>
    public static Tween<Vector2> AnchorTo(this Rect r, Vector2 position, float seconds) =>
        Start(r.Node, r.Node, seconds, position, () => r.AnchoredPosition, v => r.AnchoredPosition = v, Vector2.Lerp);

    public static Tween<Vector2> SizeTo(this Rect r, Vector2 size, float seconds) =>
        Start(r.Node, r.Node, seconds, size, () => r.Size, v => r.SetSize(v.X, v.Y), Vector2.Lerp);

    /// <summary>The shortest way.</summary>
    public static Tween<Quaternion> TurnTo(this Node n, Quaternion local, float seconds) =>
        Start(n, n, seconds, local, () => n.LocalRotation, v => n.LocalRotation = v, Quaternion.Slerp);

    /// <summary>
    /// Mixes the angles as plain numbers: from 350 to 10, the middle is 180, not 0. TurnTo avoids
    /// the detour.
    /// </summary>
    public static Tween<Vector3> TurnToEuler(this Node n, Vector3 degrees, float seconds) =>
        Start(n, n, seconds, degrees, () => n.LocalEuler, v => n.LocalEuler = v, Vector3.Lerp);

    public static Tween TurnBy(this Node n, Vector3 degrees, float seconds) => Start(new MoveBy(n, degrees, AddTurn), n, n, seconds);

    public static Tween<Vector3> ScaleTo(this Node n, float scale, float seconds) =>
        Start(n, n, seconds, new(scale), () => n.LocalScale, v => n.LocalScale = v, Vector3.Lerp);

    /// <summary>
    /// Linear, since Punch shapes the swing itself and another ease would space the swings
    /// unevenly. With a vibrato of 10, the first peak comes at a share of 0.05 with 0.95 of the
    /// strength; the next, at 0.15, goes the other way with 0.85 times the elasticity.
    /// </summary>
    public static Tween PunchScale(this Node n, float by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(new Punch(n, new(by), vibrato, elasticity, AddScale), n, n, seconds).With(Ease.Linear);

    public static Tween PunchMove(this Node n, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(new Punch(n, by, vibrato, elasticity, AddMove), n, n, seconds).With(Ease.Linear);

    /// <summary>
    /// The target is the group itself, so Kill on its node leaves the fade running.
    /// </summary>
    public static Tween<float> FadeTo(this CanvasGroup g, float alpha, float seconds) =>
        Start(g, g.Node, seconds, alpha, () => g.Alpha, v => g.Alpha = v, MixNumbers);

    public static Tween<Color> ColorTo(this Graphic g, Color color, float seconds) =>
        Start(g, g.Node, seconds, color, () => g.Color, v => g.Color = v, Color.Mix);

    public static Tween<Color> ColorTo(this Material m, Color color, float seconds) =>
        Start(m, m.Owner, seconds, color, () => m.Color, v => m.Color = v, Color.Mix);

    public static Tween<float> FieldOfViewTo(this Camera c, float degrees, float seconds) =>
        Start(c, c.Node, seconds, degrees, () => c.FieldOfView, v => c.FieldOfView = v, MixNumbers);

    /// <summary>Any other number; ends with its owner.</summary>
    public static Tween<float> Value(this Component owner, float from, float to, float seconds, Action<float> set) =>
        Start(owner, owner.Node, seconds, to, () => from, set, MixNumbers);

    private static Tween<T> Start<T>(object target, Node? home, float seconds, T to, Func<T> get, Action<T> set, Func<T, T, float, T> mix) =>
        Start(new Tween<T>(to, get, set, mix), target, home, seconds);

    /// <summary>
    /// Returns the tween's own type, so that callers of the generic ones can still change To.
    /// </summary>
    private static T Start<T>(T tween, object target, Node? home, float seconds)
        where T : Tween => Stage.Current.Tweens.Add(tween, target, home, seconds);
}
