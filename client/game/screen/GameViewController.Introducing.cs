using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What makes a new game different comes near before it begins. The first time it is read for as long as the player likes.
public partial class GameViewController
{
    /// <summary>Leaves room above and below for a few words.</summary>
    private const float IntroductionScale = 1.34f;

    /// <summary>Of a whole card at that scale.</summary>
    private const float CardHeight = 804;

    /// <summary>The shade covers windows of any shape.</summary>
    private const float Beyond = 2000;

    /// <summary>Of the plate, when its card has come back.</summary>
    private const float Jump = 0.08f;

    /// <summary>In the player's preferences, beside the identifiers of scenarios and adversaries.</summary>
    private const string MapName = "ThematicMap", EasierRulesName = "EasierRules";

    /// <summary>One after the other: the scenario may say how the game is won.</summary>
    /// <param name="onlyNew">The player has been here before: what he knows doesn't come again.</param>
    private Routine IntroduceModifiers(bool onlyNew)
    {
        var (strip, rules) = (HUDView!, GameController!);

        foreach (var plate in new[] { strip.ScenarioPanel!, strip.AdversaryPanel! })
            if (plate is { Node.IsActive: true, Card: { } card } && !(onlyNew && IsKnown(card.Identifier!)))
                yield return IntentManager!.Start(Introduce(card, plate.Node));

        if (strip.MapPanel is { IsActive: true } map && !IsKnown(MapName))
            yield return IntentManager!.Start(Introduce(RuleSheets.CreateMap(OpenCardPanel(), rules), MapName, "This game is played on another map", map));

        if (strip.EasierPanel is { IsActive: true } star && !IsKnown(EasierRulesName))
            yield return IntentManager!.Start(Introduce(RuleSheets.CreateEasierRules(OpenCardPanel(), rules), EasierRulesName, "This game is easier than others", star));
    }

    private static bool IsKnown(string rules) => SocialHelper.GetProgressHashset(GameConstants.KnownRulesKey).Contains(rules);

    private Routine Introduce(CardController card, Node plate)
    {
        // Only an adversary has its rules on the front.
        var (face, back) = (CardViewFactory.CardViewType.FullCardFront, CardViewFactory.CardViewType.FullCardBack);
        bool isFront = card is AdversaryController;
        var panel = TemporaryFullCardPanel!;
        var view = panel.ShowSingleFullCard(card, isFront, hideDuringLoading: false, scale: IntroductionScale);
        view.Fade(0, 0);
        yield return IntentManager!.Start(panel.TurnOver(CreateCover(card, isFront ? back : face, plate.Position), view));

        var (heading, note) = ModifierTexts.Introduce(card);
        yield return IntentManager.Start(Read(view, card.Identifier!, heading, note, plate));
    }

    /// <summary>What has no card that could turn over comes as it is.</summary>
    private Routine Introduce(CardView sheet, string name, string heading, Node plate)
    {
        sheet.Node.LocalScale = new(IntroductionScale);
        sheet.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        Start(sheet.Emerge(IntroductionScale));
        yield return IntentManager!.Start(Read(sheet, name, heading, "", plate));
    }

    private Node OpenCardPanel()
    {
        TemporaryFullCardPanel!.HideCard();
        TemporaryFullCardPanel.Node.SetActive(true);
        return TemporaryFullCardPanel.Node;
    }

    /// <summary>What is new waits for the player. Then the card goes where he finds it again.</summary>
    private Routine Read(CardView view, string name, string heading, string note, Node plate)
    {
        float duration = IsKnown(name) ? GameConstants.KnownRulesDisplayDuration : GameConstants.ForeverDuration;
        float height = view.Rect!.Size.Y * IntroductionScale;
        var words = AddIntroduction(TemporaryFullCardPanel!.Node, heading, ModifierTexts.DescribeDifficulty(GameController!), note, duration, height);
        words.FadeTo(1, GameConstants.FadeDuration);
        yield return IntentManager!.Start(DimmingPanel!.ShowForDuration(duration, clickToHide: true));

        SocialHelper.UpdateProgressHashset(GameConstants.KnownRulesKey, name);
        words.FadeTo(0, GameConstants.FadeDuration);
        yield return IntentManager.Start(TemporaryFullCardPanel.PutBack(view, plate.Position));

        plate.PunchScale(Jump, GameConstants.ControlBounceDuration, vibrato: 1, elasticity: 0);
    }

    private CardView CreateCover(CardController card, CardViewFactory.CardViewType side, Vector3 place)
    {
        var cover = CardViewFactory.CreateCardView(card, side, TemporaryFullCardPanel!.Node)!;
        cover.Node.Position = place;
        cover.Node.LocalScale = new(TemporaryFullCardPanel.ShrunkScale);
        cover.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        cover.Fade(0, 0);
        cover.Fade(1, GameConstants.FadeDuration / 2);
        return cover;
    }

    /// <summary>Above and below the large card, unseen at first.</summary>
    /// <param name="duration">For which the card stands by itself.</param>
    /// <param name="cardHeight">As it is shown.</param>
    internal static CanvasGroup AddIntroduction(Node parent, string heading, string difficulty, string note, float duration, float cardHeight = CardHeight)
    {
        const float width = 1800, room = 128;
        float height = cardHeight + 2 * room;
        var root = Node.Ui("Introduction", parent);
        root.Rect!.SizeDelta = new(width, height);
        root.Cover("Shade", -Beyond).Show(null).Color = Palette.Ink;

        // The shadow of the card lies below them.
        var words = root.Cover("Words");
        words.Add<Canvas>(static canvas => (canvas.OverridesOrder, canvas.Order) = (true, TemporaryFullCardPanel.TurningSorting + 1));
        words.Line(heading, 0, difficulty.Length == 0 ? 44 : 16, width, 50, Palette.PanelTitle, Weight.Light, Palette.Bone);
        words.Line(difficulty, 0, 72, width, 32, Palette.Rules, Weight.Medium, Palette.Gold);
        words.Line(TextHelper.ReplaceTemplates(note), 0, height - 108, width, 36, Palette.LargestRules, Weight.Medium, Palette.Bone);

        if (duration >= GameConstants.ForeverDuration)
            words.Line("(click to continue)", 0, height - 66, width, 32, Palette.Rules, Weight.Medium, Palette.Gold);

        return root.Add<CanvasGroup>(static group => group.Alpha = 0);
    }
}
