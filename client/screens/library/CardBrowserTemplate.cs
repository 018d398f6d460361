using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the card library: a row of sections, the open page below it. Cards are so large that all they say can be read.</summary>
internal static class CardBrowserTemplate
{
    private const float Edge = 48, TabHeight = 64, Top = NavigationBarTemplate.Height + TabHeight + 12;
    private const float PageWidth = 1920 - Edge - 20, PageHeight = 1080 - Top - 16;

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
        AddSigns(frame, library);
        var spirit = frame.Box("Spirit", Edge, Top, PageWidth, PageHeight);
        library.SpiritView = FullSpiritTemplates.FrontInLibrary.Create(spirit);
        library.SpiritView.Rect!.Place(0, 10, 900, 600);
        library.PowerCardsView = AddCards(frame, "Power Cards", new(500, 700), columns: 4);
        library.OtherCardsView = AddCards(frame, "Other Cards", new(500, 700), columns: 4);
        library.AdversariesScenariosView = AddCards(frame, "Kingdoms", new(900, 600), columns: 2);
        library.Panels = [spirit, .. new[] { library.PowerCardsView, library.OtherCardsView, library.AdversariesScenariosView }.Select(static view => view.Node)];
        var opened = library.FullCardPanel = FullCardTemplate.Create(library.Node, screen: null);
        (library.PowerCardsView.FullCardPanel, library.OtherCardsView.FullCardPanel, library.AdversariesScenariosView.FullCardPanel) = (opened, opened, opened);
    }

    /// <summary>Between the buttons that leaf.</summary>
    private static void AddSections(Node frame, CardBrowserViewController library)
    {
        const float leaf = 150, gap = 12, width = (1920 - 2 * Edge - 2 * leaf - 5 * gap) / 4;
        frame.Button("Previous", Edge, NavigationBarTemplate.Height, leaf, TabHeight).OnClick(library, () => library.ChangePage(-1));
        frame.Button("Next", 1920 - Edge - leaf, NavigationBarTemplate.Height, leaf, TabHeight).OnClick(library, () => library.ChangePage(1));
        var row = frame.Box("Sections", Edge + leaf + gap, NavigationBarTemplate.Height, 4 * (width + gap), TabHeight);
        row.Add<RowLayout>(static r => r.Spacing = gap);
        library.Buttons = [.. Sections.Select(section =>
        {
            var parts = SectionButton.Build(Node.Ui(section.Title, row), width, TabHeight);
            parts.Title.Text = section.Title;
            parts.Button.OnClick(library, () => library.ShowSection(section.Section));
            return parts.Button.Node.Add<CardBrowserIndexButton>(b => (b.Slider, b.TitleLabel) = (parts.Progress, parts.Title));
        })];
    }

    /// <summary>What the small marks on powers mean. They are dim until then.</summary>
    private static void AddSigns(Node frame, CardBrowserViewController library)
    {
        const float width = 282;
        library.PowerSigns = frame.Box("Signs", 1920 - Edge - 2 * width, 44, 2 * width, 32);
        AddSign(0, "UseAllPowers", "You have used this power");
        AddSign(width, "ReachAllThresholds", "You have reached this line");

        void AddSign(float left, string icon, string text)
        {
            library.PowerSigns.Image(text, "icons/" + icon, left, 0, 32, 32);
            library.PowerSigns.Line(text, left + 42, 0, width - 42, 32, Palette.SmallestRules, Weight.Regular, Palette.Mist, align: 0);
        }
    }

    /// <summary>Whole cards, as large as the columns allow.</summary>
    private static LocationView AddCards(Node frame, string name, Vector2 card, int columns)
    {
        const float gap = 20, inset = 12, bar = 30;
        float scale = ((PageWidth - bar - 2 * inset + gap) / columns - gap) / card.X;
        var view = frame.Box(name, Edge - inset, Top, PageWidth + inset, PageHeight);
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
        var knob = view.ScrollBar(PageWidth + inset - 20, inset, PageHeight - 2 * inset);
        view.Add<ScrollView>(scroll => (scroll.Content, scroll.VerticalKnob) = (cards.Rect, knob));
        return view.Add<LocationView>(location => (location.CardParent, location.CardViewType) = (cards, CardViewFactory.CardViewType.FullCardFront));
    }
}
