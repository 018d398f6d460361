using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The end of a game that has played itself.</summary>
public abstract class EndingScene : ScreenScene
{
    public override bool NeedsGpu => true;
    public override float Seconds => 4;
    protected override string Screen => AppScreens.EndGame;
    protected abstract EndingResult Ending { get; }
    protected abstract IReadOnlyList<string> Boards { get; }

    protected override void Prepare()
    {
        var game = GalleryGame.Play(5, Boards, GalleryGame.TwoSpirits[..Math.Min(2, Boards.Count)], turn: 6, StateType.SpiritPhase);
        var ending = new GameOverAction(game, null, Ending);
        ending.DoAction();
        EndGameDataContainer.CreateInstance(dontDestroy: true).GameOverAction = ending;
    }
}
