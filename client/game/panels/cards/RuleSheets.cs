using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Some things change a game and have no card of their own. These look like the card of a scenario.</summary>
internal static class RuleSheets
{
    /// <summary>So near that the first board fills the window, without its rim.</summary>
    private const float Nearness = 70;

    /// <summary>With a picture of the first board.</summary>
    public static CardView CreateMap(Node parent, GameController rules)
    {
        var view = Create(
            parent, ModifierTexts.MapTitle, $"Difficulty {ModifierTexts.FindMapDifficulty(rules)}", ModifierTexts.DescribeMap(),
            "Whoever drew this map has walked every shore and climbed every ridge. Nothing on it was evened out to please a general.");
        view.CardImage!.Enabled = false;
        view.ArtGround!.Node.Add<Mask>();
        var picture = view.ArtGround.Node.Cover("Board", -Nearness).Show(null);
        picture.Cover = true;
        picture.Node.Add<BoardLookPreview>(preview =>
        {
            preview.Board = rules.IslandController.IslandBoardControllers[0].Identifier!;
            preview.IsThematic = true;
            preview.Picture = picture;
        }).Refresh();
        return view;
    }

    /// <summary>With one who shows others the way.</summary>
    public static CardView CreateEasierRules(Node parent, GameController rules)
    {
        var (title, text) = ModifierTexts.DescribeEasierRules(rules);
        var view = Create(parent, title, "", text, "The island is patient with those who are still learning its paths.");
        view.LoadCardImage(view.CardImage, "VigorOfTheBreakingDawn", callback: null);
        return view;
    }

    private static ScenarioCardView Create(Node parent, string title, string difficulty, string text, string story)
    {
        var view = (ScenarioCardView)ModifierCardTemplates.RuleSheet.Create(parent);
        view.TitleLabel!.Text = title;
        view.DifficultyLabel!.Text = difficulty;
        view.FlavorLabel!.Text = story;
        (view.BodyLabel!.Size, view.BodyLabel.Alignment) = (Palette.LargestRules, new(0, 0.5f));
        view.BodyLabel.Text = TextHelper.ReplaceTemplates(text);
        CutRest(view);
        return view;
    }

    /// <summary>The sheet ends where both texts have ended.</summary>
    private static void CutRest(ScenarioCardView view)
    {
        Node text = view.BodyLabel!.Node, paper = text.Parent!;
        float rest = MathF.Floor(Math.Min(FindRest(view.BodyLabel), FindRest(view.FlavorLabel!)));

        foreach (var part in new[] { text, paper })
            PinchableScrollRect.SetPivot(part, new(0.5f, 1));

        foreach (var part in new[] { text, paper, view.Node })
            part.Rect!.SizeDelta -= new Vector2(0, Math.Max(0, rest));

        static float FindRest(Label label) => label.Node.Rect!.Size.Y - label.PreferredSize.Y;
    }
}
