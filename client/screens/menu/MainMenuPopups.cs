/*
 * Builds the popups of the main menu on its canvas: the welcome with its question about
 * experience, the question before a game is abandoned, and the one before quitting. Add is the
 * entry point; it stores each root, panel and label in the MainMenuViewController, which also
 * receives the clicks. The welcome has two panels that cover the same window, one for choosing a
 * level and one with the buttons to go on.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the questions of the main menu.</summary>
internal static class MainMenuPopups
{
    /// <summary>
    /// The order matters: the index of an entry is what ExperienceLevelClicked receives.
    /// </summary>
    private static readonly (string Name, string Text)[] Levels =
    [
        ("Beginner", "I'm new to games like this"),
        ("Intermediate", "I've played a few"),
        ("Expert", "Bring on the Invaders"),
    ];

    public static void Add(MainMenuViewController menu, Node canvas)
    {
        AddIntro(menu, canvas);
        menu.AbandonPopup = AbandonPopup.Create(canvas, menu.AbandonContinuePressed);
        var quit = Popup.Create(canvas, "Leave the island?", 560, 250);
        quit.AddText("A game in progress is saved.", 92, 40);
        quit.AddCloseButton("Stay", 1, 170);
        quit.AddButton("Quit", 0, 200, isMain: true).OnClick(menu, menu.QuitClicked, PointerDownEffect.ClickHeavy);
        menu.QuitConfirmPopup = quit.Root;
    }

    private static void AddIntro(MainMenuViewController menu, Node canvas)
    {
        const float width = 780, height = 430;
        var popup = Popup.Create(canvas, "Welcome to Emberveil", width, height);
        menu.IntroPanel = popup.Root;
        var panel = menu.IntroLevelPanel = popup.Window.Cover("Level");
        panel.Line("How experienced are you? You can change this in the options.", 44, 84, 690, 30, 21, Weight.Regular, Palette.Bone, align: 0);

        for (int i = 0; i < Levels.Length; i++)
        {
            // Each row needs its own copy, because the lambda would otherwise share the loop
            // variable and pass 3 for all rows.
            int index = i;
            // Rows start 84 apart and are 70 high, so there are gaps of 14: tops at 138, 222 and
            // 306. The last one ends at 376 of 430; a fourth would not fit.
            var row = panel.Box(Levels[i].Name, 44, 138 + i * 84, width - 88, 70);
            row.MakeButton().OnClick(menu, () => menu.ExperienceLevelClicked(index));
            row.Line(Levels[i].Name, 28, 0, 200, 70, 23, Weight.SemiBold, Palette.Bone, align: 0);
            row.Line(Levels[i].Text, 230, 0, 430, 70, 19, Weight.Regular, Palette.Mist, align: 0);
        }

        AddProceed(menu, popup);
    }

    private static void AddProceed(MainMenuViewController menu, Popup popup)
    {
        menu.IntroProceedPanel = popup.Window.Cover("Proceed");
        menu.IntroProceedPanel.Add<DoubleClickGuard>();
        const float top = 96, below = 40;
        var column = menu.IntroProceedPanel.Box("Column", 44, top, 692, 0);
        // With the pivot in the upper left corner the column keeps its top when its height, given
        // as 0, follows from its children.
        column.Rect!.Pivot = new(0, 1);
        column.Rect.Place(44, top, 692, 0);
        column.Add<ColumnLayout>(c => (c.Spacing, c.ChildAlignment, c.FitsChildren) = (24, new(0.5f, 1), true));
        // The window has to follow the column, whose texts vary in length. The rest is 96 above
        // and 40 below, 136 in all.
        menu.IntroProceedPanel.Add<FitAround>(fit => (fit.Window, fit.Content, fit.Rest) = (popup.Window.Rect!, column.Rect, top + below));
        var first = AddInstructions(column);
        var main = column.Button("Play Tutorial", 0, 0, 320, 72, isMain: true, size: Palette.MainButtonText).OnClick(menu, menu.PlayTutorialClicked, PointerDownEffect.ClickStart);
        menu.IntroProceedLabel = main.GetLabel();
        var second = AddInstructions(column);
        // Same order as the pair from IntroTexts.Find: the text above the tutorial button, then
        // the one above the others.
        menu.IntroInstructionsLabels = [first, second];
        menu.IntroProceedButtonContainer = column.Box("Others", 0, 0, 692, 60);
        menu.IntroProceedButtonContainer.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (18, new(0.5f, 0.5f)));
        // Playing on just hides the welcome; the menu lies behind it.
        menu.IntroPlayLabel = menu.IntroProceedButtonContainer.Button("Play", 0, 0, 240, 60).OnClick(menu, () => menu.IntroPanel.SetActive(false), PointerDownEffect.ClickStart).GetLabel();
        menu.IntroProceedButtonContainer.Button("How to Play", 0, 0, 240, 60).OnClick(menu, menu.HelpClicked);
    }

    private static Label AddInstructions(Node column)
    {
        var label = column.Label("Instructions", 0, 0, 692, 84, 22);
        label.Alignment = new(0.5f);
        return label;
    }
}
