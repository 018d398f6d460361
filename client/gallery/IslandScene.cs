using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>For scenes that show the island of a running game.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="boards">Identifiers with blanks between them.</param>
/// <param name="style">How the island is drawn.</param>
/// <param name="isAlternate">In the look of the other kind of island.</param>
public abstract class IslandScene(string name, string boards, BoardStyle style = BoardStyle.Textured3D, bool isAlternate = false) : GalleryScene
{
    private const int Turn = 2;

    public override string Name => name;
    public override bool NeedsCard => true;
    public override float Seconds => 0.4f;

    protected IslandView Island { get; private set; } = null!;

    private GameController _game = null!;

    protected override void Build(Node canvas)
    {
        IslandTemplates.Register();
        string[] names = boards.Split(' ');
        _game = GalleryGame.Play(11, names, GalleryGame.TwoSpirits[..Math.Min(2, names.Length)], Turn, StateType.SpiritPhase);
        Island = Assets.Template<IslandView>(style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D")!.Create(canvas);
        canvas.Add<Starter>(starter => starter.Routine = Show());
    }

    /// <summary>Called when the island stands.</summary>
    protected virtual void Arrange()
    {
    }

    private Routine Show()
    {
        yield return Island.Start(Island.ConfigureAsync(_game.IslandController, style, isAlternate, previous: null));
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
