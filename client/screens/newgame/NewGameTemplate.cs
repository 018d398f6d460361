/*
 * Puts the new-game screen together and hands its controls to the view controller. Build makes the
 * view and its canvas, then calls one Add method for each region; these create nodes, store them
 * in fields of the view and bind clicks to its methods. Pictures have to be registered before a
 * node asks for one. The island, the tiles and the boards come from NewGameTemplates, which the
 * containers also get as templates for what they make later.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the new-game screen: spirits at the left, the island in the middle with the boards below it, everything else at the right.</summary>
public static partial class NewGameTemplate
{
    /// <summary>
    /// The lower edges line up at 1048: the spirits panel (128 + 920), the boards panel (800 + 248)
    /// and the start button (952 + 96). Whoever moves Top must adjust the heights.
    /// </summary>
    private const float Top = 128, PanelEdge = 28;
    /// <summary>
    /// The controls leave (406 - 358) / 2 = 24 free at either side of the right panel. BannerHeight
    /// follows from ControlWidth, so that a scaled banner keeps its proportions.
    /// </summary>
    private const float RightWidth = 406, ControlWidth = 358, BannerHeight = ControlWidth * ModifierBannerTemplates.Height / ModifierBannerTemplates.Width;
    private const int DifficultyMarks = 13;

    /// <summary>Of the boards that aren't on the island; beside them stands what to do with them.</summary>
    private const float ShelfWidth = 660;

    /// <summary>For the scene "NewGame".</summary>
    public static void Build(Scene scene) => Build(scene, NewGameContent.All);

    public static NewGameViewController Build(Scene scene, NewGameContent content)
    {
        // Comes first, as the backgrounds, the signs and the island look their pictures up by
        // name.
        RegisterPictures();
        var view = scene.AddScreen<NewGameViewController>();
        // The hit tester of this canvas is kept in the view, because the controller switches it
        // off while boards move.
        var canvas = view.Node;
        (view.Content, view.GraphicRaycaster) = (content, canvas.Get<HitTester>()!);
        view.BalancedBackgroundImage = canvas.AddBackground(NewGamePictures.BalancedBackground);
        view.ThematicBackgroundImage = canvas.AddBackground(NewGamePictures.ThematicBackground);
        // Both backgrounds exist from the start, this one wholly transparent. That agrees with the
        // side button, which starts as "Balanced Map".
        view.ThematicBackgroundImage.Color = Color.White.WithAlpha(0);

        var frame = canvas.AddFrame();
        frame.AddNavigationBar(view, "New Game");
        frame.Line("Place boards. Each brings a spirit: to swap it, drag another onto the board. Click anything to read it.", NavigationBarTemplate.TitleLeft + 2, 90, 1000, 26, 18, Weight.Regular, Palette.Mist, align: 0);
        // This is just the first island. RefreshIslandView replaces it with a new one under the
        // same parent and at the same sibling index, so read view.IslandView afresh instead of
        // holding on to this one.
        view.IslandView = NewGameTemplates.Island.Create(frame);
        AddSpirits(frame, view);
        AddBoards(frame, view);
        AddChoices(frame, view);
        view.StartButton = AddStartButton(frame, view);
        AddReducedDifficulty(canvas, view);
        AddLeaving(canvas, view);
        AddStory(canvas, view);
        AddFullCard(canvas, view);
        return view;
    }

    /// <summary>Once for each stage: what is registered again is painted again.</summary>
    private static void RegisterPictures()
    {
        // One picture stands for both sets, since they are registered together below.
        if (Assets.Exists(NewGamePictures.BalancedBackground))
            return;

        NewGamePictures.Register();
        NewGameStoryPictures.Register();
    }

    /// <summary>
    /// The name is also the visible caption, which is narrower than the panel by an edge at both
    /// sides: 400 wide gives 400 - 56 = 344. The panel catches the pointer on its bare ground.
    /// </summary>
    private static Node AddPanel(Node frame, string name, float left, float top, float width, float height)
    {
        var panel = frame.Image(name, "frames/panel-ink", left, top, width, height);
        panel.CatchesPointer = true;
        panel.Node.Caption(name, PanelEdge, 22, width - 2 * PanelEdge);
        return panel.Node;
    }

    private static void AddSpirits(Node frame, NewGameViewController view)
    {
        var panel = AddPanel(frame, "Spirits", 32, Top, 400, 920);
        // Both shelves have the same rect, so a position from FindTilePlace means the same spot on
        // either.
        var (places, items) = (AddShelf(panel, "Places"), AddShelf(panel, "Tiles"));
        view.SpiritContainer = panel.Add<NewGameSpiritContainer>(c =>
        {
            c.ItemParent = items;
            c.PlaceParent = places;
            c.SpiritItemPrefab = NewGameTemplates.Spirit;
            c.AddPlace = NewGameTemplates.AddEmptyPlace;
        });
    }

    /// <summary>Where its tiles are smaller, they still hang from the upper edge.</summary>
    private static Node AddShelf(Node panel, string name)
    {
        var shelf = panel.Box(name, 20, 58, 360, 850);
        // The pivot is the point that stays put when the shelf is scaled, here the middle of the
        // upper edge. Place runs again to put the shelf back at 20, 58 with the new pivot.
        shelf.Rect!.Pivot = new(0.5f, 1);
        shelf.Rect.Place(20, 58, 360, 850);
        return shelf;
    }

    private static void AddBoards(Node frame, NewGameViewController view)
    {
        var panel = AddPanel(frame, "Boards", 462, 800, 990, 248);
        var items = Node.Ui("Boards", panel);
        items.Rect!.SizeDelta = new(0, 200);
        // Counted from the middle of the panel. The shelf begins at 28 + 12 = 40, so its middle is
        // at 40 + 330 = 370, which is 125 left of 495. It ends at 700, short of the button and the
        // hint at 734.
        items.Rect.AnchoredPosition = new(PanelEdge + 12 + ShelfWidth / 2 - 990 / 2, -4);
        items.Add<RowLayout>(row => row.ChildAlignment = new(0.5f));
        view.BoardContainer = panel.Add<NewGameBoardContainer>(c => (c.ItemParent, c.Width, c.BoardItemPrefab) = (items, ShelfWidth, NewGameTemplates.Board));

        // Made without a text, as the sign and the label are added to it separately below.
        view.ToggleBoardSideButton = panel.Button("", 734, 18, 230, 46, size: 17).OnClick(view, view.ToggleBoardSide);
        var button = view.ToggleBoardSideButton.Node;
        view.BoardSideImage = button.Image("Side", NewGamePictures.BalancedSign, 18, 12, 34, 22);
        (view.BalancedSideSprite, view.ThematicSideSprite) = (Assets.Sprite(NewGamePictures.BalancedSign), Assets.Sprite(NewGamePictures.ThematicSign));
        view.BoardSideLabel = button.Line("Balanced Map", 58, 0, 160, 46, 17, Weight.SemiBold, Palette.Bone);
        TextTooltip.Add(button, view.DescribeMapSide);

        view.BoardHint = panel.Box("Hint", 734, 92, 236, 130);
        // A function and not a value, because the shelf empties and fills while the screen is
        // open.
        view.Hint = view.BoardHint.Add<NewGameHint>(hint => hint.HasBoards = () => view.BoardContainer.BoardViews.Any());
        view.BoardHint.Add<ColumnLayout>(column => column.Spacing = 4);
        view.Hint.MainLabel = view.BoardHint.Label("Main", 0, 0, 236, 52, 18, Weight.SemiBold);
        view.Hint.DetailLabel = view.BoardHint.Label("Detail", 0, 56, 236, 70, 18, Weight.Regular, Palette.Mist);
    }

    /// <summary>Kingdom, scenario and difficulty, one below the other: what isn't chosen takes no room.</summary>
    private static void AddChoices(Node frame, NewGameViewController view)
    {
        // Starts with no height and grows with its controls through FitsChildren.
        var panel = frame.Image("Choices", "frames/panel-ink", 1482, Top, RightWidth, 0);
        panel.CatchesPointer = true;
        // Pinned at the upper left corner, so that it grows downwards. Here y counts upwards,
        // hence the minus.
        panel.Node.Rect!.Pin(new(0, 1)).AnchoredPosition = new(1482, -Top);
        panel.Node.Add<ColumnLayout>(column =>
        {
            (column.FitsChildren, column.Spacing) = (true, 12);
            column.Padding = new((RightWidth - ControlWidth) / 2, 22, (RightWidth - ControlWidth) / 2, 24);
        });
        // The same ratio as in BannerHeight, so a card scaled by it fills ControlWidth by
        // BannerHeight.
        view.ModifierCardScale = ControlWidth / ModifierBannerTemplates.Width;
        view.AdversaryDropdown = AddList(panel.Node, "Adversary");
        AddAdversary(panel.Node, view);
        view.ScenarioDropdown = AddList(panel.Node, "Scenario", above: 10);
        // One node is both place and parent, as it holds nothing but the card. The adversary needs
        // two, for its place also holds the levels.
        view.ScenarioPlace = view.ScenarioCardParent = panel.Node.Box("Scenario Card", 0, 0, ControlWidth, BannerHeight);
        AddDifficulty(panel.Node, view);
        view.ReducedDifficultyButtonLabel = panel.Node.Button("", 0, 0, ControlWidth, 46, size: 18).GetLabel();
    }

    /// <summary>
    /// The free room above moves everything down and makes the box higher: with 10, the caption is
    /// at 10, the choice at 36 and the height 88.
    /// </summary>
    private static DropDown AddList(Node panel, string caption, float above = 0)
    {
        var box = panel.Box(caption, 0, 0, ControlWidth, above + 78);
        box.Caption(caption, 4, above, ControlWidth);
        return box.Choice(0, above + 26, ControlWidth);
    }

    private static void AddAdversary(Node panel, NewGameViewController view)
    {
        const float levelHeight = 44, gap = 10;
        // Card, gap and levels share this node, BannerHeight + 54 high, so that they can come and
        // go together.
        var place = view.AdversaryPlace = panel.Box("Adversary Card", 0, 0, ControlWidth, BannerHeight + gap + levelHeight);
        view.AdversaryCardParent = place.Box("Card", 0, 0, ControlWidth, BannerHeight);
        // Lies on the card: it begins 50 above the card's lower edge and is 38 high, which leaves
        // 12 below it, as at its left.
        view.AdversaryLevelButton = place.Button("", 12, BannerHeight - 50, 124, 38, size: 17).OnClick(view, view.AdversaryLevelClicked);
        view.AdversaryLevelLabel = view.AdversaryLevelButton.GetLabel();
        view.AdversaryLevels = place.Box("Levels", 0, BannerHeight + gap, ControlWidth, levelHeight).Add<NewGameLevelRow>(row => row.Build(view.ChooseAdversaryLevel));
    }

    private static void AddDifficulty(Node panel, NewGameViewController view)
    {
        view.DifficultyContainer = panel.Box("Difficulty", 0, 0, ControlWidth, 78);
        view.DifficultyLabel = view.DifficultyContainer.Line("", 2, 0, ControlWidth, 46, 32, Weight.Light, Palette.Gold, align: 0);

        // Catches the pointer for the text.
        view.DifficultyContainer.Add<Image>(static ground => ground.Color = Color.Clear);
        // The modes are read when the text is asked for, so later changes count. Without a data
        // container the list is empty.
        TextTooltip.Add(view.DifficultyContainer, () => ("Difficulty", DescribeDifficulty(NewGameDataContainer.Instance?.PracticeModes ?? [])));
        view.DifficultyMarks = [.. Enumerable.Range(0, DifficultyMarks).Select(i => AddMark(view.DifficultyContainer, i))];
    }

    /// <summary>
    /// TrimEnd removes the line break when Explain returns an empty text.
    /// </summary>
    private static string DescribeDifficulty(IReadOnlyCollection<PracticeModeType> modes) =>
        $"An adversary, a scenario or the Thematic Map makes the game harder, and a victory worth more points.\n{EasierRules.Explain(modes)}".TrimEnd();

    private static Image AddMark(Node parent, int index)
    {
        // The last mark has no gap after it, so one gap is added before dividing: (358 + 6) / 13 -
        // 6 = 22, and 13 * 22 + 12 * 6 = 358 fills the row.
        const float gap = 6, width = (ControlWidth + gap) / DifficultyMarks - gap;
        var mark = parent.Image("Mark", NewGamePictures.DifficultyMark, index * (width + gap), 50, width, 22);
        // The share runs from 0 to 12 / 12 = 1. Without the f, whole-number division would give 0
        // for all marks but the last.
        mark.Color = Color.Mix(Palette.Gold, Palette.Danger, index / (DifficultyMarks - 1f));
        return mark;
    }

    /// <summary>
    /// Belongs to the frame and not to the panel of choices, so it stays put when that panel grows.
    /// </summary>
    private static Button AddStartButton(Node frame, NewGameViewController view) =>
        frame.Button("Start Game", 1482, 952, RightWidth, 96, isMain: true, size: 32).OnClick(view, view.StartGame, PointerDownEffect.ClickStart);
}
