using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What makes a new game different comes near before it begins, and is read for as long as the player likes.
public partial class GameViewController
{
    /// <summary>Leaves room above and below for a few words.</summary>
    private const float IntroductionScale = 1.34f;

    /// <summary>The shade covers windows of any shape.</summary>
    private const float Beyond = 2000;

    /// <summary>Of the plate, when its card has come back.</summary>
    private const float Jump = 0.08f;

    /// <summary>Stays when the player changes to another map meanwhile: he hasn't read everything.</summary>
    private bool _isIntroducing;

    /// <summary>One after the other: the scenario may say how the game is won.</summary>
    private Routine IntroduceModifiers()
    {
        _isIntroducing = true;

        foreach (var plate in new[] { HUDView!.ScenarioPanel!, HUDView.AdversaryPanel! })
            if (plate is { Node.IsActive: true, Card: { } card })
                yield return IntentManager!.Start(Introduce(card, plate.Node));

        _isIntroducing = false;
    }

    private Routine Introduce(CardController card, Node plate)
    {
        // Only an adversary has its rules on the front.
        var (face, back) = (CardViewFactory.CardViewType.FullCardFront, CardViewFactory.CardViewType.FullCardBack);
        bool isFront = card is AdversaryController;
        var panel = TemporaryFullCardPanel!;
        var view = panel.ShowSingleFullCard(card, isFront, hideDuringLoading: false, scale: IntroductionScale);
        view.Fade(0, 0);
        yield return IntentManager!.Start(panel.TurnOver(CreateCover(card, isFront ? back : face, plate.Position), view));

        var words = AddIntroduction(panel.Node, card);
        words.FadeTo(1, GameConstants.FadeDuration);
        yield return IntentManager.Start(DimmingPanel!.ShowForDuration(GameConstants.ForeverDuration, clickToHide: true));

        words.FadeTo(0, GameConstants.FadeDuration);
        yield return IntentManager.Start(panel.PutBack(view, plate.Position));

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
    private static CanvasGroup AddIntroduction(Node parent, CardController card)
    {
        const float width = 1600, height = 1060;
        var (heading, note) = ModifierTexts.Introduce(card);
        var root = Node.Ui("Introduction", parent);
        root.Rect!.SizeDelta = new(width, height);
        root.Cover("Shade", -Beyond).Show(null).Color = Palette.Ink.WithAlpha(0.8f);
        root.Line(heading, 0, 28, width, 50, Palette.PanelTitle, Weight.Light, Palette.Bone);
        root.Line(note, 0, height - 108, width, 36, Palette.LargestRules, Weight.Medium, Palette.Bone);
        root.Line("(click to continue)", 0, height - 66, width, 32, Palette.Rules, Weight.Medium, Palette.Gold);
        return root.Add<CanvasGroup>(static group => group.Alpha = 0);
    }
}
