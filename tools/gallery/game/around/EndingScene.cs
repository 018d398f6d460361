/*
 * Sets up the last screen of a game before ScreenScene loads it. Prepare plays a game, ends it
 * with the result the subclass names, fills the records, and leaves the ending in a container
 * marked to survive the change of scene. Subclasses give Ending and Boards, and may replace Play.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The end of a game that has played itself.</summary>
public abstract class EndingScene : ScreenScene
{
    public override bool NeedsGpu => true;
    public override float Seconds => IsFilmed ? 0.05f : 4;

    /// <summary>From its first picture on.</summary>
    public bool IsFilmed { get; init; }
    protected override string Screen => AppScreens.EndGame;
    protected abstract EndingResult Ending { get; }
    protected abstract IReadOnlyList<string> Boards { get; }

    /// <summary>
    /// The slice takes one spirit for each board, but two at most: one board gives one spirit, four
    /// boards still give two.
    /// </summary>
    protected virtual GameController Play() => GalleryGame.Play(5, Boards, GalleryGame.TwoSpirits[..Math.Min(2, Boards.Count)], turn: 6, StateType.SpiritPhase);

    protected override void Prepare()
    {
        var game = Play();
        var ending = new GameOverAction(game, null, Ending);
        ending.DoAction();
        // Fill begins by clearing, so it stands after DoAction: the numbers shown don't depend on
        // what the ending itself has counted.
        GalleryRecords.Fill();
        var container = EndGameDataContainer.CreateInstance(dontDestroy: true);
        (container.GameOverAction, container.SocialRecorded) = (ending, true);
    }
}
