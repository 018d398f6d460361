using System.Text;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A divider of the fear deck: the terror level and what wins the game then.</summary>
public class TerrorLevelCardView : CardView
{
    public Label? TerrorLevelLabel;

    /// <summary>In place of the level on the last card, which ends the game.</summary>
    public Node? VictorySign;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);
        var terror = (TerrorLevelCardController)card;
        bool hasConditions = terror.TerrorLevelCard.VictoryConditions != null;

        if (TitleLabel != null)
            (TitleLabel.Text, TitleLabel.Enabled) = ("TERROR LEVEL", hasConditions);

        if (TerrorLevelLabel != null)
            (TerrorLevelLabel.Text, TerrorLevelLabel.Enabled) = (GameConstants.TerrorLevelNames[terror.TerrorLevel - 1], hasConditions);

        VictorySign?.SetActive(!hasConditions);

        if (BodyLabel != null)
            BodyLabel.Text = TextHelper.ReplaceTemplates(DescribeGoal(terror));
    }

    /// <summary>A scenario with victories of its own says them in words.</summary>
    private static string DescribeGoal(TerrorLevelCardController terror) => terror switch
    {
        { GameController.ScenarioController.Victory: not null } => $"<size=36%>{GoalTexts.DescribeVictory(terror)}</size>",
        { TerrorLevelCard.VictoryConditions: null } => "<size=75%>VICTORY</size>{BR}<size=25%>WHEN REVEALED</size>",
        _ => DescribeConditions(terror.VictoryConditions),
    };

    /// <summary>The icons of the pieces that must be gone, crossed out.</summary>
    private static string DescribeConditions(IEnumerable<VictoryCondition> conditions)
    {
        var text = new StringBuilder("<size=35%>VICTORY CONDITION:</size>\n");

        foreach (var condition in conditions)
        {
            string piece = condition switch
            {
                VictoryCondition.NoExplorers => "Explorer",
                VictoryCondition.NoTowns => "Town",
                _ => "City",
            };
            text.Append($"{{{piece}}}<size=75%><space=-1.8em>{{Without}}</size>");

            if (condition != VictoryCondition.NoExplorers)
                text.Append('\n');
        }

        return text.ToString().TrimEnd();
    }
}
