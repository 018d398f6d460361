using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A box says something to the player.</summary>
public class MessageActionView : GameActionView<MessageAction>
{
    /// <summary>Around the text.</summary>
    public const float Margin = 56;

    // Set by the builder: the box stands in the middle.
    public Node MessagePanel = null!;
    public Label MessageLabel = null!;

    /// <summary>Above the text, in its margin.</summary>
    public Label HeadingLabel = null!;

    /// <summary>Where the box comes from and goes to.</summary>
    public Vector3 AnimationOffset;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(MessageAction action)
    {
        if (action.GameController!.RuleAtWork != null && HUDView.RuleNotices?.TakeAsSaid(action.Message) == false)
            yield break;

        float move = GameConstants.FadeDuration;
        MessageLabel.Text = TextHelper.ReplaceTemplates(action.Message);
        HeadingLabel.Text = FindHeading(action);

        try
        {
            MessagePanel.SetActive(true);
            MessagePanel.Rect!.SetSize(MessagePanel.Rect.Size.X, MessageLabel.PreferredSize.Y + 2 * Margin);
            MessagePanel.LocalPosition = AnimationOffset;
            MessagePanel.MoveTo(Vector3.Zero, move).With(Ease.CubicOut);
            yield return Start(DimmingPanel.ShowForDuration(move + GameConstants.MessageDuration, clickToHide: true));

            Tweens.Kill(MessagePanel);
            MessagePanel.MoveTo(AnimationOffset, move).With(Ease.CubicIn);
            yield return Wait.Seconds(move);
        }
        finally
        {
            // Also when another game comes onto the screen.
            Tweens.Kill(MessagePanel);
            MessagePanel.SetActive(false);
        }
    }

    /// <summary>The card that says it, unless its words begin with its name, and the spirit if it doesn't concern all.</summary>
    private static string FindHeading(MessageAction action)
    {
        string? card = action.SourceCardController?.Title;
        var spirits = action.Spirits.Count < action.GameController!.SpiritControllers.Count ? action.Spirits : [];
        return string.Join(" · ", spirits.Select(static spirit => spirit.Title)
            .Prepend(action.Message.StartsWith($"<b>{card}", StringComparison.Ordinal) ? null : card)
            .OfType<string>());
    }
}
