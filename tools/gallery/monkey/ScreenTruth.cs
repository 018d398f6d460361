using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Compares what a game screen says with what it should say: with a screen that has just been built for the same rules.</summary>
public static class ScreenTruth
{
    /// <summary>Every text and picture below the node, as far as it is seen.</summary>
    public static string Describe(Node node)
    {
        var text = new StringBuilder();
        Describe(node, text, depth: 0);
        return text.ToString();
    }

    /// <summary>The same position on a screen that has seen nothing else. 'frame' lets it arrange itself without time passing.</summary>
    public static string DescribeAnew(GameViewController screen, Action frame)
    {
        var node = Node.Ui("Twin", screen.Node);
        node.Rect!.Fill();
        var twin = node.Add<GameViewController>(twin => twin.Enabled = false);
        GameScreenTemplate.Build(twin);
        twin.ConfigurePanels(screen.GameController!);

        if (screen.FocusSpiritView is { Node.IsActive: true, SpiritController: { } focused })
            twin.Start(twin.ToggleSpiritFocus(focused, animated: false, updateStatusEffects: false));

        twin.ShowAllStatusEffects(screen.GameController);

        // Follows from the files and not from the rules.
        twin.HUDView!.UndoButton!.Interactable = screen.HUDView!.UndoButton!.Interactable;
        twin.Offer([.. screen.FindActivations<Activation>()], allowProceed: true);
        twin.UpdateActivationDisplays();
        OpenTheSame(screen, twin);

        // What depends on the layout follows a frame later.
        frame();
        frame();
        string text = Describe(twin.Panels!);
        node.Destroy();
        return text;
    }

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
        foreach (var spirit in screen.GameController!.SpiritControllers)
            foreach (var (panel, copy) in screen.FindSpiritViews(spirit).Zip(twin.FindSpiritViews(spirit)))
                if (panel.Sheets is { } sheets && copy.Sheets is { } copies)
                    OpenTheSame(sheets, copies);

        foreach (var (deck, copy) in Decks(screen.HUDView!).Zip(Decks(twin.HUDView!)))
            if (deck.ButtonPanel is { IsActive: true })
                copy.HandleClick();
    }

    private static void OpenTheSame(SpiritSheets sheets, SpiritSheets copies)
    {
        int open = Array.FindIndex(sheets.Sheets, static sheet => sheet.IsShowing);

        if (open >= 0 && !copies.Sheets[open].IsShowing)
            copies.Toggle(copies.Sheets[open]);

        for (int i = 0; i < copies.Sheets.Length; i++)
            copies.Sheets[i].Show(i == open, animated: false);
    }

    private static IEnumerable<PowerDeckView> Decks(HUDView strip) => [strip.MinorPowerDeckView!, strip.MajorPowerDeckView!];

    private static string List(IEnumerable<string> lines) => string.Join(Environment.NewLine, lines.Order(StringComparer.Ordinal));

    private static void Describe(Node node, StringBuilder text, int depth)
    {
        // How far a window is scrolled follows from time and from the player.
        if (!node.IsActive || node.Get<CanvasGroup>() is { Alpha: 0 } || node.Name == "Scroll Bar")
            return;

        string shown = string.Concat(node.Get<Label>()?.Text, " ", node.Get<Image>() is { Enabled: true, Color.A: > 0 } image ? image.Sprite?.Name : null).Trim();

        if (shown.Length > 0)
            text.Append(' ', depth).Append(node.Name).Append(": ").AppendLine(shown);

        foreach (var child in node.Children)
            Describe(child, text, depth + 1);
    }
}
