/*
 * Shows a selection prompt on the running screen with a question type and a view defined here, and
 * checks that a view with only a hint text is enough for lands, pieces, spirits, cards and powers
 * to be chosen. Question and QuestionView are paired by hand: the view is added to the screen's
 * node, joined through the view factory, and activated once the rules have started the question.
 * The other tests use the blight cascade of the rules and check that the offered lands can be
 * reached by the pointer. Play comes first each time, because Rules, Screen and Land work on the
 * game it sets up.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>A kind of question that nobody has ever asked: its view has nothing but a text.</summary>
public sealed class NewQuestionTests : DecisionTest
{
    [Theory]
    [InlineData("land", BoardStyle.Textured3D)]
    [InlineData("land", BoardStyle.Classic2D)]
    [InlineData("piece", BoardStyle.Textured3D)]
    [InlineData("piece", BoardStyle.Classic2D)]
    [InlineData("spirit", BoardStyle.Textured3D)]
    [InlineData("card", BoardStyle.Textured3D)]
    [InlineData("power", BoardStyle.Textured3D)]
    [InlineData("innate power", BoardStyle.Textured3D)]
    public void WhateverIsSeenCanBeChosen(string kind, BoardStyle style)
    {
        Play(1, ["A", "B"], [River, Earth], style);
        var spirit = Rules.SpiritControllers[1];
        // The last arm serves "power": it takes the power behind each card in hand, whereas "card"
        // offers the cards themselves. A new kind without an arm of its own would be tested as
        // powers without any warning.
        BaseController[] choices = kind switch
        {
            "land" => [Land("A4"), Land("B5")],
            "piece" => Put("A5", IslandPieceType.Town, IslandPieceType.City),
            "spirit" => [.. Rules.SpiritControllers],
            "innate power" => [.. spirit.InnatePowerControllers],
            "card" => [.. spirit.Hand.PowerCardControllers],
            _ => [.. spirit.Hand.PowerCardControllers.Select(static card => card.PowerController)],
        };
        var question = new Question(Rules, choices);
        var view = Screen.Node.Add<QuestionView>();
        Screen.ActivationViewFactory!.Join(view, Screen);
        Rules.StartActivation(question, isWaiting: false);
        view.Activate(question, allowProceed: true);
        Wait(1);
        Assert.Contains("Click anything.", Hints);

        var player = Screen.Node.Add<PointerPlayer>(player => player.Hand = Screen.Node.Add<Hand>());
        player.Start(player.Answer(Screen, question));
        Player.Until(() => question.Selected != null, seconds: 20);
        Assert.Contains(question.Selected, choices);
        Assert.Empty(player.Unanswered);

        // Once the view is deactivated, nothing on the screen may still lead to an answer.
        view.Deactivate(question);
        Assert.Empty(Screen.FindWays(question));
    }

    /// <summary>A click on what moves would hit its neighbour.</summary>
    [Fact]
    public void LandsAreOfferedWhenTheMapStandsStill()
    {
        Play(1, ["A"], [River]);
        var island = Screen.IslandView!;
        // The zoom to A4 is flown to its end before the cascade starts. Otherwise the check of
        // IsFlying could see this flight instead of one that belongs to the question.
        var flight = island.Start(island.ZoomToLand(Land("A4"), force: true));
        Player.Until(() => flight.IsDone, seconds: 10);
        var target = island.FindLandView(Land("A5"))!;
        Screen.IntentManager!.Drive(Rules.CascadeBlight(null, Land("A4")));
        Player.Until(() => Screen.FindActivations<SelectLocationActivation>().Any(), seconds: 10);
        Assert.False(island.IsFlying);
        // The place is taken as soon as the prompt is there and again a second later. Equal values
        // mean that the map didn't move under the pointer in between.
        var place = Player.FindPlace(target);
        Wait(1);
        Assert.Equal(place, Player.FindPlace(target));
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D, 0)]
    [InlineData(BoardStyle.Textured3D, 4)]
    [InlineData(BoardStyle.Classic2D, 4)]
    public void ThePlayersMapShowsWhatIsOffered(BoardStyle style, int zoom)
    {
        Play(1, ["A"], [River], style);
        LeaveMapAside(zoom);
        Screen.IntentManager!.Drive(Rules.CascadeBlight(null, Land("A4")));
        Player.Until(() => Screen.FindActivations<SelectLocationActivation>().Any(), seconds: 10);

        foreach (var land in Prompt<SelectLocationActivation>().LocationChoices)
            Player.MoveTo(Screen.FindLocationView(land)!);
    }

    /// <summary>
    /// BaseController as the type argument lets one question offer lands, pieces, spirits, cards or
    /// powers alike.
    /// </summary>
    private sealed class Question(GameController rules, BaseController[] choices)
        : SelectionActivation<BaseController>(rules, null, null, choices, isExclusive: false, isOptional: false, amount: null, associatedPieces: null)
    {
        public override string ActivationString => "Question";
    }

    private sealed class QuestionView : ActivationView<Question>
    {
        public override string? GetHintText(Activation activation) => "Click anything.";
    }
}
