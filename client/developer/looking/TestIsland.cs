/*
 * Puts up a complete island view for a game without players and hands it to the caller. Build only
 * adds the component with its settings; the work happens in the Show routine once the component
 * starts, so Build returns before there is an island.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>An island that nobody plays on.</summary>
internal sealed class TestIsland : Component
{
    public IReadOnlyList<string> Boards = [];

    /// <summary>Called when it stands.</summary>
    public Action<IslandView> Shown = null!;

    public static void Build(Scene scene, IReadOnlyList<string> boards, Action<IslandView> shown)
    {
        var canvas = scene.Add("Island");
        canvas.Add<Canvas>();
        canvas.Add<TestIsland>(island => (island.Boards, island.Shown) = (boards, shown));
    }

    protected override void OnStarted() => Start(Show());

    private Routine Show()
    {
        // The scenario gives the lands an effect to show.
        var game = new GameController(PlayableContent.CreateGame(1, Boards, [.. GameConstants.AvailableSpirits.Take(Boards.Count)], scenario: "GuardTheIslesHeart"));
        var island = Assets.Template<IslandView>("IslandView3D")!.Create(Node);
        // The configuration runs over several steps and must be through before
        // FinishConfiguration. Shown comes last, because its receivers go straight to the boards
        // and lands.
        yield return island.Start(island.ConfigureAsync(game.IslandController, BoardStyle.Textured3D, useAlternateMaterial: false, previous: null));
        island.FinishConfiguration();
        Shown(island);
    }
}
