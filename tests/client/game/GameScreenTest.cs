using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Views;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The real game screen with a real game, without a window.</summary>
public abstract class GameScreenTest : ViewTest
{
    protected GameViewController Screen { get; private set; } = null!;
    protected ScreenReader Reader { get; private set; } = null!;
    protected GameController Rules => Screen.GameController!;

    protected void Play(int seed, string[] boards, string[] spirits, BoardStyle style = BoardStyle.Textured3D) =>
        Show(PlayableContent.CreateGame(seed, boards, spirits), style);

    /// <summary>Returns when the game asks its first question.</summary>
    protected void Show(Game game, BoardStyle style = BoardStyle.Textured3D)
    {
        DebugHelper.Use(new() { BoardStyle = style });
        GameScreenTemplate.Register();
        Scenes.Load(GameScreenTemplate.Scene);
        Frame();
        Screen = Player.Find<GameViewController>();

        // Nobody has to click away what is to be read. Tests that read take him away.
        Reader = Screen.Node.Add<ScreenReader>(reader => reader.GameViewController = Screen);
        Screen.Start(Screen.DisplayGame(game, continuingGame: false));
        WaitForQuestion();
    }

    protected void WaitForQuestion() => Player.Until(() => Screen.IsWaitingForPlayer, seconds: 60);

    /// <summary>Lets somebody answer question after question, until the screen waits with the condition fulfilled or the game is over.</summary>
    protected void LetPlay(Func<GameController, GamePlayer> createPlayer, Func<bool>? until = null)
    {
        var player = Screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer, player.Enabled) = (Screen, createPlayer, false));

        while (!Rules.IsGameOver && until?.Invoke() != true)
        {
            player.Enabled = true;
            Player.Until(() => !Screen.IsWaitingForPlayer, seconds: 1);
            player.Enabled = false;
            Player.Until(() => Screen.IsWaitingForPlayer || Rules.IsGameOver, seconds: 60);
        }

        Screen.Node.Remove(player);
    }

    /// <summary>The prompt of this kind that is open now.</summary>
    protected T Prompt<T>()
        where T : Activation => Screen.FindActivations<T>().First();

    protected List<T> FindAll<T>(Node? below = null)
        where T : class
    {
        var found = new List<T>();

        foreach (var root in below == null ? Scenes.Active!.Roots : [below])
            root.GetInChildren(found);

        return found;
    }

    /// <summary>Every text and picture below the node, as far as it is seen.</summary>
    protected static string Describe(Node node)
    {
        var text = new StringBuilder();
        Describe(node, text, depth: 0);
        return text.ToString();
    }

    /// <summary>The same position on a screen that has just been built: whatever differs, the real one has missed.</summary>
    protected string DescribeAnew()
    {
        var node = Node.Ui("Twin", Screen.Node);
        node.Rect!.Fill();
        var twin = node.Add<GameViewController>(screen => screen.Enabled = false);
        GameScreenTemplate.Build(twin);
        twin.ConfigurePanels(Rules);

        if (Screen.FocusSpiritView is { Node.IsActive: true, SpiritController: { } focused })
            twin.Start(twin.ToggleSpiritFocus(focused, animated: false, updateStatusEffects: false));

        twin.ShowAllStatusEffects(Rules);

        // Follows from the files and not from the rules.
        twin.HUDView!.UndoButton!.Interactable = Screen.HUDView!.UndoButton!.Interactable;
        twin.Offer([.. Screen.FindActivations<Activation>()], allowProceed: true);
        Frame(0);
        string text = Describe(twin.Panels!);
        node.Destroy();
        return text;
    }

    private static void Describe(Node node, StringBuilder text, int depth)
    {
        if (!node.IsActive || node.Get<CanvasGroup>() is { Alpha: 0 })
            return;

        string shown = string.Concat(node.Get<Label>()?.Text, " ", node.Get<Image>() is { Enabled: true, Color.A: > 0 } image ? image.Sprite?.Name : null).Trim();

        if (shown.Length > 0)
            text.Append(' ', depth).Append(node.Name).Append(": ").AppendLine(shown);

        foreach (var child in node.Children)
            Describe(child, text, depth + 1);
    }
}
