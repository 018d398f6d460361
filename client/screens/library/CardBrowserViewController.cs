using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The card library: a page for each spirit with its first hand, then all cards, kingdoms and scenarios. Nothing here is being played.</summary>
public sealed class CardBrowserViewController : ViewController
{
    public const string SpiritPage = "Spirit", PowerCardPage = "PowerCard", OtherCardPage = "OtherCard", AdversaryScenarioPage = "AdversaryScenario";

    // Set by the builder.
    public SpiritView SpiritView = null!;
    public LocationView PowerCardsView = null!, OtherCardsView = null!, AdversariesScenariosView = null!;
    public CardBrowserIndexButton[] Buttons = [];

    /// <summary>One of them is seen.</summary>
    public Node[] Panels = [];

    /// <summary>Explain the marks on powers, where there are some.</summary>
    public Node PowerSigns = null!;

    public FullCardPanel FullCardPanel = null!;

    private readonly List<(string Section, string? Value)> _pages = [];
    private int _pageIndex;

    public void ShowPage(int index)
    {
        _pageIndex = index;
        var (section, value) = _pages[index];

        switch (section)
        {
            case SpiritPage: ShowSpirit(value!); break;
            case PowerCardPage: ShowPowerCards(); break;
            case OtherCardPage: ShowOtherCards(); break;
            default: ShowAdversariesScenarios(); break;
        }

        PowerSigns.SetActive(section is SpiritPage or PowerCardPage);

        foreach (var button in Buttons)
            button.UpdateProgress(button.SectionID != section ? 0 : section == SpiritPage ? index + 1 : 1);
    }

    /// <summary>Round in a circle.</summary>
    public void ChangePage(int offset) => TurnTo((_pageIndex + offset + _pages.Count) % _pages.Count);

    public void ShowSection(string section)
    {
        if (_pages.FindIndex(page => page.Section == section) is >= 0 and var index)
            TurnTo(index);
    }

    public void ShowSpirit(string identifier)
    {
        ShowPanel(SpiritView.Node.Parent!, "");
        var spirit = LibraryCards.CreateSpirit(identifier);
        NavigationBar?.SetTitle(spirit.Title);
        SpiritView.Configure(spirit, FullCardPanel);
        ShowFullCard.AllowLeftClicks(SpiritView.HandView!.Node);
        SpiritView.HandView.Node.Get<ScrollView>()!.Normalized = new(0, 1);
    }

    public void ShowPowerCards() => ShowCardPage(PowerCardsView, "Power Cards", LibraryCards.CreatePowerCards);
    public void ShowOtherCards() => ShowCardPage(OtherCardsView, "Other Cards", LibraryCards.CreateOtherCards);
    public void ShowAdversariesScenarios() => ShowCardPage(AdversariesScenariosView, "Adversaries & Scenarios", LibraryCards.CreateAdversariesAndScenarios);

    public void HideAllPanels() => Array.ForEach(Panels, static panel => panel.SetActive(false));

    /// <summary>One card a frame: the page opens at once and fills while the player looks. Each card comes as a whole.</summary>
    public Routine ShowCards(LocationView locationView, IEnumerable<CardController> cards)
    {
        IReadOnlyList<CardController> all = [.. cards];

        foreach (var card in all)
        {
            // Both sides of a blight card matter; the one that the player sees late in a game names the card.
            var type = card.IsBlightCard ? CardViewFactory.CardViewType.FullCardBack : locationView.CardViewType;

            if (locationView.CreateCardView(card, type, _ => all, allowPartialLoading: true) is { } view)
            {
                // The player may have turned the page meanwhile: the card must be there when he comes back.
                Start(view.Emerge(locationView.CardParent!.LocalScale.X));
                var opener = view.Node.Get<ShowFullCard>();
                opener?.OverrideShowFrontSide = card.IsBlightCard ? null : true;
                opener?.AllowLeftClick = true;
            }

            yield return null;
        }
    }

    protected override void OnStarted()
    {
        _pages.AddRange(GameConstants.AvailableSpirits.Select(static spirit => (SpiritPage, (string?)spirit)));
        Buttons[0].Configure(SpiritPage, _pages.Count);
        string[] sections = [PowerCardPage, OtherCardPage, AdversaryScenarioPage];

        for (int i = 0; i < sections.Length; i++)
        {
            _pages.Add((sections[i], null));
            Buttons[i + 1].Configure(sections[i], 1);
        }

        ShowPage(0);
    }

    private void TurnTo(int index)
    {
        SoftSwitch.Dissolve();
        ShowPage(index);
    }

    private void ShowPanel(Node panel, string title)
    {
        HideAllPanels();

        panel.SetActive(true);
        NavigationBar?.SetTitle(title);
    }

    /// <summary>Filled once for each visit of the screen.</summary>
    private void ShowCardPage(LocationView view, string title, Func<IEnumerable<CardController>> create)
    {
        ShowPanel(view.Node, title);

        if (view.CardParent!.Children.Count == 0)
            Start(ShowCards(view, create()));
    }
}
