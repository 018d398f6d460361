using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Some things change a game and have no card of their own. These look like the card of a scenario.</summary>
internal static class RuleSheets
{
    /// <summary>With a picture of the first board.</summary>
    public static CardView CreateMap(Node parent, GameController rules)
    {
        var view = Create(
            parent, ModifierTexts.MapTitle, $"Difficulty {ModifierTexts.FindMapDifficulty(rules)}", ModifierTexts.DescribeMap(rules),
            "Whoever drew this map has walked every shore and climbed every ridge. Nothing on it was evened out to please a general.");
        view.CardImage!.Node.Add<BoardLookPreview>(preview =>
        {
            preview.Board = rules.IslandController.IslandBoardControllers[0].Identifier!;
            preview.IsThematic = true;
            preview.Picture = view.CardImage;
        }).Refresh();
        return view;
    }

    /// <summary>With the star that stands beside the numbers of such games.</summary>
    public static CardView CreateEasierRules(Node parent, GameController rules)
    {
        var (title, text) = ModifierTexts.DescribeEasierRules(rules);
        var view = Create(parent, title, "", text, "The island is patient with those who are still learning its paths.");
        view.ArtGround!.Node.Line("*", 0, 40, 300, 200, 190, Weight.Light, Palette.Gold);
        view.CardImage!.Enabled = false;
        return view;
    }

    private static ScenarioCardView Create(Node parent, string title, string difficulty, string text, string story)
    {
        var view = (ScenarioCardView)ModifierCardTemplates.ScenarioBack.Create(parent);
        view.TitleLabel!.Text = title;
        view.DifficultyLabel!.Text = difficulty;
        view.FlavorLabel!.Text = story;
        view.BodyLabel!.Size = Palette.LargestRules;
        view.BodyLabel.Text = TextHelper.ReplaceTemplates(text);
        return view;
    }
}
