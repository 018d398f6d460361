using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Compares what a game screen says with what it should say: with a screen that has just been built for the same rules.</summary>
public static partial class ScreenTruth
{
    /// <summary>A drawer that opens because somebody is asked takes longest.</summary>
    private const float SecondsToRest = 2.5f;

    private static string DescribeAnew(GameViewController screen, Action<float> wait, Func<GameViewController, string> describe)
    {
        var twin = ScreenTwin.Create(screen, wait);

        // Its questions open sheets first.
        wait(0.05f);
        OpenTheSame(screen, twin);
        wait(SecondsToRest);
        string text = describe(twin);
        twin.Remove();
        return text;
    }

    private static string Describe(GameViewController screen) => Describe(screen.Panels!) + DescribeIsland(screen.IslandView!);

    /// <summary>Every text and picture below the node, as far as it is seen.</summary>
    public static string Describe(Node node)
    {
        var text = new StringBuilder();
        Describe(node, text, depth: 0);
        return text.ToString();
    }

    /// <summary>What a screen should say, island included, and what this one says. It must be at rest.</summary>
    /// <param name="screen">Its twin has seen nothing of the game but the position of now.</param>
    /// <param name="wait">Lets seconds pass.</param>
    public static (string Expected, string Shown) Compare(GameViewController screen, Action<float> wait)
    {
        string expected = DescribeAnew(screen, wait, Describe);
        return (expected, Describe(screen));
    }

    /// <summary>The panels alone, as they should be.</summary>
    public static string DescribeAnew(GameViewController screen, Action<float> wait) => DescribeAnew(screen, wait, static twin => Describe(twin.Panels!));

    /// <summary>What the rules say stands where, and what stands there for the eye; equal when all is well.</summary>
    public static (string Expected, string Shown) ComparePieces(GameViewController screen)
    {
        var shown = new List<PieceView>();
        screen.IslandView!.Node.GetInChildren(shown);
        var expected = screen.GameController!.IslandController.LandControllers
            .SelectMany(land => land.AllPieceControllers.Where(PieceViewFactory.HasView).Select(piece => $"{land.Identifier} {piece.Identifier}"));
        return (List(expected), List(shown.Select(view => $"{view.FindLandView()?.Land.Identifier} {view.Piece.Identifier}")));
    }

    /// <summary>Which sheets lie open is up to the player, not to the rules.</summary>
    private static void OpenTheSame(GameViewController screen, GameViewController twin)
    {
        var panels = screen.GameController!.SpiritControllers.SelectMany(spirit => screen.FindSpiritViews(spirit).Zip(twin.FindSpiritViews(spirit)))
            .Select(static panel => (panel.First.Sheets, Copies: panel.Second.Sheets)).ToList();

        // Linked panels give way to one another, so that one round isn't enough.
        for (int round = 0; round < 2; round++)
            foreach (var (sheets, copies) in panels)
                if (sheets != null && copies != null)
                    OpenTheSame(sheets, copies);

        // Two linked sheets may lie open all the same, depending on which came first.
        foreach (var (sheets, copies) in panels)
            for (int i = 0; i < copies?.Sheets.Length; i++)
                copies.Sheets[i].Show(sheets!.Sheets[i].IsShowing, animated: false);

        // By its handle, so that the next hint doesn't open it again.
        while (screen.HintPanel!.IsClosedByPlayer && !twin.HintPanel!.IsClosedByPlayer)
            twin.HintPanel.ShowHideClicked();

        foreach (var (deck, copy) in Decks(screen.HUDView!).Zip(Decks(twin.HUDView!)))
            if (deck.ButtonPanel is { IsActive: true })
                Open(copy, deck.ConfirmActivationButtonParent is { Children.Count: > 0 });
    }

    private static void OpenTheSame(SpiritSheets sheets, SpiritSheets copies)
    {
        int open = Array.FindIndex(sheets.Sheets, static sheet => sheet.IsShowing);

        // What the player has turned to himself stays over the cards.
        if (open >= 0 && copies.Sheets[open].IsShowing)
            copies.Toggle(copies.Sheets[open]);

        if (open >= 0 && !copies.Sheets[open].IsShowing)
            copies.Toggle(copies.Sheets[open]);
    }

    /// <summary>A deck that was opened before its question came asks nothing.</summary>
    private static void Open(PowerDeckView deck, bool asks)
    {
        if (asks)
            deck.Clicked();
        else
            deck.HandleClick();
    }

    private static IEnumerable<PowerDeckView> Decks(HUDView strip) => [strip.MinorPowerDeckView!, strip.MajorPowerDeckView!];

    private static string List(IEnumerable<string> lines) => string.Join(Environment.NewLine, lines.Order(StringComparer.Ordinal));

    private static void Describe(Node node, StringBuilder text, int depth)
    {
        // How far a window is scrolled follows from time and from the player. Marks tell what has just happened.
        if (!node.IsActive || node.Get<CanvasGroup>() is { Alpha: 0 } || node.Name is "Scroll Bar" or "Step Glow" or "Mark" or "Rule Notice" or "Rule Light" or "Loss Light")
            return;

        string shown = string.Join(' ', DescribeParts(node));

        if (shown.Length > 0)
            text.Append(' ', depth).Append(node.Name).Append(": ").AppendLine(shown);

        foreach (var child in node.Children)
            Describe(child, text, depth + 1);
    }

    private static IEnumerable<string> DescribeParts(Node node)
    {
        // One that pulses has another colour in each frame.
        var pulse = node.Get<HighlightGraphic>();

        if (node.Get<Label>() is { Text.Length: > 0 } label)
            yield return label.Text + DescribeColor(label.Color);

        if (node.Get<Image>() is { Enabled: true, Color.A: > 0 } image)
            yield return (image.Sprite?.Name ?? "plain") + (pulse == null ? DescribeColor(image.Color) : " pulses");

        if (node.Get<Control>() is { CanBeUsed: false })
            yield return "(off)";

        if (node.Get<Canvas>() is { OverridesOrder: true } canvas)
            yield return $"(in front {canvas.Order})";

        if (node.Get<CanvasGroup>() is { Alpha: < 0.95f } group)
            yield return $"(alpha {group.Alpha:0.0})";

        foreach (var tooltip in node.Children.Select(static child => child.Get<TextTooltip>()).OfType<TextTooltip>())
            yield return $"(says {tooltip.Describe()})";
    }

    private static string DescribeColor(Color color) => color == Color.White ? "" : $" {color.R:0.0}/{color.G:0.0}/{color.B:0.0}/{color.A:0.0}";
}
