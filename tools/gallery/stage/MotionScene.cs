/*
 * Shows the course of each tween as a row of stills. All tweens last one second and the scene is
 * seen after one second, so the delay alone decides how far each has come. The duration, Seconds
 * and the delay in Build must be changed together.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Each line is one tween, stopped after 0, 0.1 … 1 of its time.</summary>
public sealed class MotionScene : GalleryScene
{
    private const int Steps = 11;
    /// <summary>
    /// An icon of 60 that moves by 60 needs 120, so it stays clear of the next.
    /// </summary>
    private const float ColumnWidth = 130;

    public override string Name => "motion";
    public override float Seconds => 1;

    protected override void Build(Node canvas)
    {
        var rows = new (string Name, Action<Image, float> Begin)[]
        {
            ("QuadOut", (i, delay) => i.Node.MoveBy(new(60, 0, 0), 1).After(delay)),
            ("Linear", (i, delay) => i.Node.MoveBy(new(60, 0, 0), 1).With(Ease.Linear).After(delay)),
            ("CubicIn", (i, delay) => i.Node.MoveBy(new(60, 0, 0), 1).With(Ease.CubicIn).After(delay)),
            ("CubicOut", (i, delay) => i.Node.MoveBy(new(60, 0, 0), 1).With(Ease.CubicOut).After(delay)),
            ("PunchScale", (i, delay) => i.Node.PunchScale(0.5f, 1, vibrato: 5).After(delay)),
            ("Turn over", (i, delay) => i.Node.TurnToEuler(new(0, 180, 0), 1).With(Ease.Linear).After(delay)),
            ("ColorTo", (i, delay) => i.ColorTo(Color.Hex("FF9A4A"), 1).After(delay))
        };

        for (int row = 0; row < rows.Length; row++)
        {
            canvas.Caption(rows[row].Name, 20, 70 + row * 115, 110);

            for (int step = 0; step < Steps; step++)
            {
                var image = canvas.Image(Assets.Sprite("icons/Sun"), 150 + step * ColumnWidth, 50 + row * 115, 60, 60);
                // Step 0 waits the full second and stands at its beginning; step 3 waits 0.7 and
                // has done 0.3; step 10 starts at once and is finished.
                rows[row].Begin(image, 1 - step / (Steps - 1f));
            }
        }
    }
}
