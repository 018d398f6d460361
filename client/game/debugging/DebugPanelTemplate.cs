/*
 * Builds the cheat column as a child of the menu and binds its buttons to a DebugPanel on the same
 * root. The panel reads the one text field for both lands and endings, so the field must be
 * assigned before a button is used. The buttons lie below the panel's node, where EnableButtons
 * finds them and locks them while a cheat runs.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A column of cheats at the left edge of the menu.</summary>
internal static class DebugPanelTemplate
{
    private const float Width = 300, Height = 44, Edge = 20, Gap = 8;

    /// <summary>
    /// AddIslandPiece parses these as IslandPieceType with exact case, so a name that is no member
    /// would throw on the click.
    /// </summary>
    private static readonly string[] Pieces = ["Zezir", "Explorer", "Town", "City"];

    public static DebugPanel Create(Node menu, GameViewController screen)
    {
        var root = Node.Ui("Cheats", menu);
        root.Rect!.Pin(new(0, 0.5f));
        root.Rect.AnchoredPosition = new(Edge, 0);
        root.Show(Assets.Sprite("frames/panel-deep")).CatchesPointer = true;
        root.Add<ColumnLayout>(column =>
        {
            column.FitsChildren = true;
            column.Padding = new(Edge);
            column.Spacing = Gap;
        });

        // Beside the buttons a click would close the menu.
        root.Add<Button>();
        var panel = root.Add<DebugPanel>(panel => panel.GameViewController = screen);

        root.Caption("Land or ending", 0, 0, Width);
        panel.DebugInput = root.Field(0, 0, Width, Height);

        // Each round has its own variable, so each button keeps its own piece.
        foreach (string piece in Pieces)
            Add("Add " + piece, () => panel.AddIslandPiece(piece));

        Add("Add Blight", panel.AddBlight);
        Add("1 Fear", () => panel.GenerateFear(1));
        Add("10 Fear", () => panel.GenerateFear(10));
        Add("All Elements", panel.GainElements);
        Add("Win", panel.Win);
        Add("Lose", panel.Lose);
        Add("Adjacent Lands", panel.ShowAdjacency);
        Add("Count Statistics", panel.IncrementStats);
        return panel;

        void Add(string text, Action click) => root.Button(text, 0, 0, Width, Height, size: 18).Bindings.Add((panel, click));
    }
}
