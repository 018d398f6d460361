/*
 * Puts together the manual's screen and hands its parts to a HelpViewController, which does the
 * work of showing pages. Build registers the page templates first, since the controller looks them
 * up by address, and then fills the controller's fields: the index column, the paper with its
 * scrolling window, the buttons for leafing and the question before a game is abandoned. Index
 * buttons have a template of their own and are made when the controller fills the index.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the manual: sections at the left, the open page on paper beside them, and below it the way to the next.</summary>
public static class HelpTemplate
{
    private const float Left = 48, Top = NavigationBarTemplate.Height + 16;
    /// <summary>
    /// The paper takes what the index column, the gap of 28 and a right margin of 48 leave of a
    /// width of 1920.
    /// </summary>
    private const float PaperLeft = Left + SectionButton.Width + 28, PaperWidth = 1920 - PaperLeft - 48, PaperHeight = 806, Edge = 43;

    private static Template<HelpIndexButton> IndexButton { get; } = new("Section", BuildIndexButton);

    public static void Build(Scene scene)
    {
        HelpPages.Register();
        var help = scene.AddScreen<HelpViewController>(ScreenPictures.Night);
        // OnCreated reads the table of contents under this name, so it has to be set before that
        // runs.
        help.HelpDataFile = HelpPages.Contents;
        help.Node.AddScreenShade();
        var frame = help.Node.AddFrame();
        frame.AddNavigationBar(help, "How to Play", "Play Tutorial").RightButtonClicked += help.PlayTutorialClicked;
        help.IndexButtonPrefab = IndexButton;
        help.LandscapeIndexPanel = frame.Box("Sections", Left, Top, SectionButton.Width, PaperHeight);
        help.LandscapeIndexPanel.Add<ColumnLayout>(c => (c.Spacing, c.ChildAlignment) = (SectionButton.Spacing, new(0.5f, 1)));
        AddPaper(frame, help);
        AddLeafing(frame, help);
        help.AbandonPopup = AbandonPopup.Create(help.Node);
    }

    private static void AddPaper(Node frame, HelpViewController help)
    {
        var paper = frame.Image("Paper", UiPictures.PaperForm, PaperLeft, Top, PaperWidth, PaperHeight);
        paper.CatchesPointer = true;

        // It ends where the paper ends: the shadows of pictures reach beyond their page.
        var window = paper.Node.Box("Window", 0, 0, PaperWidth, PaperHeight);
        window.Add<Mask>();
        help.PageParent = window.Box("Pages", Edge, 0, HelpPages.Width, PaperHeight);
        var knob = paper.Node.ScrollBar(PaperWidth - 28, 36, PaperHeight - 72);
        // ShowContent destroys the old content whenever it brings a page, so there must be a node
        // to destroy even the first time.
        help.ScrollView = paper.Node.Add<ScrollView>(s =>
        {
            (s.Window, s.Edges) = (window.Rect!, ScrollView.Edge.Clamped);

            // The wheel may turn before the first page is there.
            s.Content = Node.Ui("No Page", help.PageParent).Rect!;
            s.VerticalKnob = knob;
        });
    }

    private static void AddLeafing(Node frame, HelpViewController help)
    {
        const float top = Top + PaperHeight + 16, width = 200, height = 56;
        // Measured from here, Previous reaches from -290 to -90, the page number from -80 to 80
        // and Next from 90 to 290.
        float middle = PaperLeft + PaperWidth / 2;
        help.PreviousButton = frame.Button("Previous", middle - 90 - width, top, width, height).OnClick(help, help.ShowPreviousPage).Node;
        help.PageNumberLabel = frame.Line("", middle - 80, top, 160, height, 22, Weight.SemiBold, Palette.Bone);
        help.NextButton = frame.Button("Next", middle + 90, top, width, height, isMain: true).OnClick(help, help.ShowNextPage).Node;
    }

    /// <summary>
    /// Which section it stands for and what a click opens are handed over later, in PopulateIndex.
    /// </summary>
    private static HelpIndexButton BuildIndexButton(Node root)
    {
        var parts = SectionButton.Build(root);
        var view = root.Add<HelpIndexButton>(v => (v.TitleLabel, v.Slider) = (parts.Title, parts.Progress));
        parts.Button.OnClick(view, view.Clicked);
        return view;
    }
}
