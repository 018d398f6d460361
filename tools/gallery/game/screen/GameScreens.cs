using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>
/// Moments of running games, one row each. A row says when: at a state of a turn, or as soon as the rules ask something,
/// by their <see cref="IslandScene.Question"/>.
/// </summary>
public sealed class GameScreens : ISceneTable
{
    public IEnumerable<GalleryScene> Scenes =>
    [
        new GameScreenScene("game-one", "A") { Turn = 1, Hint = "Choose how you grow this turn" },
        new AimingScene("game-two", "A B") { State = StateType.FastPower, Hint = "Click and drag a power to use it.", Button = "Continue" },
        new GameScreenScene("game-presence", "A B") { Question = prompt => prompt is MovePresenceActivation, Hint = "Add a {Presence}" },
    ];
}
