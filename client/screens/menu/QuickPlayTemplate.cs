/*
 * Builds the popup for quick play and wires it to the QuickPlayMenu on its root. The three panels
 * lie on the same spot and start hidden; the menu opens one at a time. The first choice in each
 * row is the main button and leaves the decision to the game. Its label goes to the menu, which
 * writes the possible range there in Show.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the window of quick play.</summary>
internal static class QuickPlayTemplate
{
    private const float Width = 860, Height = 380;
    private const float Left = 44, Top = 92;
    /// <summary>
    /// Six choices take 6 * 116 + 5 * 15 = 771 of the 772 between the margins, so a seventh or a
    /// wider gap needs a wider window.
    /// </summary>
    private const float ButtonWidth = 116, ButtonHeight = 92, Gap = 15;

    private const float NumberSize = 32, WordSize = 20;

    /// <summary>
    /// Each Min has to be a case of FindMaxDifficulty, which supplies the upper end: 4 gives "4-5".
    /// Another number would get Any as its maximum.
    /// </summary>
    private static readonly (string Name, int Min)[] Difficulties =
        [("", QuickPlayMenu.Any), ("Easy", 0), ("Medium", 4), ("Hard", 6), ("Very Hard", 8), ("Brutal", 11)];

    /// <summary>
    /// Any comes first, then the numbers without a gap from 1, because Show hides buttons by index:
    /// with two spirits ready, only the buttons at 0 and 1 stay, for one and two.
    /// </summary>
    private static readonly int[] Players = [QuickPlayMenu.Any, 1, 2, 3, 4];

    public static QuickPlayMenu Create(Node canvas)
    {
        var popup = Popup.Create(canvas, "Quick Play", Width, Height);
        var menu = popup.Root.Add<QuickPlayMenu>();
        menu.HideOnClick = popup.AddCloseButton("Cancel", 0, 170).Node.Get<HideOnClick>()!;

        menu.PlayersPanel = AddQuestion(popup, "How many spirits will defend the island?");
        // ToList matters here: the result is read twice, and a lazy query would build buttons
        // again on the second pass.
        var players = Players.Select((number, i) => AddChoice(menu.PlayersPanel, i, $"{number}", number == 1 ? "spirit" : "spirits", menu, () => menu.PlayersClicked(number))).ToList();
        (menu.PlayersButtons, menu.DefaultPlayersLabel) = ([.. players.Skip(1).Select(choice => choice.Button)], players[0].Label);

        menu.DifficultyPanel = AddQuestion(popup, "How hard should it be? The numbers are the difficulty of a new game.");
        var levels = Difficulties.Select((level, i) => AddChoice(menu.DifficultyPanel, i, level.Name, $"{level.Min}-{QuickPlayMenu.FindMaxDifficulty(level.Min)}", menu, () => menu.DifficultyClicked(level.Min))).ToList();
        (menu.DifficultyButtons, menu.DefaultDifficultyLabel) = ([.. levels.Select(choice => choice.Button)], levels[0].Label);

        menu.WaitingPanel = AddQuestion(popup, "Spirits, boards and Invaders are gathering…");
        return menu;
    }

    private static Node AddQuestion(Popup popup, string text)
    {
        var panel = popup.Window.Box(text, Left, Top, Width - 2 * Left, 180);
        panel.Line(text, 0, 0, Width - 2 * Left, 32, 21, Weight.Regular, Palette.Bone, align: 0);
        panel.Add<DoubleClickGuard>();
        panel.SetActive(false);
        return panel;
    }

    private static (Button Button, Label Label) AddChoice(Node panel, int place, string text, string unit, Component menu, Action call)
    {
        var node = panel.Box(text, place * (ButtonWidth + Gap), 52, ButtonWidth, ButtonHeight);
        var button = node.MakeButton(isMain: place == 0).OnClick(menu, call, PointerDownEffect.ClickStart);
        var color = place == 0 ? Palette.OnEmber : Palette.Bone;
        string second = place == 0 ? "surprise me" : unit;
        // Names of more than one letter are set smaller, so "3" gets 32 and "Easy" 20. The first
        // place keeps the large size for its range.
        var label = node.Line(text, 6, 10, ButtonWidth - 12, 46, place > 0 && text.Length > 1 ? WordSize : NumberSize, Weight.SemiBold, color);
        node.Line(second, 6, 54, ButtonWidth - 12, 24, 16, Weight.Medium, color);
        return (button, label);
    }
}
