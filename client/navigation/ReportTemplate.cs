/*
 * Builds the nodes of the report form and hands them to a UserReportingPanel through its fields;
 * the panel does the work when buttons are clicked. Form, progress and confirmation are separate
 * popups under one root with its own canvas, each hidden until its own root is shown. The error
 * strip is a plain node beside them, so it can be seen together with the form.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the form for problem reports, above everything else on its screen.</summary>
public static class ReportTemplate
{
    /// <summary>
    /// Right is where the second column begins: 44 + 700 + 40 = 784. That leaves 1240 - 784 - 44 =
    /// 412 for its width.
    /// </summary>
    private const float Width = 1240, Height = 760, Edge = 44, Column = 700, Right = Edge + Column + 40;

    private static readonly string[] Categories = ["Wrong Rule", "Game Stuck", "Picture or Sound", "Text", "Idea"];

    /// <param name="canvas">Of the screen.</param>
    public static UserReportingPanel Create(Node canvas)
    {
        var root = canvas.Cover("Problem Report");
        root.Add<Canvas>(static front => (front.OverridesOrder, front.Layer, front.Order) = (true, Layer.Front, GameConstants.ScreenDepth));
        // This canvas gets a hit tester of its own, as the canvases from AddScreen do.
        root.Add<HitTester>();
        var view = root.Add<UserReportingPanel>();
        AddForm(view, root);
        var sending = Popup.Create(root, "Saving your report…", 560, 190);
        view.SubmittingPopup = sending.Root;
        // Empty at first: the panel holds the label and can write the progress into it.
        view.ProgressText = sending.AddText("", 100, 40);
        var sent = Popup.Create(root, "Report saved", 760, 300);
        (view.SentPopup, view.SentText) = (sent.Root, sent.AddText("", 92, 110));
        sent.AddCloseButton("OK", 0, 160, isMain: true);
        AddError(view, root);
        return view;
    }

    private static void AddForm(UserReportingPanel view, Node root)
    {
        var form = Popup.Create(root, "Report a Problem", Width, Height);
        view.UserReportForm = form.Root;
        var window = form.Window;
        window.Caption("In a few words", Edge, 104, Column);
        view.SummaryInput = AddField(window, "What is wrong?", 132, 56, isLong: false);
        window.Caption("What happened, and what did you expect?", Edge, 212, Column);
        view.DescriptionInput = AddField(window, "What did you do just before? What should have happened instead?", 240, 330, isLong: true);
        window.Caption("Category", Right, 104, 300);
        view.CategoryDropdown = window.Choice(Right, 132, Width - Right - Edge);
        view.CategoryDropdown.Options.AddRange(Categories.Select(static category => (category, (Sprite?)null)));
        view.CategoryDropdown.Value = 0;
        // The caption is set by hand to match the chosen value, so both must name the same
        // category.
        view.CategoryDropdown.Caption!.Text = Categories[0];
        window.Caption("Your screen right now", Right, 212, 360);
        // Keeps the shape 16:9: 412 wide gives 231.75 high, so the picture ends at about 472,
        // above the note at 500.
        view.ThumbnailViewer = window.Image("Picture", (Sprite?)null, Right, 240, Width - Right - Edge, (Width - Right - Edge) * 9 / 16);
        var note = window.Label("Note", Right, 500, Width - Right - Edge, 130, Palette.SmallestRules, color: Palette.Mist);
        note.Text = "Your last game, the log and this picture are included. The report stays on this computer, in a folder next to your saved games, until you pass it on.";
        // The address is read at the click, not while building, so it may be set on the panel
        // later. Place 0 is the rightmost; Cancel at place 1 ends 18 before this button begins.
        form.AddButton("Save Report", 0, 200, isMain: true).Bindings.Add((view, () => view.SubmitUserReport(sendEmail: view.SupportAddress.Length > 0)));
        form.AddButton("Cancel", 1, 170).Bindings.Add((view, view.CancelUserReport));

        // The back key closes it, too, but whatever was written is there again the next time.
        window.Box("Back Key", 0, 0, 0, 0).Add<HideOnClick>(hide =>
        {
            (hide.objectToHide, hide.SupportBackButton) = (form.Root, true);
            // HideOnClick hides the form without asking the panel, which learns of it only through
            // this event.
            hide.OnObjectHidden += _ => view.PutAside();
        });
    }

    /// <summary>
    /// The hint also names the node of the field. Long fields take several lines and show the hint
    /// at the top, others in the middle of their height.
    /// </summary>
    private static TextField AddField(Node window, string hint, float top, float height, bool isLong)
    {
        var face = window.Image(hint, "frames/field-normal", Edge, top, Column, height);
        face.CatchesPointer = true;
        // The hint is inset by 18 on the left and right, and by 12 above and below in long fields:
        // 330 high leaves 306.
        var words = face.Node.Label("Hint", 18, isLong ? 12 : 0, Column - 36, height - (isLong ? 24 : 0), Palette.Rules, color: Palette.Mist.WithAlpha(0.7f));
        (words.Text, words.Alignment) = (hint, new(0, isLong ? 1 : 0.5f));
        return face.Node.Add<TextField>(field =>
        {
            (field.Normal, field.Over) = (face.Sprite, Assets.Sprite("frames/field-hover"));
            (field.Active, field.Off) = (Assets.Sprite("frames/field-focus"), Assets.Sprite("frames/field-disabled"));
            (field.Hint, field.MultiLine) = (words, isLong);
        });
    }

    private static void AddError(UserReportingPanel view, Node root)
    {
        var place = Node.Ui("Error", root);
        place.Rect!.SizeDelta = new(820, 84);
        // Measured from the middle: 380 is the edge of the form, and 56 less half the strip's
        // height of 84 leaves a gap of 14.
        place.Rect.AnchoredPosition = new(0, -Height / 2 - 56);
        place.Show(Assets.Sprite("frames/panel-ink"));
        place.Image("Edge", (Sprite?)null, 0, 22, 4, 40).Color = Palette.Danger;
        view.ErrorPopup = place;
        view.ErrorText = place.Line("", 28, 0, 764, 84, Palette.Rules, Weight.Medium, Palette.Bone, align: 0);
        view.ErrorText.MinimumSize = Palette.Caption;
        // Popup.Create hides its own root, but this node is made without it and has to be hidden
        // here.
        place.SetActive(false);
    }
}
