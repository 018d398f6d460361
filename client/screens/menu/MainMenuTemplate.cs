/*
 * Puts the main menu together in code and hands its parts to the MainMenuViewController, which is
 * made first because the builders store their nodes in it and bind clicks to its methods. Build
 * goes from back to front: sky, island, logo, entries, corner panels, popups and at last the
 * blocker. Entries on the shore are placed in the coordinates of the 1920 by 1080 island picture,
 * whereas the rest is pinned to edges of the canvas. Share ties entries to coasts, and
 * MainMenuShip later brings the flags there, created from the Ship template. Entries whose screen
 * isn't registered are left out.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the main menu: an island at dusk, with a flag on its shore for each entry.</summary>
internal static class MainMenuTemplate
{
    /// <summary>All screens of other shapes show more of sky and sea; the horizon stays where the picture has it.</summary>
    private static readonly Vector2 Horizon = new(0.5f, 0.4f);

    /// <summary>
    /// The water line is a pivot, counted from below: 40 of the picture's 240, halfway across. Ship
    /// and coast both use it, so they meet at that point.
    /// </summary>
    private static readonly Vector2 ShipSize = new(260, 240), WaterLine = new(0.5f, 40 / 240f);

    /// <summary>
    /// Used for the button and for the first size of the flag; FitFlag later copies the size of the
    /// button.
    /// </summary>
    private const float ClothHeight = 58;
    private const float LogoScale = 1.32f;

    /// <summary>Painted before the menu opens.</summary>
    public static IReadOnlyList<string> LargePictures { get; } = [ScreenPictures.Dusk, "menu/island"];

    /// <summary>Two explorers share a ship: the first one that has something to do is the owner.</summary>
    private static readonly (float X, float Y, float Size)[] Coasts = [(330, 912, 0.83f), (1010, 952, 0.67f), (1560, 926, 1)];

    /// <summary>
    /// Also used by MainMenuShip.Configure, for the second explorer of a ship.
    /// </summary>
    public static Template<MainMenuShip> Ship { get; } = new("Ship", BuildShip);

    public static void Build(Scene scene)
    {
        scene.Add(nameof(MenuController)).Add<MenuController>();
        var menu = scene.AddScreen<MainMenuViewController>(ScreenPictures.Dusk);
        var canvas = menu.Node;
        menu.OceanParticles = [AddMotes(canvas)];

        // Seen enough? A click anywhere.
        canvas.Cover("Skip").Add<Image>(i => i.Color = Color.Clear).Node.Add<Button>(b => b.Bindings.Add((menu, menu.FinishIntro)));
        var island = canvas.AddFrame("Island");
        // The pinned point is the horizon, so that part of the picture stays in place when the
        // canvas has another shape.
        island.Rect!.Pin(Horizon);
        island.Image("Picture", "menu/island", 0, 0, 1920, 1080);
        menu.IntroAnimator = canvas.Cover("Night");
        menu.IntroAnimator.Add<NightFall>();
        AddLogo(menu, canvas);
        AddEntries(menu, island);
        AddPlainEntries(menu, canvas);
        AddNotice(menu, canvas);
        AddNews(menu, canvas);
        AddReporting(menu, canvas);
        menu.QuickPlayMenu = QuickPlayTemplate.Create(canvas);
        // Quick play gets the menu's question as a delegate, so it needs no knowledge of the
        // popups.
        menu.QuickPlayMenu.AskBefore = menu.AskBefore;
        MainMenuPopups.Add(menu, canvas);
        // Comes last to lie over everything, popups included. Its image has no colour but gives
        // the pointer something to hit.
        menu.BlockingPanel = canvas.Cover("Blocker");
        menu.BlockingPanel.Add<Image>(i => i.Color = Color.Clear);
    }

    /// <summary>Its flag is orange.</summary>
    public static void MakeMain(MainMenuButton button)
    {
        button.IsMain = true;
        // Changes the sprites of the button alone. A ship that is already configured shows them
        // after its Refresh.
        UseFlag(button.Node.Get<Button>()!, "menu/flag-main");
    }

    /// <summary>
    /// One name stands for three pictures: "menu/flag" also needs "menu/flag-hover" and
    /// "menu/flag-pressed".
    /// </summary>
    private static void UseFlag(Button button, string flag)
    {
        button.Normal = Assets.Sprite(flag);
        button.Over = Assets.Sprite(flag + "-hover");
        button.Pressed = Assets.Sprite(flag + "-pressed");
    }

    private static Node AddMotes(Node canvas)
    {
        var motes = canvas.Cover("Motes");
        motes.Add<Drift>(d =>
        {
            d.Sprite = Assets.Sprite("menu/mote");
            d.Count = 26;
            d.Speed = new(2, 6);
            d.Color = Color.Hex("FFD9A8").WithAlpha(0.7f);
        });
        return motes;
    }

    private static void AddLogo(MainMenuViewController menu, Node canvas)
    {
        var shade = canvas.Image("Logo Shade", UiPictures.Halo, 0, 0, 1520, 420);
        shade.Color = Color.Hex("0B0F2C").WithAlpha(0.55f);
        // Begins 60 above the screen and, being 420 high, ends 360 below its upper edge.
        Hang(shade.Node, top: -60);
        var logo = Assets.Sprite("frames/logotype")!;
        var size = logo.Size * LogoScale;
        menu.LogoImage = canvas.Image("Logo", logo, 0, 0, size.X, size.Y);
        // Keeps the middle of the logo 162 below the edge, whatever its size: a picture 200 high
        // becomes 264, and its top lies at 30.
        Hang(menu.LogoImage.Node, top: 162 - size.Y / 2);
        menu.LogoShiny = menu.LogoImage.Node.Add<Shine>(s => s.Period = 9);
    }

    /// <summary>In the middle of the upper edge.</summary>
    private static void Hang(Node node, float top)
    {
        var rect = node.Rect!;
        rect.Pin(new(0.5f, 1));
        // Y grows upwards here, so a distance from the top turns negative, and a top of -60 moves
        // the node up beyond the edge.
        rect.AnchoredPosition = new(0, -top);
    }

    private static void AddEntries(MainMenuViewController menu, Node island)
    {
        var buttons = island.Cover("Buttons");
        // The list makes the coasts at once and just once; a bare Select would add new ones each
        // time it is enumerated.
        var coasts = Coasts.Select(place => AddCoast(island, new(place.X, place.Y), place.Size)).ToList();
        // This lies 160 below the lower edge of the island picture, so ships come in from the
        // front.
        menu.ShipParent = island.Box("Ships", 960, 1240, 0, 0);
        // Kept in its own property too, because Buttons doesn't list it while New Game owns the
        // ship.
        menu.ContinueButton = AddEntry(buttons, menu, "Continue", "continue", new(232, 790), 190, 178, menu.ContinueClicked);
        // Holds the owners of ships; a second entry is reached through NextButton. OfType drops
        // the coasts for which Share found no entry.
        menu.Buttons =
        [
            .. new[]
            {
                Share(coasts[0], AddScreenEntry(buttons, menu, "New Game", "new-game", new(505, 800), 150, 204, AppScreens.NewGame, menu.NewGame), menu.ContinueButton),
                Share(
                    coasts[1],
                    AddEntry(buttons, menu, "Quick Play", "quick-play", new(775, 808), 118, 200, menu.QuickPlay),
                    AddEntry(buttons, menu, "Tutorial", "tutorial", new(1075, 808), 150, 162, menu.PlayTutorialClicked)),
                Share(
                    coasts[2],
                    AddEntry(buttons, menu, "Options", "options", new(1610, 790), 176, 164, menu.OptionsClicked),
                    AddScreenEntry(buttons, menu, "Card Library", "card-library", new(1330, 800), 118, 226, AppScreens.CardBrowser, menu.CardLibraryClicked)),
            }.OfType<MainMenuButton>(),
        ];
    }

    /// <summary>As large as the ship that comes there; the place is that of its water line.</summary>
    private static Node AddCoast(Node island, Vector2 place, float size)
    {
        var coast = island.Box("Coast", 0, 0, 0, 0);
        coast.Rect!.Pivot = WaterLine;
        // The place is that of the water line, so the upper left corner is worked out from it. For
        // the first coast the size is 215.8 by 199.2: left is 330 - 107.9 = 222.1, and top is 912
        // - 166 = 746.
        coast.Rect.Place(place.X - ShipSize.X * size * WaterLine.X, place.Y - ShipSize.Y * size * (1 - WaterLine.Y), ShipSize.X * size, ShipSize.Y * size);
        return coast;
    }

    /// <summary>The first of two that exists gets the ship.</summary>
    private static MainMenuButton? Share(Node coast, MainMenuButton? first, MainMenuButton? second)
    {
        // If the first is missing, the second becomes the owner and has nobody after it. Without
        // either, the coast stays empty.
        if ((first ?? second) is not { } owner)
            return null;

        (owner.CoastTarget, owner.NextButton) = (coast, first == null ? null : second);
        return owner;
    }

    /// <summary>
    /// Null means that this build of the menu has no such screen; Share and OfType cope with that.
    /// </summary>
    private static MainMenuButton? AddScreenEntry(Node parent, MainMenuViewController menu, string title, string symbol, Vector2 foot, float height, float width, string screen, Action call) =>
        Scenes.IsRegistered(screen) ? AddEntry(parent, menu, title, symbol, foot, height, width, call) : null;

    /// <param name="parent">The shore.</param>
    /// <param name="menu">Does what the entry says.</param>
    /// <param name="title">On the flag.</param>
    /// <param name="symbol">Until there is a flag.</param>
    /// <param name="foot">Of the pole, where the explorer stands.</param>
    /// <param name="height">From there to the upper edge of the cloth.</param>
    /// <param name="width">Of the cloth.</param>
    /// <param name="call">On a click.</param>
    private static MainMenuButton AddEntry(Node parent, MainMenuViewController menu, string title, string symbol, Vector2 foot, float height, float width, Action call)
    {
        // The foot is given, the box starts at its upper left corner: Continue has its foot at 790
        // and a height of 190, so its top is at 600.
        var node = parent.Box(title, foot.X, foot.Y - height, width, ClothHeight);
        node.Add<Image>(i => i.Color = Color.Clear);
        var button = node.Add<Button>();

        // Not seen until the flag is there.
        UseFlag(button, "menu/flag");
        // Centred on the cloth. Being 60 high against 58, it stands out by 1 above and below.
        var image = node.Image("Symbol", "menu/symbol-" + symbol, width / 2 - 30, ClothHeight / 2 - 30, 60, 60);
        // Ends 12 above the cloth, as it is 42 high and starts at -54.
        var hint = node.Image("Hint", "frames/tooltip", width / 2 - 80, -54, 160, 42);
        hint.Node.Line(title, 8, 0, 144, 42, 19, Weight.SemiBold, Palette.Bone);
        hint.Node.SetActive(false);
        // A point without size below the left edge of the cloth, where the pole comes down. As a
        // child of the button it moves along with it.
        var target = node.Box("Foot", 0, height, 0, 0);
        var entry = node.Add<MainMenuButton>(b =>
        {
            b.Title = title;
            b.SymbolImage = image;
            b.Hint = hint.Node;
            b.ButtonTarget = target;
        });
        return Bind(entry, button, menu, call);
    }

    private static MainMenuButton Bind(MainMenuButton entry, Button button, MainMenuViewController menu, Action call)
    {
        // Has to be bound before the call, which may leave the screen.
        button.Bindings.Add((entry, entry.Clicked));
        button.OnClick(menu, call);
        return entry;
    }

    /// <summary>A line of words at the lower edge.</summary>
    private static void AddPlainEntries(MainMenuViewController menu, Node canvas)
    {
        (string Title, string Screen, Action Call)[] all =
        [
            ("How to Play", AppScreens.Help, menu.HelpClicked),
            ("Statistics", AppScreens.Statistics, menu.StatisticsClicked),
            ("Achievements", AppScreens.Achievements, menu.AchievementsClicked),
            ("Credits", AppScreens.Credits, menu.CreditsClicked),
            ("Quit", "", () => menu.QuitConfirmPopup.SetActive(true)),
        ];
        var ground = canvas.Image("Ground", "menu/foot", 0, 0, 100, 130).Node.Rect!;
        // The anchors span the whole lower edge. With a SizeDelta of 0 across, the ground is as
        // wide as the canvas, and the 100 above no longer counts.
        ground.AnchorMin = new(0, 0);
        ground.AnchorMax = new(1, 0);
        ground.Pivot = new(0.5f, 0);
        ground.SizeDelta = new(0, 130);
        ground.AnchoredPosition = default;
        var line = Node.Ui("Plain Entries", canvas);
        line.Rect!.Pin(new(0.5f, 0));
        (line.Rect.SizeDelta, line.Rect.AnchoredPosition) = (new(1600, 52), new(0, 14));
        line.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (14, new(0.5f, 0.5f)));
        var shown = all.Where(entry => entry.Screen.Length == 0 || Scenes.IsRegistered(entry.Screen)).ToList();
        // The index counts the entries that are left, so the line doesn't begin with a divider
        // even if the first ones are missing.
        menu.PlainButtons = [.. shown.Select((entry, i) => AddPlainEntry(line, menu, entry.Title, entry.Call, isFirst: i == 0))];
    }

    private static MainMenuButton AddPlainEntry(Node line, MainMenuViewController menu, string title, Action call, bool isFirst)
    {
        if (!isFirst)
            line.Image("Divider", UiPictures.Diamond, 0, 0, 10, 10).Color = Palette.Ember;

        // An estimate from the number of letters, not a measurement: "Quit" gets 78 and "How to
        // Play" 155.
        float width = 34 + 11 * title.Length;
        var node = line.Box(title, 0, 0, width, 46);
        node.Line(title, 0, 0, width, 46, 20, Weight.Medium, Color.Hex("F6E6D6"));
        var light = node.Cover("Light").Show(Assets.Sprite(UiPictures.ChipForm));
        light.Color = Color.White.WithAlpha(0.12f);
        // Moved to the front of the children, so that the light lies behind the words.
        light.Node.ToFirst();
        node.Add<HoverHint>(h => h.Hint = light.Node);
        node.Add<Image>(i => i.Color = Color.Clear);
        // It has no symbol, hint or targets, which is why MainMenuButton checks the first two for
        // null.
        return Bind(node.Add<MainMenuButton>(b => b.Title = title), node.Add<Button>(), menu, call);
    }

    /// <summary>In the upper left corner, hidden while there is nothing to say. The version stands below, in the other corner.</summary>
    private static void AddNotice(MainMenuViewController menu, Node canvas)
    {
        var panel = canvas.Image("Notice", "frames/panel-ink", 24, 24, 440, 132).Node;
        // Centred in height: 34 above, 64 for the edge and 34 below make up the 132 of the panel.
        panel.Image("Edge", (Sprite?)null, 0, 34, 4, 64).Color = Palette.Danger;
        menu.NoticeLabel = panel.Label("Text", 24, 14, 396, 104, Palette.SmallestRules);
        (menu.NoticeLabel.MinimumSize, menu.NoticeLabel.Alignment) = (Palette.Caption, new(0, 0.5f));
        // The menu has to show the panel when it fills NoticeLabel.
        panel.SetActive(false);
        var version = canvas.Line("Version", 0, 0, 400, 24, Palette.Caption, Weight.Medium, Palette.Mist.WithAlpha(0.8f), align: 1);
        version.Node.Rect!.Pin(new(1, 0));
        version.Node.Rect.AnchoredPosition = new(-20, 12);
        version.Node.Add<VersionLabel>();
    }

    /// <summary>In the upper right corner; it comes from outside.</summary>
    private static void AddNews(MainMenuViewController menu, Node canvas)
    {
        const float width = 408, height = 272, picture = 92, margin = 24;
        var panel = canvas.Image("News", "frames/panel-ink", 0, 0, width, height).Node;
        panel.Rect!.Pin(new(1, 1));
        panel.Rect.AnchoredPosition = new(-margin, -margin);
        var window = panel.Box("Picture", 12, 12, width - 24, picture);
        window.Add<Mask>();
        var image = window.Cover("Image").Show(Assets.Sprite(ScreenPictures.Dusk));
        // The picture may have another shape than the window; it fills it, and the mask cuts off
        // the rest.
        image.Cover = true;
        var news = menu.NewsPanel = panel.Add<NewsPanel>();
        news.Image = image;
        news.HeadingLabel = panel.Line("", 22, picture + 20, width - 44, 34, 21, Weight.SemiBold, Palette.Gold, align: 0);
        news.DescriptionLabel = panel.Label("Text", 22, picture + 56, width - 44, 78, Palette.SmallestRules - 1);
        (news.DescriptionLabel.Leading, news.DescriptionLabel.MinimumSize) = (1.3f, Palette.Caption);
        // Bound to the news panel, not to the menu, as are the arrows.
        news.Button = panel.Button("", 22, height - 48, 200, 38, size: 16).OnClick(news, news.NewsActionPressed);
        news.ButtonLabel = news.Button.GetLabel();
        AddArrow("Previous News", width - 96, turn: 180, -1);
        AddArrow("Next News", width - 54, turn: 0, 1);
        // A shift to the right. The panel is 408 wide and 24 from the edge, so 456 takes its left
        // side 24 beyond the screen.
        menu.NewsOffScreen = new(width + 2 * margin, 0, 0);

        // Both arrows use one picture, turned by 180 degrees for the way back. The offset is the
        // step that ShowOtherNews takes.
        void AddArrow(string name, float left, float turn, int offset)
        {
            var node = panel.Box(name, left, height - 46, 34, 34);
            var arrow = node.Cover("Sign", 8).Show(Assets.Sprite(UiPictures.Pointer));
            (arrow.Color, arrow.Node.LocalEuler) = (Palette.Mist, new(0, 0, turn));
            node.Add<Image>(i => i.Color = Color.Clear);
            node.Add<Button>().OnClick(news, () => news.ShowOtherNews(offset));
        }
    }

    /// <summary>In the lower left corner, opposite the version.</summary>
    private static void AddReporting(MainMenuViewController menu, Node canvas)
    {
        var node = canvas.Line("Report a Problem", 0, 0, 170, 30, Palette.Caption, Weight.Medium, Palette.Mist, align: 0).Node;
        node.Rect!.Pin(new(0, 0));
        node.Rect.AnchoredPosition = new(20, 10);
        node.Add<Image>(i => i.Color = Color.Clear);
        menu.UserReportingPanel = ReportTemplate.Create(canvas);
        // The reporting panel must exist by now, since it keeps the button that opens it.
        menu.UserReportingPanel.UserReportButton = node.Add<Button>().OnClick(menu, menu.FeedbackClicked);
    }

    private static MainMenuShip BuildShip(Node root)
    {
        // Without a size the root is a mere point, and each picture is stood on it by a pivot of
        // its own.
        root.Rect!.SizeDelta = Vector2.Zero;
        var ship = root.Add<MainMenuShip>();
        ship.ShipImage = root.Image("Ship", "menu/ship", 0, 0, ShipSize.X, ShipSize.Y);
        ship.ExplorerParent = Node.Ui("Crew", root);
        ship.ExplorerParent.Rect!.SizeDelta = Vector2.Zero;
        ship.ExplorerImage = ship.ExplorerParent.Image("Explorer", "menu/explorer", 0, 0, 84, 80);
        ship.FlagImage = ship.ExplorerParent.Image("Flag", "menu/flag", 0, 0, 200, ClothHeight);
        ship.FlagImage.HangsOut = true;
        ship.ExplorerWithFlagSprite = Assets.Sprite("menu/explorer-flag");
        Stand(ship.ShipImage, WaterLine);
        // The feet are 8 above the lower edge of the 80 high picture, so they touch the ground,
        // not the edge.
        Stand(ship.ExplorerImage, new(0.5f, 8 / 80f));
        // The pivot at the left edge lets the cloth unroll from the pole when Animate scales its
        // width.
        Stand(ship.FlagImage, new(0, 0.5f));
        ship.Pole = ship.FlagImage.Node.Image("Pole", "menu/pole", 0, 0, 14, 120).Node;
        // The pivot is at the top, so the pole grows downwards when FitFlag sets its length.
        ship.Pole.Rect!.Pivot = new(0.5f, 1);
        // Half of its width of 14 lies on either side of the cloth's left edge, and it stands out
        // 20 above. The 120 lasts until FitFlag.
        ship.Pole.Rect.Place(-7, -20, 14, 120);
        ship.FlagLabel = ship.FlagImage.Node.Line("", 0, 0, 10, 10, 27, Weight.SemiBold, Palette.PaperInk);
        // The label follows the flag, whose size differs from button to button.
        ship.FlagLabel.Node.Rect!.Fill();
        return ship;
    }

    /// <summary>With this point of the picture on the place of its parent.</summary>
    private static void Stand(Image image, Vector2 pivot)
    {
        var rect = image.Node.Rect!;
        // The anchor is the middle of the parent, and the pivot is the point of the picture that
        // comes to lie there.
        rect.Pin(new(0.5f), pivot);
        rect.AnchoredPosition = default;
    }
}
