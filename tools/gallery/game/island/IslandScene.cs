using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Shows the island of a game that has played itself up to some moment.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="boards">Identifiers with blanks between them.</param>
public class IslandScene(string name, string boards) : GameScene
{
    private const int Seed = 11;

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override float Seconds => 0.4f;

    /// <summary>How the island is drawn.</summary>
    public BoardStyle Style { get; init; } = BoardStyle.Textured3D;

    /// <summary>In the look of the other kind of island.</summary>
    public bool IsAlternate { get; init; }

    public IReadOnlyList<string> Spirits { get; init; } = boards.Contains(' ') ? GalleryGame.TwoSpirits : GalleryGame.TwoSpirits[..1];

    /// <summary>When the game is shown; the first turn is 0.</summary>
    public int Turn { get; init; } = 2;
    public StateType State { get; init; } = StateType.SpiritPhase;

    protected IslandView Island { get; private set; } = null!;
    protected GameController Game { get; private set; } = null!;

    protected override void Build(Node canvas)
    {
        Game = GalleryGame.Play(Seed, boards.Split(' '), Spirits, Turn, State);
        Island = Assets.Template<IslandView>(Style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D")!.Create(canvas);
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Show()));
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
}
