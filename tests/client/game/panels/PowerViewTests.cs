using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>Powers are aimed by dragging; thresholds and hands on the way there.</summary>
public sealed class PowerViewTests : ViewTest
{
    /// <summary>However much they have to say: long texts get wider rows instead of smaller ones.</summary>
    [Fact]
    public void InnatePowersFillTheWidthOfTheirPanel()
    {
        foreach (var spirit in AllSpirits.Create(new GalleryCards().Game))
        {
            var view = CreateSpiritView(spirit, CardViewType.FullCardFront, Root, fullCardPanel: null, showHand: false)!;
            Wait(0.1f);
            var list = view.InnatePowersPanel!;
            float share = list.Children[0].Rect!.Size.X * list.LocalScale.X / list.Parent!.Rect!.Size.X;
            Assert.True(share is > 0.9f and < 1.01f, $"{spirit.Title}: {share}");
            view.Node.Destroy();
        }
    }

    [Fact]
    public void APowerDraggedOntoASpiritIsUsedOnIt()
    {
        var game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 0, StateType.FastPower);
        var card = game.CardControllers.OfType<PowerCardController>().First(card => card.Identifier == "BoonOfVigor");
        game.SpiritControllers[0].PlayArea.Location.AddCard(card.Card);
        card.PowerController.Power.AddToRepeatList(card.Card);
        var prompt = new UsePowerActivation(game, null, card);
        prompt.EvaluateIsEnabled();
        var decision = Root.Add<UsePowerActivationView>(v => v.GameViewController = Root.Add<GameViewController>());
        var panel = SpiritPanelTemplate.Create(Root, 1, 2);
        panel.Configure(game.SpiritControllers[1], null);
        var view = (PowerCardView)CreateCardView(card, CardViewType.SmallCardFront, Root)!;
        List<PowerTargetController> targets = [];
        view.PowerView!.ActivateForUsePower(prompt, decision, targets.Add);
        Frame();

        Player.Drag(view, panel);
        Frame();
        Assert.Equal([game.SpiritControllers[1]], targets);
        Assert.Null(BaseView.DraggingView);

        view.PowerView.DeactivateForUsePower(prompt);
        Player.Drag(view, panel);
        Assert.Single(targets);

        view.PowerView.ActivateForUsePower(prompt, decision, targets.Add);
        bool isAimed = false;
        panel.Schedule("Take away", 0.1f, () =>
        {
            isAimed = view.PowerView!.TargetingLine!.Node.IsActive;
            view.Node.Destroy();
        });
        Player.Drag(view, panel);
        Assert.True(isAimed);
    }

    [Fact]
    public void ADragElsewhereLeavesTheChoiceOfACardAlone()
    {
        var cards = new GalleryCards();
        var view = CreateCardView(cards["FlashFloods"], CardViewType.SmallCardFront, Root)!;
        var prompt = new SelectCardActivation(cards.Game, null, null, [view.Card!], SelectCardReason.RepeatPower, isOptional: false, amount: 1);
        prompt.EvaluateIsEnabled();
        view.ActivateForSelectCard(prompt, () => { });
        BaseView.DraggingView = Add<BaseView>(Root, 500);
        Frame();
        BaseView.DraggingView = null;
        Frame();
        Assert.True(view.HighlightGraphics[CardView.MainHighlightIndex]!.IsHighlighted);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, 0, 270)]
    public void TheArrowTurnsClockwiseFromUp(float x, float y, float angle) => Assert.Equal(angle, PowerView.GetAngle(new(x, y)), 0.01f);

    [Theory]
    [InlineData(5, "4 2 0 -2 -4", "3 1 0 1 3")]
    [InlineData(4, "3 1 -1 -3", "3 1 1 3")]
    [InlineData(1, "0", "0")]
    public void AHandLeansAwayFromItsMiddle(int cards, string angles, string drops)
    {
        var hand = Add<HandLayout>(Root, width: 1000);

        for (int i = 0; i < cards; i++)
            Node.Ui("Card", hand.Node);

        Frame();
        float top = hand.Node.Children[cards / 2].LocalPosition.Y + float.Parse(drops.Split(' ')[cards / 2]);
        Assert.Equal(angles, string.Join(' ', hand.Node.Children.Select(card => MathF.Round(card.LocalEuler.Z))));
        Assert.Equal(drops, string.Join(' ', hand.Node.Children.Select(card => MathF.Round(top - card.LocalPosition.Y))));
    }

    [Theory]
    [InlineData(5, 600, -100)]
    [InlineData(3, 700, 20)]
    [InlineData(1, 100, 20)]
    public void CardsOverlapJustEnoughToFit(int cards, float width, float spacing)
    {
        var hand = Add<HandLayout>(Root, width: width, set: h => h.RegularSpacing = 20);

        for (int i = 0; i < cards; i++)
            Node.Ui("Card", hand.Node).Rect!.SizeDelta = new(200, 100);

        Frame();
        Assert.Equal(spacing, hand.Spacing);
    }
}
