/*
 * Builds a FeedbackPanel by hand from bare fields, labels and buttons, fills in the three texts
 * and calls Send directly. The status label and the state of the send button then show how far the
 * form got.
 */
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Developer;

/// <summary>The testers' old form says what is missing.</summary>
public sealed class FeedbackPanelTests : ViewTest
{
    /// <summary>
    /// The first row lacks everything and expects the name's message alone, so the name is checked
    /// before the rest. A lone @ between spaces counts as no name, while a name passes with or
    /// without it.
    /// </summary>
    [Theory]
    [InlineData("", "", "", "Trello name is required.")]
    [InlineData(" @ ", "Stuck", "It hangs.", "Trello name is required.")]
    [InlineData("@wren", "", "It hangs.", "Subject is required.")]
    [InlineData("wren", "Stuck", "", "Details are required.")]
    [InlineData("wren", "Stuck", "It hangs.", "Sending...")]
    public void TheFirstGapIsTold(string name, string subject, string details, string status)
    {
        var node = Add<Image>(Root).Node;
        var panel = node.Add<FeedbackPanel>(panel =>
        {
            (panel.TrelloNameInputField, panel.SubjectInputField, panel.BodyInputField) = (AddField(), AddField(), AddField());
            (panel.StatusLabel, panel.SendButtonLabel) = (node.Label("Status", 0, 0, 300, 40, 20), node.Label("Send", 0, 0, 300, 40, 20));
            (panel.SendButton, panel.ViewCardButton, panel.CloseButton) = (node.Button("Send", 0, 0, 100, 40), node.Button("View", 0, 0, 100, 40), node.Button("Close", 0, 0, 100, 40));
        });
        (panel.TrelloNameInputField.Text, panel.SubjectInputField.Text, panel.BodyInputField.Text) = (name, subject, details);
        panel.Send();
        // The button must stay usable after a refusal, so that the tester can try again, and be
        // locked once sending has begun.
        Assert.Equal((status, status != "Sending..."), (panel.StatusLabel.Text, panel.SendButton.Interactable));

        TextField AddField() => node.Box("Field", 0, 0, 300, 40).Add<TextField>();
    }
}
