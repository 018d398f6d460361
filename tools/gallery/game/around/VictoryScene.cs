/*
 * Shows the last screen for WinInvadersDestroyed; with two boards the inherited Play takes both
 * spirits of the gallery.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A victory of two spirits.</summary>
public sealed class VictoryScene : EndingScene
{
    public override string Name => "screen-victory";
    protected override EndingResult Ending => EndingResult.WinInvadersDestroyed;
    protected override IReadOnlyList<string> Boards => ["A", "B"];
}
