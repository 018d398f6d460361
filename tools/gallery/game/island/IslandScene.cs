using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>For scenes that show the island of a running game.</summary>
public abstract class IslandScene : GalleryScene
{
    public override bool NeedsCard => true;
    public override float Seconds => 0.4f;

    protected abstract IReadOnlyList<string> Boards { get; }
    protected virtual BoardStyle Style => BoardStyle.Textured3D;

    /// <summary>The look of the other kind of island.</summary>
    protected virtual bool IsAlternate => false;

    /// <summary>When the game is shown; the first turn is 0.</summary>
    protected virtual int Turn => 2;
    protected virtual StateType State => StateType.SpiritPhase;

    protected IslandView Island { get; private set; } = null!;
    protected GameController Game { get; private set; } = null!;

    protected override void Build(Node canvas)
    {
        Game = GalleryGame.Play(11, Boards, GalleryGame.TwoSpirits[..Math.Min(2, Boards.Count)], Turn, State);
        Island = Assets.Template<IslandView>(Style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D")!.Create(canvas);
        canvas.Add<Starter>(starter => starter.Routine = Show());
    }

    /// <summary>Called when the island stands.</summary>
    protected virtual void Arrange()
    {
    }

    private Routine Show()
    {
        yield return Island.Start(Island.ConfigureAsync(Game.IslandController, Style, IsAlternate, previous: null));
        Island.FinishConfiguration();
        Island.ShowLandNumbers(false);
        Arrange();
    }

    /// <summary>Runs a routine as soon as the scene does.</summary>
    private sealed class Starter : Component
    {
        public Routine Routine = null!;

        protected override void OnStarted() => Start(Routine);
    }
}
