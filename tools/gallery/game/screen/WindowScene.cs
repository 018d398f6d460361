using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The real game screen at a question of a running game, with one of its windows open.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="open">What the player does when he is asked.</param>
[method: SetsRequiredMembers]
public sealed class WindowScene(string name, Action<GameViewController> open) : GameScene
{
    private const int Seed = 11;

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override float Seconds => 6;

    public IReadOnlyList<string> Boards { get; init; } = ["A"];
    public IReadOnlyList<string> Spirits { get; init; } = GalleryGame.TwoSpirits[..1];
    public int Turn { get; init; } = 2;
    public Predicate<Activation> Question { get; init; } = static prompt => prompt is PlayPowerCardActivation;
    public string? Adversary { get; init; }

    /// <summary>With the spirits at the bottom.</summary>
    public bool IsInverted { get; init; }

    protected override void Build(Node canvas)
    {
        var game = GalleryGame.PlayToQuestion(Seed, Boards, Spirits, Turn, Question, Adversary).Game;
        var screen = canvas.Add<GameViewController>(screen => (screen.World, screen.SavesGame) = (canvas, false));
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, IsInverted);
        GameScreenTemplate.Build(screen);
        TypedPreferences.DeleteKey(GameConstants.InvertInterfaceKey);
        canvas.Add<Starter>(starter => starter.Begin = () => screen.Start(Show(screen, game)));
    }

    private Routine Show(GameViewController screen, Engine.Model.Game game)
    {
        yield return screen.Start(screen.DisplayGame(game, continuingGame: true));
        yield return Wait.Until(() => screen.IsWaitingForPlayer);
        open(screen);
    }
}
