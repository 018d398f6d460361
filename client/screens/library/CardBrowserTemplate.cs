using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the card library: sections at the left, the open page beside them.</summary>
internal static class CardBrowserTemplate
{
    private const float Edge = 48, Top = NavigationBarTemplate.Height + 8, PageLeft = Edge + SectionButton.Width + 26;
    private const float PageWidth = 1920 - PageLeft - 22, PageHeight = 1080 - Top - 20;

    private static readonly (string Section, string Title)[] Sections =
    [
        (CardBrowserViewController.SpiritPage, "Spirits"),
        (CardBrowserViewController.PowerCardPage, "Power Cards"),
        (CardBrowserViewController.OtherCardPage, "Other Cards"),
        (CardBrowserViewController.AdversaryScenarioPage, "Adversaries & Scenarios"),
    ];

    public static void Build(Scene scene)
    {
        var library = scene.AddScreen<CardBrowserViewController>(ScreenPictures.Night);
        library.Node.AddScreenShade();
        var frame = library.Node.AddFrame();
        frame.AddNavigationBar(library, "Card Library");
        AddSections(frame, library);
        var spirit = frame.Box("Spirit", PageLeft, Top, PageWidth, PageHeight);
        library.SpiritView = FullSpiritTemplates.FrontInLibrary.Create(spirit);
        library.SpiritView.Rect!.Place(0, (PageHeight - 600) / 2, 900, 600);
        library.PowerCardsView = AddCards(frame, "Power Cards", new(500, 700), columns: 6);
        library.OtherCardsView = AddCards(frame, "Other Cards", new(500, 700), columns: 6);
        library.AdversariesScenariosView = AddCards(frame, "Kingdoms", new(900, 600), columns: 3);
        library.Panels = [spirit, .. new[] { library.PowerCardsView, library.OtherCardsView, library.AdversariesScenariosView }.Select(static view => view.Node)];
        var opened = library.FullCardPanel = FullCardTemplate.Create(library.Node, screen: null);
        (library.PowerCardsView.FullCardPanel, library.OtherCardsView.FullCardPanel, library.AdversariesScenariosView.FullCardPanel) = (opened, opened, opened);
    }

    private static void AddSections(Node frame, CardBrowserViewController library)
    {
        var column = frame.Box("Sections", Edge, Top, SectionButton.Width, PageHeight);
        column.Add<ColumnLayout>(c => (c.Spacing, c.ChildAlignment) = (SectionButton.Spacing, new(0.5f, 1)));
        library.Buttons = [.. Sections.Select(section =>
        {
            var parts = SectionButton.Build(Node.Ui(section.Title, column));
            parts.Title.Text = section.Title;
            parts.Button.OnClick(library, () => library.ShowSection(section.Section));
            return parts.Button.Node.Add<CardBrowserIndexButton>(b => (b.Slider, b.TitleLabel) = (parts.Progress, parts.Title));
        })];
        AddSign(frame, "UseAllPowers", "You have used this power", 1080 - 200);
        AddSign(frame, "ReachAllThresholds", "You have reached this line", 1080 - 160);
        const float width = 148, height = 56;
        frame.Button("Previous", Edge, 1080 - 40 - height, width, height).OnClick(library, () => library.ChangePage(-1));
        frame.Button("Next", Edge + SectionButton.Width - width, 1080 - 40 - height, width, height).OnClick(library, () => library.ChangePage(1));
    }

    /// <summary>What the small marks on powers mean. They are dim until then.</summary>
    private static void AddSign(Node frame, string icon, string text, float top)
    {
        frame.Image(text, "icons/" + icon, Edge, top, 32, 32);
        frame.Line(text, Edge + 44, top, SectionButton.Width - 44, 32, Palette.SmallestRules - 1, Weight.Regular, Palette.Mist, align: 0);
    }

    /// <summary>Whole cards, as large as the columns allow.</summary>
    private static LocationView AddCards(Node frame, string name, Vector2 card, int columns)
    {
        const float gap = 22, inset = 16, bar = 34;
        float scale = ((PageWidth - bar - 2 * inset + gap) / columns - gap) / card.X;
        var view = frame.Box(name, PageLeft, Top, PageWidth, PageHeight);
        view.Add<Mask>();
        view.Add<Image>(image => image.Color = Color.Clear);
        var cards = view.Box("Content", 0, 0, (PageWidth - bar) / scale, PageHeight / scale);
        cards.Rect!.Pivot = new(0, 1);
        cards.Rect.Place(0, 0, (PageWidth - bar) / scale, PageHeight / scale);
        cards.LocalScale = new(scale);
        cards.Add<GridLayout>(grid =>
        {
            (grid.Cell, grid.Spacing, grid.Columns, grid.FitsChildren) = (card, gap / scale, columns, true);
            grid.Padding = new(inset / scale);
        });
        var knob = view.ScrollBar(PageWidth - 24, inset, PageHeight - 2 * inset);
        view.Add<ScrollView>(scroll => (scroll.Content, scroll.VerticalKnob) = (cards.Rect, knob));
        return view.Add<LocationView>(location => (location.CardParent, location.CardViewType) = (cards, CardViewFactory.CardViewType.FullCardFront));
    }
}
