/*
 * Builds the end-of-game screen and fills the fields of EndGameViewController with its parts.
 * Build puts the backdrop on a canvas of its own, then adds a result panel for victory and one for
 * defeat, and on a lower frame the score, the details and the buttons. The order counts:
 * AddDetails needs the spirit rows of both results, and AddStatistics needs the button that
 * AddButtons makes. CreateSpiritTemplate is called later, by EndGamePanel, once the number of
 * spirits is known.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the end-of-game screen: a word, the island, those who played, and what now.</summary>
internal static class EndGameTemplate
{
    /// <summary>
    /// The spirits and the details share RowTop, as ToggleDetails shows one in place of the other.
    /// The row ends at 700 + 208 = 908, which leaves 32 above the buttons.
    /// </summary>
    private const float RowTop = 700, RowHeight = 208, RowWidth = 1740;
    private const float ButtonTop = 940;

    /// <summary>Below the island, which lies below everything that can be clicked.</summary>
    private const int GroundOrder = -20;

    public static void Build(Scene scene)
    {
        var ground = scene.Add("Ground");
        ground.Add<Canvas>(c => c.Order = GroundOrder);
        var screen = scene.AddScreen<EndGameViewController>();
        screen.Background = ground.AddBackground(ScreenPictures.Dawn);
        screen.Rays = ground.Cover("Rays").Add<Rays>().Node;
        // The motes hang under the rays, so switching off screen.Rays takes them along.
        screen.Rays.Cover("Motes").Add<Drift>(d =>
        {
            d.Sprite = Assets.Sprite("menu/mote");
            d.Count = 60;
            d.Speed = new(1, 9);
            d.Color = Color.Hex("FFF1C8");
        });
        var canvas = screen.Node;
        AddShade(canvas);
        // The second value follows the panels: 1080 - 700 + 16 = 396, measured from the bottom of
        // a frame 1080 high. Moving RowTop therefore moves the limit of the island, too.
        screen.Room = new(206, 1080 - RowTop + 16);
        // Build gets the scene but not the outcome, so both results are made, and the controller
        // holds one field for each.
        screen.WinPanel = AddResult(canvas, isVictory: true);
        screen.LosePanel = AddResult(canvas, isVictory: false);
        var frame = AddFrame(canvas, isTop: false);
        AddScore(frame, screen);
        AddDetails(frame, screen);
        AddButtons(frame, screen);
        AddSharing(canvas, frame, screen);
        AddStatistics(canvas, screen);
        // One panel for full cards serves the whole screen: EndGamePanel passes it to its spirit
        // views, and ShowCard to the plates of scenario and adversary.
        screen.FullCardPanel = screen.WinPanel.FullCardPanel = screen.LosePanel.FullCardPanel = FullCardTemplate.Create(canvas, null);
        // It covers the whole canvas, so it lets the pointer through to the buttons and starts
        // switched off.
        screen.FadeImage = canvas.Cover("Fade").Add<Image>(i => i.CatchesPointer = false);
        screen.FadeImage.Node.SetActive(false);
    }

    /// <summary>The more spirits, the narrower each.</summary>
    public static Template<EndGameSpiritView> CreateSpiritTemplate(int count) => new("Spirit", root =>
    {
        // The row also has to hold the score badge, for which 208 is set aside, and one gap of 24
        // for each spirit. Two spirits would get (1740 - 208 - 48) / 2 = 742 and are held to 620;
        // four get (1740 - 208 - 96) / 4 = 359.
        float width = Math.Min(620, (RowWidth - RowHeight - 24 * count) / count);
        root.Rect!.SizeDelta = new(width, UiPictures.PanelArtSize.Y);
        var view = root.Add<EndGameSpiritView>();
        root.Cover("Ground").Show(Assets.Sprite("frames/panel-ink")).CatchesPointer = true;
        // The template knows how many spirits there are, but not which. Art, emblem and title stay
        // empty until EndGamePanel configures each copy.
        view.MainImage = root.Image("Art", (Sprite?)null, 0, 0, UiPictures.PanelArtSize.X, UiPictures.PanelArtSize.Y);
        view.MainImageAtlas = Assets.Atlas(UiPictures.PanelArt);
        view.SpiritColorGraphics = [root.Cover("Rim").Show(Assets.Sprite(UiPictures.PanelRim))];
        view.EmblemImage = root.Image("Emblem", (Sprite?)null, 24, 18, 50, 50);
        // 86 on the left and 18 on the right make the 104 that the title can't use. Narrow panels,
        // from three spirits on, ask for the short title.
        view.TitleLabel = root.Line("", 86, 18, width - 104, 50, 25, Weight.SemiBold, Color.White, align: 0);
        (view.TitleLabel.MinimumSize, view.UseShortTitle) = (Palette.SmallestRules, count > 2);
        // EndGamePanel fetches this component from each copy without checking for null, so the
        // template can't do without it.
        root.Add<SpiritDeeds>(deeds =>
        {
            deeds.PowersLabel = AddNumber(root, 0, width, "Powers used");
            deeds.EnergyLabel = AddNumber(root, 1, width, "Energy");
            deeds.PresenceLabel = AddNumber(root, 2, width, "Presence");
        });
        return view;
    });

    private static Label AddNumber(Node root, int place, float width, string text)
    {
        // Three equal columns between margins of 12. In a panel 620 wide a column takes 596 / 3,
        // about 199, and the last one, place 2, starts at about 409.
        float step = (width - 24) / 3, left = 12 + place * step;
        root.Line(text, left, 136, step, 26, Palette.SmallestRules, Weight.Medium, Color.Hex("E4EDEA")).MinimumSize = Palette.Caption;
        // Returns the empty label for the number, which SpiritDeeds holds; the caption below it is
        // fixed.
        return root.Line("", left, 84, step, 50, 42, Weight.Light, Palette.Gold);
    }

    /// <summary>Panels stand on dark ground, the island above them in the light.</summary>
    private static void AddShade(Node canvas)
    {
        // Anchored to both ends of the bottom edge with no extra width, it spans the canvas at any
        // width and is 480 high.
        var rect = canvas.Cover("Lower Shade").Show(Assets.Sprite("menu/foot")).Node.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (default, new(1, 0), new(0.5f, 0));
        (rect.SizeDelta, rect.AnchoredPosition) = (new(0, 480), default);
    }

    /// <summary>In high windows the island gets the room between the words above and the panels below.</summary>
    private static Node AddFrame(Node parent, bool isTop)
    {
        var frame = parent.AddFrame(isTop ? "Upper Part" : "Lower Part");
        // Y runs upwards in anchors: 1 is the top edge, 0 the bottom.
        var edge = new Vector2(0.5f, isTop ? 1 : 0);
        frame.Rect!.Pin(edge);
        return frame;
    }

    private static EndGamePanel AddResult(Node canvas, bool isVictory)
    {
        var root = canvas.Cover(isVictory ? "Victory" : "Defeat");
        var panel = root.Add<EndGamePanel>();
        panel.Title = EndingTitle.Add(root, isVictory);
        // The result line hangs under the title's node and so goes wherever the title goes, while
        // the spirits get a frame of their own at the bottom.
        var top = AddFrame(panel.Title.Node, isTop: true);
        panel.ResultLabel = top.Label("Result", 460, 146, 1000, 70, 24, Weight.Medium, Color.White);
        (panel.ResultLabel.Alignment, panel.ResultLabel.Leading) = (new(0.5f, 1), 1.3f);
        // EndGamePanel.Configure destroys whatever this box holds, and PlaceScore moves the score
        // badge into it. The badge therefore has to come after Configure, or it is lost with the
        // old views.
        panel.SpiritParent = AddFrame(root, isTop: false).Box("Spirits", (1920 - RowWidth) / 2, RowTop, RowWidth, RowHeight);
        panel.SpiritParent.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (24, new(0.5f)));
        return panel;
    }

    private static void AddScore(Node frame, EndGameViewController screen)
    {
        // Its place on the frame is provisional: PlaceScore moves it into a row of spirits, whose
        // layout then positions it.
        screen.ScoreBadge = frame.Image("Score", "menu/score", 0, 0, 184, 208).Node;
        screen.ScoreBadge.Line("Score", 0, 34, 184, 26, Palette.SmallestRules, Weight.SemiBold, Palette.Mist);
        screen.ScoreLabel = screen.ScoreBadge.Line("", 0, 58, 184, 84, 70, Weight.Light, Color.White);
        screen.ReducedDifficultyIndicator = screen.ScoreBadge.Line("", 0, 140, 184, 26, Palette.Caption, Weight.SemiBold, Palette.Gold).Node;
        screen.ScoreBadge.Get<Image>()!.CatchesPointer = true;
        // The method is handed over rather than its result, because the text depends on the game
        // and on whether the details are open.
        TextTooltip.Add(screen.ScoreBadge, screen.DescribeScore);
    }

    private static void AddDetails(Node frame, EndGameViewController screen)
    {
        const float top = RowTop, height = ModifierPlateTemplate.Height;
        var row = frame.Box("Details", 100, top, 1720, height);
        row.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (24, new(0.5f)));
        var ground = row.Image("Score Lines", "frames/panel-ink", 0, 0, 780, height);
        ground.CatchesPointer = true;
        var panel = ground.Node;
        TextTooltip.Add(panel, screen.DescribeScore);
        panel.Caption("How you scored", 36, 20, 400);
        screen.ScorePointsLabel = panel.Label("Points", 36, 48, 36, 170, Palette.Rules, Weight.Bold);
        (screen.ScorePointsLabel.Alignment, screen.ScorePointsLabel.Wraps) = (new(1, 1), false);
        screen.ScoreDetailsLabel = panel.Label("Lines", 88, 48, 490, 170, Palette.Rules);
        // ShowScore writes one line into both labels for each part of the score. Text size and
        // leading have to match, or the points drift away from their reasons.
        screen.ScorePointsLabel.Leading = screen.ScoreDetailsLabel.Leading = 1.6f;
        panel.Caption("Score", 600, 20, 150);
        screen.DetailsScoreLabel = panel.Line("", 600, 42, 150, 64, 52, Weight.Light, Color.White, align: 0);
        panel.Caption("Difficulty", 600, 116, 150);
        screen.DifficultyLabel = panel.Line("", 600, 138, 150, 64, 52, Weight.Light, Palette.Gold, align: 0);
        screen.AdversaryPlate = ModifierPlateTemplate.AddAdversary(row);
        screen.ScenarioPlate = ModifierPlateTemplate.AddScenario(row);
        // Starts closed, to match the visible spirits: ToggleDetails takes the state of this row
        // for that of the whole screen.
        row.SetActive(false);
        screen.DetailsPanel = row;
        screen.DetailsShowObjects = [row];
        // Both rows are listed, as the outcome isn't known here. The score badge sits in one of
        // them and disappears with it, which is why the details show score and difficulty again.
        screen.DetailsHideObjects = [screen.WinPanel.SpiritParent, screen.LosePanel.SpiritParent];
    }

    private static void AddButtons(Node frame, EndGameViewController screen)
    {
        const float mainWidth = 350, mainHeight = 84, height = 56;
        screen.ButtonPanel = frame.Cover("Button Panel");
        screen.ButtonGuard = screen.ButtonPanel.Add<DoubleClickGuard>();
        // Even with all six buttons the row fits: 1398 for the buttons and five gaps of 18 make
        // 1488 of 1600.
        var row = screen.ButtonPanel.Box("Buttons", 160, ButtonTop, 1600, 88);
        row.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (18, new(0.5f)));
        screen.LevelUpPanel = row.Button("Play as Intermediate", 0, 0, mainWidth, mainHeight, isMain: true, size: 29)
            .OnClick(screen, screen.LevelUpClicked, PointerDownEffect.ClickStart).Node;
        screen.NextLabel = screen.ButtonPanel.Line("", 360, ButtonTop + 88, 1200, 30, Palette.SmallestRules, Weight.Regular, Palette.Bone);
        screen.TryAgainButton = row.Button("Try Again", 0, 0, mainWidth, mainHeight, isMain: true, size: 29).OnClick(screen, screen.TryAgainClicked, PointerDownEffect.ClickStart);
        row.Button("Details", 0, 0, 176, height).OnClick(screen, screen.ToggleDetails);
        // It gets its click in AddStatistics, once there is a popup to open.
        screen.StatisticsButton = row.Button("Statistics", 0, 0, 176, height);
        row.Button("Share", 0, 0, 150, height).OnClick(screen, screen.ShareClicked);
        screen.MainMenuButton = row.Button("Main Menu", 0, 0, 196, height).OnClick(screen, screen.MainMenuClicked);
    }

    /// <summary>In the picture the game's name stands where the buttons were.</summary>
    private static void AddSharing(Node canvas, Node frame, EndGameViewController screen)
    {
        const float margin = 20, width = 370, height = 136, logoHeight = 76;
        var logo = Assets.Sprite("frames/logotype")!;
        // Keeps the proportions of the logo at a fixed height: a sprite of 400 by 100 would become
        // 304 by 76.
        float logoWidth = logoHeight * logo.Size.X / logo.Size.Y;
        var panel = frame.Image("Screenshot Panel", logo, (1920 - logoWidth) / 2, ButtonTop + 8, logoWidth, logoHeight).Node;
        panel.SetActive(false);
        screen.ScreenshotPanel = panel.Add<SharingHelper>();
        var result = canvas.Image("Share Result", "frames/panel-ink", 0, 0, width, height).Node;

        // Beside the buttons, even beside the longest row of them.
        result.Rect!.Pin(new(1, 0)).AnchoredPosition = new(-margin, margin);
        var texts = result.Cover("Texts", margin);
        texts.Add<ColumnLayout>(column => (column.Spacing, column.ChildAlignment) = (4, new(0, 0.5f)));
        screen.ShareResultLabel = texts.Label("Result", 0, 0, width - 2 * margin, 0, Palette.Rules, Weight.SemiBold);
        screen.ShareNoteLabel = texts.Label("Note", 0, 0, width - 2 * margin, 0, Palette.SmallestRules - 1, color: Palette.Mist);
        // The notice may lie over other things, so it leaves the pointer to them.
        screen.ShareResultPanel = result.Add<CanvasGroup>(group => group.BlocksPointer = false);
        result.SetActive(false);
    }

    private static void AddStatistics(Node canvas, EndGameViewController screen)
    {
        const float width = 1800, height = 800, edge = 44;
        var popup = Popup.Create(canvas, "Statistics", width, height);
        popup.Root.LiftWindow();
        // Margins of 44 - 16 = 28 leave a width of 1744. The statistics end at 92 + 600 = 692,
        // which keeps the rest of the 800 for the close button.
        screen.StatisticsPanel = popup.Window.AddStatistics(edge - 16, 92, width - 2 * (edge - 16), height: 600);
        popup.AddCloseButton("Close", 0, 180);
        var root = popup.Root;
        screen.StatisticsButton.OnClick(screen, () => root.SetActive(true));
    }
}
