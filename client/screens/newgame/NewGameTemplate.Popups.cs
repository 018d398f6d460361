/*
 * Builds what opens above the new-game screen: the easier rules, the question before leaving, the
 * story and the enlarged card. Each method creates its nodes below the canvas, connects their
 * events with the view and stores there what the view needs later. The view must already have its
 * navigation bar and the label of the button for easier rules, because both are used while
 * building. The start button of the screen is read when an enlarged card changes, not before.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What lies above the screen for a while.
public static partial class NewGameTemplate
{
    /// <summary>
    /// The rows of the easier rules start at 100 and take 108 each, so the third begins at 316. The
    /// window has a fixed height and doesn't grow with the list.
    /// </summary>
    private const float PopupWidth = 980, PopupHeight = 640, OptionHeight = 108;
    private const float PictureInset = 8;

    private static void AddReducedDifficulty(Node canvas, NewGameViewController view)
    {
        var popup = Popup.Create(canvas, "Reduced Difficulty Options", PopupWidth, PopupHeight);

        for (int i = 0; i < EasierRules.All.Count; i++)
            AddEasierRule(popup.Window, EasierRules.All[i], 100 + i * OptionHeight).Changed += view.UpdateReducedDifficulty;

        popup.AddCloseButton("Done", 0, 200);
        // The button is the parent of the label, so the label must already stand in it.
        view.ReducedDifficultyButtonLabel.Node.Parent!.Get<Button>()!.OnClick(view, () => popup.Root.SetActive(true));
    }

    private static NewGameToggle AddEasierRule(Node window, (string Key, PracticeModeType Mode, string Title, string Effect) rule, float top)
    {
        // Ten less than the distance between rows, which leaves a gap. The texts start at 100 to
        // keep clear of the switch on the left.
        var row = window.Box(rule.Title, 44, top, PopupWidth - 88, OptionHeight - 10);
        row.Line(rule.Title, 100, 8, 700, 34, 22, Weight.SemiBold, Palette.Bone, align: 0);
        var text = row.Label("Description", 100, 44, PopupWidth - 200, 50, Palette.SmallestRules, Weight.Regular, Palette.Mist);
        var toggle = row.Switch(0, 16);
        toggle.Node.Add<PointerSFX>();
        // The rule without the blight card is the one that is on for beginners by default; the key
        // is also where the choice is stored.
        return row.Add<NewGameToggle>(t =>
        {
            t.Toggle = toggle;
            t.DescriptionLabel = text;

            // Whoever reads it before he has chosen wants to know what he gets.
            (t.EnabledText, t.DisabledText) = ("Now " + rule.Effect, "If on, " + rule.Effect);
            (t.PreferenceKey, t.BeginnerDefaultIsOn) = (rule.Key, rule.Key == GameConstants.NoBlightCardKey);
        });
    }

    private static void AddLeaving(Node canvas, NewGameViewController view)
    {
        var popup = Popup.Create(canvas, "Leave this island?", 600, 250);
        popup.AddText("You will have to set it up again.", 92, 40);
        // Staying is the main button, so that the emphasis isn't on the answer that loses the
        // setup.
        popup.AddCloseButton("Stay", 0, 170, isMain: true);
        popup.AddButton("Leave", 1, 170).OnClick(view, MenuController.GoBack, PointerDownEffect.ClickBack);
        view.LeavingPopup = popup.Root;
        // The back key leads to the view's question instead of leaving at once.
        view.NavigationBar!.BackButton!.Node.Get<BackButton>()!.KeyPressed = view.AskBeforeLeaving;
    }

    private static void AddStory(Node canvas, NewGameViewController view)
    {
        const float width = 1280, height = 860, edge = 44;
        var popup = Popup.Create(canvas, "", width, height);
        // The popup has no title, so its root is named by hand.
        popup.Root.Name = "Story";
        var window = popup.Window;
        // Empty until the first page opens: Begin sets the picture through SetPanelImage.
        var picture = window.Image("Picture", (Sprite?)null, edge, edge, NewGameStoryPictures.PanelSize.X, NewGameStoryPictures.PanelSize.Y);
        var paper = window.Box("Paper", edge, 274, width - 2 * edge, 108);
        paper.Show(Assets.Sprite(UiPictures.PaperForm));
        var sentence = paper.Label("Sentence", 32, 8, width - 2 * edge - 64, 92, 23, Weight.Medium, Palette.PaperInk);
        (sentence.Alignment, sentence.MinimumSize) = (new(0, 0.5f), Palette.Rules);
        // The inner width is 1280 - 88 = 1192, the width of the panel picture, and exactly fits
        // four buttons of 280 with three gaps of 24.
        var buttons = window.Box("Buttons", edge, 408, width - 2 * edge, 330);
        buttons.Add<RowLayout>(row => row.Spacing = 24);
        // On the root of the popup, so that the panel shows and hides the whole popup when it
        // switches its own node.
        view.StoryPanel = popup.Root.Add<NewGameStoryPanel>(story =>
        {
            story.ButtonParent = buttons;
            story.ButtonPrefab = new("Story Button", BuildStoryButton);
            story.DescriptionLabel = sentence;
            (story.PanelImage, story.SpriteAtlas) = (picture, Assets.Atlas(NewGameStoryPictures.Atlas));
            // On the canvas and not in the popup: Finish hides the popup and starts the guard
            // afterwards.
            story.Guard = canvas.Add<DoubleClickGuard>();
        });
        // Closing by this button counts as breaking off: if the number of players is known, the
        // island is set up from the answers so far.
        popup.AddCloseButton("Set It Up Myself", 0, 240).Node.Get<HideOnClick>()!.OnObjectHidden += _ => view.StoryPanel.BreakOff();
    }

    private static NewGameStoryButton BuildStoryButton(Node root)
    {
        var size = NewGameStoryPictures.ButtonSize;
        // As high as the row of buttons. The picture ends at 202, the text runs from 218 to 284
        // and the meaning from 288 to 318.
        root.Rect!.SizeDelta = new(size.X, 330);
        var view = root.Add<NewGameStoryButton>();
        // Clicked passes the view to the callback that AddButton sets through Configure; until
        // then a click does nothing.
        view.Button = root.MakeButton().OnClick(view, view.Clicked);
        view.Image = root.Image("Picture", (Sprite?)null, PictureInset, PictureInset, size.X - 2 * PictureInset, size.Y - 2 * PictureInset);
        view.ButtonLabel = root.Label("Text", 12, size.Y + 8, size.X - 24, 66, Palette.ButtonText, Weight.SemiBold);
        view.InfoLabel = root.Label("Meaning", 12, size.Y + 78, size.X - 24, 30, Palette.SmallestRules, Weight.Regular, Palette.Mist);
        view.ButtonLabel.Alignment = view.InfoLabel.Alignment = new(0.5f);
        return view;
    }

    private static void AddFullCard(Node canvas, NewGameViewController view)
    {
        view.FullCardPanel = FullCardTemplate.Create(canvas, null);
        // The flip button already stands in the row below the card; the new buttons join it there.
        var buttons = view.FullCardPanel.FlipButton!.Node.Parent!;
        var progression = AddProgressionSwitch(buttons);
        progression.Changed += view.UpdateProgressionIndicators;
        var choose = buttons.Button("Choose Spirit", 0, 0, 200, 54, isMain: true).OnClick(view, view.ChooseEnlargedSpirit);
        // Hidden until the watcher reports an enlarged spirit that can be chosen.
        choose.Node.SetActive(false);

        view.StartButtonAbove = AddStartButton(view.FullCardPanel.Node.AddFrame("Start"), view);
        var levelHint = buttons.Line("Click the level you dare to face.", 0, 0, 350, 54, Palette.Rules, Weight.Medium, Palette.Bone).Node;
        levelHint.SetActive(false);
        // Moved to the front after the switch was, so the hint comes before it in the row.
        levelHint.ToFirst();

        view.EnlargedView = view.FullCardPanel.Node.Add<EnlargedViewWatcher>();
        // Runs on each change of the enlarged view and sets all parts anew, so nothing is left
        // over from the card before.
        view.EnlargedView.Changed += () =>
        {
            view.FullCardShown();
            progression.Show(view.EnlargedView.Spirit);
            // False without an adversary as well as for one that shows no levels to click.
            levelHint.SetActive(view.EnlargedView.Adversary is { LevelViews.Length: > 0 });

            // Choosing and starting exclude each other: while the spirit can still be chosen, both
            // start buttons are hidden.
            choose.Node.SetActive(view.CanChooseEnlargedSpirit);

            // It would begin without this spirit.
            foreach (var start in (Button[])[view.StartButton, view.StartButtonAbove])
                start.Node.SetActive(!view.CanChooseEnlargedSpirit);
        };
    }

    /// <summary>Beside the buttons below an enlarged spirit. A click on the words counts, too.</summary>
    private static PowerProgressionSwitch AddProgressionSwitch(Node buttons)
    {
        var row = Node.Ui("Progression", buttons);
        row.Rect!.SizeDelta = new(392, 54);
        // The row itself catches the pointer and carries the toggle, which is why a click beside
        // the picture of the switch works.
        row.Show(Assets.Sprite("frames/panel-ink")).CatchesPointer = true;
        row.Line("Power cards in a fixed order", 100, 0, 280, 54, Palette.SmallestRules + 1, Weight.SemiBold, Palette.Bone, align: 0);
        // The switch ends at 86 and the words run from 100 to 380 in the row of 392.
        var face = row.Image("Switch", "frames/toggle-off", 14, 7, 72, 40);
        row.Add<PointerSFX>();
        var progression = row.Add<PowerProgressionSwitch>();
        progression.PowerProgressionToggle = row.Add<Toggle>(t =>
        {
            t.Face = face;
            t.Normal = face.Sprite;
            t.Active = Assets.Sprite("frames/toggle-on");
        });
        progression.PowerProgressionToggle.Changed += _ => progression.PowerProgressionChanged();
        // Stays hidden until the handler in AddFullCard calls Show with the enlarged spirit.
        row.SetActive(false);
        row.ToFirst();
        return progression;
    }
}
