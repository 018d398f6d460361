/*
 * Leads through the manual and keeps the open page, the index buttons and the page number in step.
 * OnCreated reads the table of contents, which ConfigureWithParameters needs to look up a wanted
 * page; OnStarted then fills the index and shows that page, or the first one if none was found.
 * Index buttons, Next and Previous all end in ShowPage, which creates the page from its template,
 * swaps it into the scroll view and updates the progress. ShowForGameState opens the same screen
 * over a game, at the page that fits its state.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The manual: sections of pages to leaf through, from the main menu or above a game.</summary>
public sealed class HelpViewController : ViewController
{
    /// <summary>The section with a page for each step of a turn.</summary>
    private const string TurnSection = "gameplay";

    // Set by the builder.
    public string HelpDataFile = "";
    public Template<HelpIndexButton> IndexButtonPrefab = null!;
    public Node LandscapeIndexPanel = null!;
    public ScrollView ScrollView = null!;
    public Node PageParent = null!;
    public Node NextButton = null!, PreviousButton = null!;
    public Label PageNumberLabel = null!;
    public AbandonPopup AbandonPopup = null!;

    /// <summary>
    /// Filled by PopulateIndex; ShowProgress passes over a section that has no button here.
    /// </summary>
    private readonly Dictionary<HelpSection, HelpIndexButton> _buttons = [];
    private HelpDataModel _dataModel = null!;
    /// <summary>
    /// Set before OnStarted if a certain page was asked for; null there means the manual opens at
    /// its first page.
    /// </summary>
    private HelpPage? _currentPage;
    private string _changes = "";
    /// <summary>
    /// Done from the start, so that the first click on Play Tutorial gets through.
    /// </summary>
    private Handle _question = Handle.Done;

    /// <summary>Above the game, open at what happens now.</summary>
    public static void ShowForGameState(StateController? state)
    {
        // These are page identifiers in the section TurnSection. A missing state ends in null just
        // like one without a page.
        string? page = state?.StateType switch
        {
            StateType.PlayerSetup or StateType.InvadersStartingAction => "setup",
            StateType.SpiritPhase => "spirit",
            StateType.FastPower => "fast-power",
            StateType.BlightedIsland or StateType.Fear => "invader1",
            StateType.Ravage => "invader2",
            StateType.Build or StateType.Explore or StateType.HighImmigration => "invader3",
            StateType.AdvanceInvaderCards or StateType.SlowPower or StateType.TimePasses => "invader4",
            _ => null,
        };

        if (page == null)
            Log.Warning($"No help context specified for state: {state}");

        string changes = state?.GameController is { } rules ? GoalTexts.DescribeChanges(rules) : "";
        // The changes are read from the third place, so empty strings hold the first two when no
        // page fits. The manual then opens at its first page but still tells what is different.
        MenuController.PresentModalViewController(AppScreens.Help, null, page == null ? ["", "", changes] : [TurnSection, page, changes]);
    }

    /// <param name="args">A section, perhaps one of its pages, and then how the game below is won and lost otherwise than usual.</param>
    public override void ConfigureWithParameters(object[] args)
    {
        // Hidden for now; OnStarted brings it back only if no certain page is to be opened.
        NavigationBar?.SetRightButtonVisible(false, "");
        _changes = args is [_, _, string changes, ..] ? changes : "";

        if (args is not [string { Length: > 0 } wantedSection, ..])
            return;

        // A section or page that isn't found leaves null here, and OnStarted falls back to the
        // first page.
        _currentPage = FindPage(wantedSection, args is [_, string { Length: > 0 } page, ..] ? page : null);
    }

    /// <summary>What isn't there is reported.</summary>
    public HelpPage? FindPage(string wantedSection, string? wantedPage)
    {
        if (_dataModel.Sections.FirstOrDefault(section => section.Identifier == wantedSection) is not { } section)
        {
            Log.Error("Could not find section " + wantedSection);
            return null;
        }

        // Without a wanted page the section opens at its start, so it must have at least one page.
        if (wantedPage == null)
            return section.Pages[0];

        var found = section.Pages.FirstOrDefault(page => page.Identifier == wantedPage);

        if (found == null)
            Log.Error("Could not find page " + wantedPage);

        return found;
    }

    public void ShowFirstPage()
    {
        if (_dataModel.Sections.Count > 0)
            ShowPage(_dataModel.Sections[0].Pages[0]);
    }

    public void ShowNextPage()
    {
        if (_currentPage != null)
            ShowPage(_dataModel.FindNextPage(_currentPage));
    }

    public void ShowPreviousPage()
    {
        if (_currentPage != null)
            ShowPage(_dataModel.FindPreviousPage(_currentPage));
    }

    /// <summary>
    /// If the template is missing, the old page stays in view, but progress and current page still
    /// move on, so that leafing leads past the gap.
    /// </summary>
    public void ShowPage(HelpPage page)
    {
        Log.Debug("ShowPage: " + page.Name);
        SoftSwitch.Dissolve();
        string address = HelpPages.Folder + page.Name;

        if (Assets.Template<HelpPageView>(address) is { } template)
            ShowContent(template.Create(PageParent), TellsHowToWin(page) ? _changes : "");
        else
            Log.Error("Could not load help page: " + address);

        ShowProgress(page);
        _currentPage = page;
    }

    public void PopulateIndex(Node parent)
    {
        // An index that is already there is kept, so a second call adds no second set of buttons.
        if (parent.Children.Count > 0)
            return;

        foreach (var section in _dataModel.Sections)
        {
            var button = _buttons[section] = IndexButtonPrefab.Create(parent);
            button.ConfigureWithSection(section, () => ShowPage(section.Pages[0]));
        }
    }

    /// <summary>A game in progress isn't given up without a question, least of all the one that waits below.</summary>
    public void PlayTutorialClicked()
    {
        // While the question is still open, further clicks do nothing.
        if (_question.IsDone)
            _question = Start(AbandonPopup.AskBefore(static () =>
            {
                NewGameDataContainer.CreateInstance(dontDestroy: true).ConfigureForTutorial();
                TypedPreferences.SetBool(GameConstants.UsingThematicMapKey, false);
                MenuController.PushViewController(AppScreens.Loading);
            }));
    }

    protected override void OnCreated() => _dataModel = new(Assets.Text(HelpDataFile) ?? "");

    protected override void OnStarted()
    {
        PopulateIndex(LandscapeIndexPanel);

        if (_currentPage != null)
        {
            ShowPage(_currentPage);
            return;
        }

        ShowFirstPage();
        NavigationBar?.SetRightButtonVisible(true, "Play Tutorial");
    }

    /// <summary>
    /// Goes by the page's identifier alone, whatever section it is in.
    /// </summary>
    private static bool TellsHowToWin(HelpPage page) => page.Identifier is "goal" or "invader1";

    private void ShowContent(HelpPageView page, string changes)
    {
        // Added before the templates are replaced, so that those in the changes are replaced too.
        // Only the page just created is altered, and the next one starts from its own text again.
        if (changes.Length > 0)
            page.Body.Text = $"<b>Different in this game</b>\n{changes}\n\n{page.Body.Text}";

        var labels = new List<Label>();
        page.Node.GetInChildren(labels, inactive: true);

        foreach (var label in labels.Where(static label => label.Text.Length > 0))
            label.Text = TextHelper.ReplaceTemplates(label.Text);

        // Measures the body, so it has to wait until the texts are final; otherwise the page would
        // get the height of the old text.
        page.Arrange();
        ScrollView.Content.Node.Destroy();
        ScrollView.Content = page.Node.Rect!;
        // Only after the new content is in place, so that it's the new page that starts at its
        // top.
        ScrollView.Normalized = new(0, 1);
    }

    private void ShowProgress(HelpPage page)
    {
        // With sections of 3 and 4 pages and the second page of the second one open, number
        // becomes 3 + 2 = 5 and total ends at 7, shown as "5/7".
        int number = 0, total = 0;

        foreach (var section in _dataModel.Sections)
        {
            // Counts from 1. Sections other than the open one get 0, which also clears the
            // progress their buttons showed before.
            int place = section == page.Section ? section.Pages.ToList().IndexOf(page) + 1 : 0;

            // Up to the page that is open: the sections before it, and its own up to there.
            if (place > 0)
                number = total + place;

            total += section.Pages.Count;

            if (_buttons.TryGetValue(section, out var button))
                button.UpdateProgress(place);
        }

        PageNumberLabel.Text = $"{number}/{total}";

        // The way goes round.
        Name(PreviousButton, number == 1 ? "Last Page" : "Previous");
        // Needs the finished total, so the buttons are named after the loop.
        Name(NextButton, number == total ? "First Page" : "Next");

        // Relies on the label being the button's first child.
        static void Name(Node button, string text) => button.Children[0].Get<Label>()!.Text = text;
    }
}
