/*
 * Shows the last screen after a game with four spirits, once for each thing that can be opened on
 * it. Each entry of the table brings an action, which FullEndingScene runs on the screen's
 * controller once the screen has been loaded. The game, the ending and the records are made
 * earlier, in Prepare, and are alike for all entries; only the experience level may differ.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What opens and closes on the last screen, after games with as much to tell as possible.</summary>
public sealed class EndingTableScenes : ISceneTable
{
    /// <summary>
    /// Each read builds new scenes. The lambdas run only later, in Use, when there is a screen to
    /// act on.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new FullEndingScene("screen-ending-statistics", static screen => screen.StatisticsPanel.Node.Parent!.Parent!.SetActive(true)),
        new FullEndingScene("screen-ending-details", static screen => screen.ToggleDetails()),
        new FullEndingScene("screen-ending-risen", static screen => screen.LevelUpClicked()),
        new FullEndingScene("screen-ending-next", static _ => { }, level: PlayerExperienceLevel.Expert),
        new FullEndingScene("screen-ending-shared", static screen =>
        {
            screen.ButtonPanel.SetActive(false);
            screen.ScreenshotPanel.Node.SetActive(true);
        }),
        new FullEndingScene("screen-ending-failed", static screen =>
        {
            screen.ScreenshotPanel.DesktopFolder = "";
            screen.ShareClicked();
        }, seconds: 2.5f),
    ];

    private sealed class FullEndingScene(string name, Action<EndGameViewController> use, float seconds = 4, PlayerExperienceLevel level = PlayerExperienceLevel.Beginner) : EndingScene
    {
        public override string Name => name;
        public override float Seconds => seconds;
        protected override EndingResult Ending => EndingResult.WinTerrorVictory;
        protected override IReadOnlyList<string> Boards => ["A", "B", "C", "D"];

        /// <summary>
        /// The inherited Play would cut the list to two spirits. Here four names stand beside four
        /// boards, together with a kingdom and a scenario.
        /// </summary>
        protected override GameController Play() => GalleryGame.Play(
            5,
            Boards,
            [.. GalleryGame.TwoSpirits, "BringerOfDreamsAndNightmares", "ShadowsFlickerLikeFlame"],
            turn: 3,
            StateType.SpiritPhase,
            "TheKingdomOfBrandenburgPrussia",
            "GuardTheIslesHeart");

        protected override void Prepare()
        {
            base.Prepare();
            // The level is set after the game has been played and the records refilled, but still
            // before the screen loads, so the screen already finds it.
            GameConstants.SetPlayerExperienceLevel(level);
        }

        /// <summary>
        /// Not every root carries the controller, so those without it are passed over. If none has
        /// it, First throws.
        /// </summary>
        protected override void Use(Scene screen) => use(screen.Roots.Select(static root => root.Get<EndGameViewController>()).First(static ending => ending != null)!);
    }
}
