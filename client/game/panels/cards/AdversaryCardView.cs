using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The kingdom behind the invaders, with its levels.</summary>
public class AdversaryCardView : CardView
{
    // Set by the builder.
    public Label? AdditionalLossConditionLabel, StageIIEscalationLabel;

    /// <summary>Hidden with the condition: most kingdoms have none.</summary>
    public Node? LossContainer;
    public AdversaryLevelView[] LevelViews = [];
    public Label? ActiveLevelLabel, BaseDifficultyLabel;

    /// <summary>"Sweden", where there is little room.</summary>
    public bool UseShortTitle;

    /// <summary>Around the number of the level, and what is seen in its place without one.</summary>
    public Node? LevelBadge, BaseLevelBadge;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);
        var adversary = (AdversaryController)card;

        // A long name may go on in the next line.
        if (UseShortTitle && TitleLabel != null)
            TitleLabel.Text = adversary.ShortTitle?.Replace("-", $"-{Label.Joint}") ?? "";

        bool canLose = !string.IsNullOrEmpty(adversary.AdditionalLossCondition) && !string.IsNullOrEmpty(adversary.AdditionalLossConditionTitle);
        LossContainer?.SetActive(canLose);

        if (AdditionalLossConditionLabel != null && canLose)
            AdditionalLossConditionLabel.Text = Describe(adversary.AdditionalLossConditionTitle, adversary.AdditionalLossCondition);

        if (StageIIEscalationLabel != null)
            StageIIEscalationLabel.Text = "<size=84%>When a card has this sign:</size>\n" + Describe(adversary.StageIIEscalationTitle, adversary.StageIIEscalationBody);

        if (LevelViews.Length >= adversary.AdversaryLevelControllers.Count)
            for (int i = 0; i < adversary.AdversaryLevelControllers.Count; i++)
                LevelViews[i].Configure(adversary.AdversaryLevelControllers[i], adversary.Level);

        if (ActiveLevelLabel != null)
        {
            (LevelBadge ?? ActiveLevelLabel.Node).SetActive(adversary.Level != null);
            BaseLevelBadge?.SetActive(adversary.Level == null);
            ActiveLevelLabel.Text = adversary.Level?.ToString() ?? "";
            ActiveLevelLabel.Color = Palette.Adversaries.GetValueOrDefault(adversary.Identifier ?? "", Color.White);
        }

        if (BaseDifficultyLabel != null)
            BaseDifficultyLabel.Text = $"BASE DIFFICULTY {adversary.BaseDifficulty}";
    }

    /// <summary>While a new game is set up, the player clicks the levels of the card.</summary>
    public override List<Graphic> GetGraphicsToDisableForFullView() =>
        Scenes.Active?.Name == "NewGame" ? [.. new[] { Node.Get<Graphic>() }.OfType<Graphic>()] : base.GetGraphicsToDisableForFullView();

    public void EnableLevelButtons(bool buttonsEnabled, Action<int?> callback)
    {
        foreach (var view in LevelViews)
            view.EnableButton(buttonsEnabled, callback);
    }

    private static string Describe(string? title, string? body) => TextHelper.ReplaceTemplates($"<b>{title}:</b> {body}");
}
