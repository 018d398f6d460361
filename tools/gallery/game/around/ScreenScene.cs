using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>One of the screens around a game, opened as the game does it.</summary>
public abstract class ScreenScene : GameScene
{
    public override float Seconds => 1;
    protected abstract string Screen { get; }

    protected override void Build(Node canvas)
    {
        AllScreens.Register();
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Open()));
    }

    /// <summary>What the screen finds when it opens.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>What the player has clicked since.</summary>
    protected virtual void Use(Scene screen)
    {
    }

    private Routine Open()
    {
        Prepare();
        yield return Scenes.LoadBeside(Screen);
        var screen = Scenes.Find(Screen)!;
        Scenes.Active = screen;
        yield return null;
        yield return null;
        Use(screen);
    }
}
