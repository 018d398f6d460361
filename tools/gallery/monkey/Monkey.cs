/*
 * Plays the game at random through a TestPlayer to stir up unexpected states. Each Move gathers
 * the live things that react to a pointer, picks one kind of action by chance and performs it,
 * then lets a few frames pass. Inside a game some moves go to Answer, where a GreedyPlayer picks a
 * sensible reply; the rest go to Choose, which mostly falls through to ChooseAnywhere. All chance
 * comes from one generator made from the seed, so adding or reordering a draw changes the whole
 * run that a seed stands for. CloseWindows clears whatever has been left open.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// Clicks, drags, resizes, changes the focus, opens menus and undoes without minding what is going on.
/// Now and then it answers a question properly, so that the game gets on; some monkeys do so most of the time.
/// </summary>
internal sealed class Monkey(Stage.Stage stage, TestPlayer player, int seed)
{
    /// <summary>
    /// Bounds the loop, so a window that refuses to close cannot hold it forever.
    /// </summary>
    private const int AttemptsToClose = 12;
    /// <summary>
    /// Draws are made from 0 to 99, so the thresholds read as percentages: a usual monkey answers
    /// on 13 of 100 moves in a game, a sensible one on 65.
    /// </summary>
    private const int Every = 100, UsualSense = 13, MostSense = 65;

    private static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1920, 1080), (1024, 768), (2560, 1080)];
    private static readonly Key[] SomeKeys = [Key.Escape, Key.Space, Key.Enter, Key.Left, Key.Right, Key.Up, Key.Down, Key.Plus, Key.Minus, Key.Tab];

    private readonly Random _random = new(seed);
    /// <summary>
    /// Seeds 2, 5, 8 and so on give the sensible monkeys, one in three of consecutive seeds from 0
    /// up.
    /// </summary>
    private readonly int _sense = seed % 3 == 2 ? MostSense : UsualSense;
    /// <summary>
    /// Filled anew by each Move and read by the actions of that move. During a disturbed drag it
    /// still holds what was found before the drag began.
    /// </summary>
    private readonly List<Component> _things = [];
    private (GameController? Rules, GamePlayer? Player) _answering;

    /// <summary>
    /// Counts calls of Move, including those in which nothing could be done.
    /// </summary>
    public int Moves { get; private set; }
    /// <summary>
    /// Written before the input is sent, so if that input throws, the text already names it. Blind
    /// clicks and scrolling leave the earlier text, and so does a click or drag that finds no
    /// target.
    /// </summary>
    public string LastMove { get; private set; } = "nothing";

    /// <param name="game">None on the screens around it.</param>
    public void Move(GameViewController? game)
    {
        Moves++;
        _things.Clear();

        foreach (var root in (FindUppermostScene()?.Roots ?? []).ToList())
            root.GetInChildren(_things);

        // LocationView is kept besides the pointer interfaces because Drag uses it both as a start
        // and as a target.
        _things.RemoveAll(static thing => !thing.IsLive || thing is not (IPointerClick or IBeginDrag or IWorldPointer or LocationView));
        (game == null ? ChooseAnywhere() : _random.Next(Every) < _sense ? () => Answer(game) : Choose(game))();

        // Waits 0 to 4 frames, so that some moves follow each other with no frame between them.
        for (int frames = _random.Next(5); frames > 0; frames--)
            player.Wait(1 / 60f);
    }

    /// <summary>Like somebody who wants to get on: the back key, and otherwise whatever can be clicked in the uppermost window.</summary>
    public void CloseWindows()
    {
        // The game screen is looked up again in each round, since the key or click before may have
        // replaced or left it.
        for (int i = 0; i < AttemptsToClose && GameScreen.Find() is { } game; i++)
        {
            var window = game.BlockingPanels.LastOrDefault(static panel => panel.IsOpen);

            // Done only when no blocking panel is open and no second scene lies on top.
            if (window == null && Scenes.Count == 1)
                return;

            LastMove = "closes windows";
            player.Press(Key.Escape);
            player.Wait(0.5f);

            // Also goes on to the next round when there was no panel, only a scene above; the back
            // key is then all that is tried.
            if (window is not { Node.IsActive: true })
                continue;

            var buttons = new List<Button>();
            window.Node.GetInChildren(buttons);

            // Without such a button, or when it has no place to click, the click goes to the
            // middle of the width, 4 short of the full height: (640, 716) at 1280 x 720.
            if (buttons.Find(static button => button.Node.Name is "Close" or "Back to the Game" or "Continue") is { } close && player.FindPlace(close) is { } place)
                player.Click(place);
            else
                player.Click(new Vector2(stage.ScreenSize.X / 2, stage.ScreenSize.Y - 4));

            player.Wait(0.5f);
        }
    }

    /// <summary>Options and the like lie over the screen that they belong to.</summary>
    private static Scene? FindUppermostScene() =>
        MenuController.Instance is { } menu && menu.PresentedModalViewControllerStack.TryPeek(out string? above) && Scenes.Find(above) is { } scene ? scene : Scenes.Active;

    /// <summary>
    /// The bounds add up, so each share is the difference to the one before: 5 undo, 6 focus, 3
    /// menu, 12 wait, and the remaining 74 draw again in ChooseAnywhere. A new case must shift the
    /// bounds after it.
    /// </summary>
    private Action Choose(GameViewController game) => _random.Next(Every) switch
    {
        < 5 => () => Click("undoes with", game.HUDView?.UndoButton),
        < 11 => () => Click("focuses with", Any(_things.FindAll(static thing => thing.Node.GetInParents<SpiritView>()?.FocusToggleButton == thing))),
        < 14 => () => Click("opens", game.HUDView?.MenuButton),
        < 26 => () => Wait(_random.NextSingle() * 1.5f),
        _ => ChooseAnywhere(),
    };

    /// <summary>
    /// Of 100 draws 55 click, 5 look closer, 20 drag, 5 click blindly, 6 press a key, 3 resize, 3
    /// scroll by -3 to 3 and 3 wait for up to 3 seconds.
    /// </summary>
    private Action ChooseAnywhere() => _random.Next(Every) switch
    {
        < 55 => () => Click("clicks", Any(_things)),
        < 60 => () => LookCloser(Any(_things)),
        < 80 => Drag,
        < 85 => () => player.Click(AnyPoint()),
        < 91 => () => Press(SomeKeys[_random.Next(SomeKeys.Length)]),
        < 94 => Resize,
        < 97 => () => player.Scroll(_random.Next(-3, 4)),
        _ => () => Wait(_random.NextSingle() * 3),
    };

    /// <summary>
    /// Does nothing without a thing or a visible place for it, so callers may pass a button that is
    /// missing.
    /// </summary>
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

        // The target may be missing, or be the thing itself, as a LocationView is in both lists.
        // Without a place for it the drag ends at a random point, and one drag in four is
        // disturbed on the way.
        var target = Any(_things.FindAll(static thing => thing is LocationView or SpiritView));
        LastMove = $"drags {thing.Node} to {target?.Node}";
        player.Drag(from, (target == null ? null : player.FindPlace(target)) ?? AnyPoint(), _random.Next(4) == 0 ? Disturb : null);
    }

    /// <summary>While something hangs on the pointer.</summary>
    private void Disturb() => ((Action)(_random.Next(4) switch
    {
        0 => () => player.Press(SomeKeys[_random.Next(SomeKeys.Length)]),
        1 => Resize,
        2 => () => LookCloser(Any(_things)),
        _ => () => player.Wait(_random.NextSingle() * 3),
    }))();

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

        // Compared by reference: the same rules keep their GreedyPlayer and whatever it has
        // planned, while new rules get a fresh one with the same seed.
        if (_answering.Rules != rules)
            _answering = (rules, new GreedyPlayer(rules, seed));

        if (_answering.Player!.Answer(game.FindActivations<Activation>()) is not { } answered)
            return;

        LastMove = $"answers {answered.Identifier}";

        // The reply goes in as an intent and not through the pointer, so the screen is asked first
        // whether it may proceed.
        if (game.IsAllowedToProceed(answered))
            game.IntentManager!.AddIntent(new GivenIntent(answered));
    }

    private Vector2 AnyPoint() => new Vector2(_random.NextSingle(), _random.NextSingle()) * stage.ScreenSize;

    /// <summary>
    /// Null for an empty list, which callers take as nothing to do or no target; no random number
    /// is drawn then.
    /// </summary>
    private T? Any<T>(List<T> things)
        where T : class => things.Count == 0 ? null : things[_random.Next(things.Count)];
}
