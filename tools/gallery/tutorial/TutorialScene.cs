/*
 * Films one tutorial game and turns a page for each popup. Build prepares the game and lets a
 * Starter run Play, in which a GuidedPlayer follows the popups and calls Show for each new one.
 * Show raises _popup, and Seconds compares it with Page to tell when the wanted page is reached.
 * After the guided part, Play puts the hints into the panel itself.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole tutorial, a page for each popup: played from the opening show to the farewell by somebody who does what it says.</summary>
public class TutorialScene(string name, BoardStyle style) : GameScene
{
    private const float LongestTime = 200, Rest = 1.2f;

    /// <summary>
    /// Counted from the script, because Pages is needed without a played game. Lazy reads the file
    /// once for both board styles.
    /// </summary>
    private static readonly Lazy<int> _popups = new(static () =>
    {
        var script = new TutorialDataModel(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", TutorialManager.ScriptAddress + ".json")));
        return script.GuidedPopups.Count() + script.Hints.Count();
    });

    /// <summary>
    /// Popups shown so far. Page 0 is due when the first Show makes this 1, as 1 &gt; 0 turns
    /// Seconds to 0.
    /// </summary>
    private int _popup;
    /// <summary>
    /// Ends pages that were never reached, which would otherwise last the full LongestTime.
    /// </summary>
    private bool _isOver;
    private GuidedPlayer? _player;

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override bool IsFilm => true;

    public override int Pages => _popups.Value;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _popup > Page || _isOver ? 0 : LongestTime;

    protected override void Build(Node canvas)
    {
        (_popup, _isOver) = (0, false);
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, (int)style);
        AllScreens.Register();
        var menus = new Node("Menus");
        menus.Add<MenuController>();
        Scenes.Keep(menus);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.ConfigureForTutorial();
        // A fixed seed, so that repeated runs set up the same game.
        setup.RandomSeed = 5;
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Play(starter, screen)));
    }

    private Routine Play(Starter starter, GameViewController screen)
    {
        yield return Wait.Until(() => screen.TutorialManager!.ActiveMoment != null);

        _player = starter.Node.Add<GuidedPlayer>(player => (player.Hand, player.Read) = (starter.Node.Add<Hand>(), Show));
        // Completion is checked first, since [^1] throws on an empty list.
        yield return starter.Start(_player.Play(screen, () => screen.TutorialManager!.IsGuidedPortionComplete && _player.Popups[^1].IsLastGuided));

        // A problem is only printed; the hints still get their pages.
        if (_player.Problem is { } problem)
            Console.Error.WriteLine(problem);

        // Hints come one by one in later games; here they follow at once.
        screen.TutorialManager!.TutorialPanel!.ClearPopups();

        foreach (var hint in screen.TutorialManager.Hints)
        {
            screen.TutorialManager.TutorialPanel.EnqueuePopup(hint);
            yield return Wait.Until(() => hint.HasBeenShown);
            yield return starter.Start(Show(hint));
            // Dismisses this hint before the next one is queued.
            screen.TutorialManager.TutorialPanel.NextPopupClicked();
        }

        _isOver = true;
    }

    /// <summary>The page is drawn before the player goes on.</summary>
    private Routine Show(TutorialPopup popup)
    {
        // The popup rests first, then the page turns, and the last short wait leaves time to draw
        // it before the next click.
        yield return Wait.Seconds(Rest);
        _popup++;
        yield return Wait.Seconds(0.1f);
    }
}
