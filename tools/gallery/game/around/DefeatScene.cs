/*
 * Shows the ending for too much blight on a single board, and opens the details through the first
 * root that has the controller of the end screen.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A defeat, with the score in detail.</summary>
public sealed class DefeatScene : EndingScene
{
    public override string Name => "screen-defeat";
    protected override EndingResult Ending => EndingResult.LoseTooMuchBlight;
    protected override IReadOnlyList<string> Boards => ["A"];

    protected override void Use(Scene screen) => screen.Roots.Select(root => root.Get<EndGameViewController>()).First(ending => ending != null)!.ToggleDetails();
}
