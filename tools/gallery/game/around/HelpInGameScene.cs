/*
 * Opens the manual at the page about the goal, with a text on what a kingdom and a scenario change
 * in it. The game is created only to be described and isn't shown itself.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The manual above a game that is won and lost in ways of its own.</summary>
public sealed class HelpInGameScene : ScreenScene
{
    public override string Name => "begin-help";
    protected override string Screen => AppScreens.Help;

    protected override void Use(Scene screen)
    {
        var game = PlayableContent.CreateGame(1, ["A"], ["RiverSurgesInSunlight"], "TheKingdomOfEngland", 6, "ZezirInsurrection");
        var help = screen.Roots.Select(static root => root.Get<HelpViewController>()).First(static help => help != null)!;
        // The description is handed over before ShowPage, under the same two names by which the
        // page is found.
        help.ConfigureWithParameters(["basics", "goal", GoalTexts.DescribeChanges(new GameController(game))]);
        help.ShowPage(help.FindPage("basics", "goal")!);
    }
}
