using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole tutorial, a page for each popup: played from the opening show to the farewell by somebody who does what it says.</summary>
public class TutorialScene : GameScene
{
    private const float LongestTime = 200, Rest = 1.2f;

    private int _popup;
    private bool _isOver;
    private GuidedPlayer? _player;

    public override string Name => "tutorial";
    public override bool NeedsGpu => true;
    public override bool IsFilm => true;

    /// <summary>As many as the script has popups before the hints.</summary>
    public override int Pages => 52;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _popup > Page || _isOver ? 0 : LongestTime;

    protected override void Build(Node canvas)
    {
        (_popup, _isOver) = (0, false);
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, true);
        AllScreens.Register();
        var menus = new Node("Menus");
        menus.Add<MenuController>();
        Scenes.Keep(menus);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.ConfigureForTutorial();
        setup.RandomSeed = 5;
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Play(starter, screen)));
    }

    private Routine Play(Starter starter, GameViewController screen)
    {
        yield return Wait.Until(() => screen.TutorialManager!.ActiveMoment != null);

        _player = starter.Node.Add<GuidedPlayer>(player => (player.Hand, player.Read) = (starter.Node.Add<Hand>(), Show));
        yield return starter.Start(_player.Play(screen, () => screen.TutorialManager!.IsGuidedPortionComplete && _player.Popups[^1].IsLastGuided));

        if (_player.Problem is { } problem)
            Console.Error.WriteLine(problem);

        _isOver = true;
    }

    /// <summary>The page is drawn, and the next frame belongs to the next one.</summary>
    private Routine Show(TutorialPopup popup)
    {
        yield return Wait.Seconds(Rest);
        _popup++;
        Console.WriteLine($"{_popup} {popup.Moment?.TutorialState.StateType} {popup.Moment?.Name}: {popup.Text}");
        yield return null;
    }
}
