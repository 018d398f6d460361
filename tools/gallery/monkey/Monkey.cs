using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// Clicks, drags, resizes, changes the focus, opens menus and undoes without minding what is going on.
/// Now and then it answers a question properly, so that the game gets on.
/// </summary>
internal sealed class Monkey(Stage.Stage stage, TestPlayer player, int seed)
{
    private const int AttemptsToClose = 12;

    private static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1920, 1080), (1024, 768), (2560, 1080)];
    private static readonly Key[] SomeKeys = [Key.Escape, Key.Space, Key.Enter, Key.Left, Key.Right, Key.Up, Key.Down, Key.Plus, Key.Minus, Key.Tab];

    private readonly Random _random = new(seed);
    private readonly List<Component> _things = [];
    private (GameController? Rules, GamePlayer? Player) _answering;

    public int Moves { get; private set; }
    public string LastMove { get; private set; } = "nothing";

    public void Move(GameViewController game)
    {
        Moves++;
        _things.Clear();

        foreach (var root in (Scenes.Active?.Roots ?? []).ToList())
            root.GetInChildren(_things);

        _things.RemoveAll(static thing => !thing.IsLive || thing is not (IPointerClick or IBeginDrag or IWorldPointer or LocationView));
        Choose(game)();

        for (int frames = _random.Next(5); frames > 0; frames--)
            player.Wait(1 / 60f);
    }

    /// <summary>Like somebody who wants to get on: the back key, and otherwise whatever can be clicked in the uppermost window.</summary>
    public void CloseWindows()
    {
        for (int i = 0; i < AttemptsToClose && GameScreen.Find() is { } game; i++)
        {
            var window = game.BlockingPanels.LastOrDefault(static panel => panel.Node.IsActive);

            if (window == null && Scenes.Count == 1)
                return;

            LastMove = "closes windows";
            player.Press(Key.Escape);
            player.Wait(0.5f);

            if (window is not { Node.IsActive: true })
                continue;

            var buttons = new List<Button>();
            window.Node.GetInChildren(buttons);

            if (buttons.Find(static button => button.Node.Name is "Close" or "Back to the Game" or "Continue") is { } close && player.FindPlace(close) is { } place)
                player.Click(place);
            else
                player.Click(new Vector2(stage.ScreenSize.X / 2, stage.ScreenSize.Y - 4));

            player.Wait(0.5f);
        }
    }

    private Action Choose(GameViewController game) => _random.Next(100) switch
    {
        < 38 => () => Click("clicks", Any(_things)),
        < 41 => () => LookCloser(Any(_things)),
        < 55 => Drag,
        < 58 => () => player.Click(AnyPoint()),
        < 62 => () => Press(SomeKeys[_random.Next(SomeKeys.Length)]),
        < 64 => Resize,
        < 66 => () => player.Scroll(_random.Next(-3, 4)),
        < 70 => () => Click("undoes with", game.HUDView?.UndoButton),
        < 75 => () => Click("focuses with", Any(_things.FindAll(static thing => thing.Node.GetInParents<SpiritView>()?.FocusToggleButton == thing))),
        < 77 => () => Click("opens", game.HUDView?.MenuButton),
        < 87 => () => Wait(_random.NextSingle() * 1.5f),
        _ => () => Answer(game),
    };

    private void Click(string verb, Component? thing)
    {
        if (thing == null || player.FindPlace(thing) is not { } place)
            return;

        LastMove = $"{verb} {thing.Node}";
        player.Click(place);
    }

    /// <summary>With the right button, which needs the thing to be uncovered.</summary>
    private void LookCloser(Component? thing)
    {
        if (thing == null)
            return;

        LastMove = $"looks closer at {thing.Node}";

        try
        {
            player.Click(thing, button: 1);
        }
        catch (InvalidOperationException)
        {
            // Something lies above it.
        }
    }

    private void Drag()
    {
        if (Any(_things.FindAll(static thing => thing is IBeginDrag or LocationView)) is not { } thing || player.FindPlace(thing) is not { } from)
            return;

        var target = Any(_things.FindAll(static thing => thing is LocationView or SpiritView));
        LastMove = $"drags {thing.Node} to {target?.Node}";
        player.Drag(from, (target == null ? null : player.FindPlace(target)) ?? AnyPoint());
    }

    private void Press(Key key)
    {
        LastMove = $"presses {key}";
        player.Press(key);
    }

    private void Resize()
    {
        var (width, height) = Sizes[_random.Next(Sizes.Length)];
        LastMove = $"resizes to {width} x {height}";
        stage.Resize(width, height);
    }

    private void Wait(float seconds)
    {
        LastMove = "waits";
        player.Wait(seconds);
    }

    /// <summary>What it has in mind for a question depends on the game, which is another one after each undo.</summary>
    private void Answer(GameViewController game)
    {
        if (!game.IsWaitingForPlayer || game.GameController is not { } rules)
            return;

        if (_answering.Rules != rules)
            _answering = (rules, new GreedyPlayer(rules, seed));

        if (_answering.Player!.Answer(game.FindActivations<Activation>()) is not { } answered)
            return;

        LastMove = $"answers {answered.Identifier}";

        if (game.IsAllowedToProceed(answered))
            game.IntentManager!.AddIntent(new GivenIntent(answered));
    }

    private Vector2 AnyPoint() => new Vector2(_random.NextSingle(), _random.NextSingle()) * stage.ScreenSize;

    private T? Any<T>(List<T> things)
        where T : class => things.Count == 0 ? null : things[_random.Next(things.Count)];
}
