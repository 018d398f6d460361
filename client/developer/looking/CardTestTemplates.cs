/*
 * Builds two screens for a frame of 1920 by 1080: a grid of many cards, and a single card shown
 * large and small. Both keep a bar at the top for the controls and use the room below it for
 * cards. The methods only create nodes, hand them to the fields of the controller and connect
 * events; what is shown is up to the controller. The grid's controller ignores changes of the
 * lists until it has started.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the scenes in which developers look at cards.</summary>
internal static class CardTestTemplates
{
    /// <summary>
    /// The bar takes 92 from the top, which leaves 1080 - 92 = 988 for the cards.
    /// </summary>
    private const float Edge = 24, Bar = 92;

    /// <summary>
    /// The place of a name is the number by which the grid's controller picks cards and cell size:
    /// "Scenarios" is 8. A new name in the middle would shift all that follow, so the numbers there
    /// would have to follow too.
    /// </summary>
    private static readonly string[] CardTypes =
        ["Nothing", "Unique powers", "Minor powers", "Major powers", "Fear", "Invaders", "Spirit panels", "Terror levels", "Scenarios", "Adversaries"];

    private static readonly Template<Label> LabelCell = new("Label Cell", static node => node.Add<Label>(static label =>
    {
        (label.Size, label.Weight, label.Color) = (Palette.Rules, Weight.SemiBold, Palette.Bone);
        label.Alignment = new(0.5f);
    }));

    public static void BuildGrid(Scene scene)
    {
        var tester = scene.AddScreen<CardGridTesterViewController>(ScreenPictures.Night);
        var frame = tester.Node.AddFrame();
        var view = frame.Box("Cards", 0, Bar, 1920, 1080 - Bar);
        view.Add<Mask>();
        view.Add<Image>(static image => image.Color = Color.Clear);
        var content = view.Box("Content", 0, 0, 1920, 1080);
        content.Rect!.Pivot = new(0, 1);
        content.Rect.Place(0, 0, 1920, 1080);
        tester.Grid = content.Add<GridLayout>(static grid => grid.FitsChildren = true);
        tester.ScrollView = view.Add<ScrollView>(scroll => scroll.Content = content.Rect);
        tester.LabelCellPrefab = LabelCell;
        tester.FullCardPanel = FullCardTemplate.Create(tester.Node, screen: null);
        tester.CardTypeDropdown = AddList(0, CardTypes);
        // Begins with "Unique powers", which stays if no other choice is remembered. Silently,
        // because the other two lists don't exist yet and the handler reads them.
        tester.CardTypeDropdown.SetSilently(1);
        tester.PlayerCardTypeDropdown = AddList(1, GameConstants.AvailableSpirits);
        // GetNames orders the names by value, and the controller turns the place back into a
        // value. This holds as long as the values run from 0 without gaps.
        tester.CardViewTypeDropdown = AddList(2, Enum.GetNames<CardViewFactory.CardViewType>());

        DropDown AddList(int number, IEnumerable<string> options)
        {
            const float width = 420;
            // Each list begins 444 after the one before: at 24, 468 and 912.
            var list = frame.Choice(Edge + number * (width + Edge), 20, width);
            list.Options.AddRange(options.Select(static option => (option, (Sprite?)null)));
            // Connected after the options are in, so that adding them can't start a filling.
            list.Changed += _ => tester.Populate();
            return list;
        }
    }

    public static void BuildCard(Scene scene)
    {
        const float height = 52;
        var tester = scene.AddScreen<CardTesterViewController>(ScreenPictures.Night);
        var frame = tester.Node.AddFrame();
        tester.IdentifierField = frame.Field(Edge, 20, 560, height);
        // A valid identifier from the start, so that a card can be shown without typing. The list
        // of minor powers must not be empty.
        tester.IdentifierField.Text = GameConstants.AvailableMinorPowerCards[0];
        tester.IdentifierField.Submitted += tester.Create;
        frame.Line("Front", 620, 20, 80, height, 20, Weight.Medium, Palette.Bone, align: 0);
        tester.FrontSideToggle = frame.Switch(700, 26);
        frame.Button("Show", 820, 20, 150, height, isMain: true).OnClick(tester, tester.Create);
        frame.Button("Tutorial", 990, 20, 150, height).OnClick(tester, tester.ShowTutorialEffects);
        frame.Button("Destroy", 1160, 20, 150, height).OnClick(tester, tester.DestroyClicked);
        tester.FullCardViewParent = AddPlace("Large", 700, 1.25f);
        tester.SmallCardViewParent = AddPlace("Small", 1560, 1);

        Node AddPlace(string name, float left, float scale)
        {
            // A box without size, at half the height of the free room: 92 + 988 / 2 = 586. It
            // serves as a point to hang a card on, and its scale applies to whatever is put under
            // it.
            var place = frame.Box(name, left, Bar + (1080 - Bar) / 2, 0, 0);
            place.LocalScale = new(scale);
            return place;
        }
    }
}
