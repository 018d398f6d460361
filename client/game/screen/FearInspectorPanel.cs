using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The fear deck, its discard pile and what has been earned. Fear cards can be chosen here.</summary>
public class FearInspectorPanel : MultiInspectorPanel
{
    // Set by the builder.
    public LocationView FearInspectorDeckView = null!, FearInspectorEarnedView = null!, FearInspectorDiscardView = null!;
    public Label TerrorLevelLabel = null!, TitleLabel = null!, VictoryLabel = null!, FearLabel = null!, DeckLabel = null!, NoneEarnedLabel = null!, NoneResolvedLabel = null!;
    public Node FearBar = null!;

    /// <summary>The window covers the line that says what to do with the cards, and the button that skips the question.</summary>
    public Label QuestionLabel = null!;
    public PromptButton SkipButton = null!;

    public override void Configure(GameController gc)
    {
        base.Configure(gc);
        ConfigureLocation(gc.FearDeck, FearInspectorDeckView);
        ConfigureLocation(gc.FearDiscard, FearInspectorDiscardView);
        ConfigureLocation(gc.FearEarned, FearInspectorEarnedView);
        WriteTexts(gc);
    }

    public override void WriteTexts(GameController gc)
    {
        string level = GoalTexts.NameTerrorLevel(gc);
        (TerrorLevelLabel.Text, TitleLabel.Text) = (level, "Terror Level " + level);
        VictoryLabel.Text = TextHelper.ReplaceTemplates(GoalTexts.DescribeVictory(gc));
        ShowFear(gc.FearGenerated, gc.Game.FearRequiredForFearCard);
        DeckLabel.Text = DescribeDeck(gc);
        NoneEarnedLabel.Node.SetActive(gc.FearEarned.NumberOfCards == 0);
        NoneResolvedLabel.Node.SetActive(gc.FearDiscard.NumberOfCards == 0);
    }

    /// <summary>Fear may arrive while the panel is open.</summary>
    public void ShowFear(int generatedFear, int totalFear)
    {
        FearLabel.Text = $"{generatedFear}<size=55%><color=#9FBAB7> / {totalFear}</color></size>";
        HUDView.ShowTeeth(FearBar, generatedFear, totalFear);
    }

    /// <param name="skip">None where the question must be answered.</param>
    public void Ask(SelectCardActivation question, string text, Action? skip)
    {
        QuestionLabel.Text = text;

        if (skip != null)
            SkipButton.Serve(question, "Skip", skip);
    }

    public void StopAsking(SelectCardActivation question)
    {
        QuestionLabel.Text = "";
        SkipButton.Release(question);

        // No other question follows here.
        if (SkipButton.IsLeaving)
            SkipButton.PutAway();
    }

    /// <summary>Fear cards turn over while the panel is open, and powers are used: the player sees what he has chosen.</summary>
    public override bool ShouldBlockGameAction(GameAction action) =>
        base.ShouldBlockGameAction(action) && action is not (UsePowerAction or FlipCardAction { CardBeingFlipped.IsFearCard: true });

    public override bool ShouldBlockIntent(Intent intent) => base.ShouldBlockIntent(intent) && intent.Activation is not SelectCardActivation;

    protected override void OnEnabled() => TutorialManager.MarkInterfaceUsed("OpenFear");

    protected override void OnDisabled() => TutorialManager.MarkInterfaceUsed("CloseFear");

    private static string DescribeDeck(GameController gc)
    {
        if (gc.GetNextTerrorLevelCard() is not { } next)
            return GoalTexts.DescribeRise(gc) is { } rise ? "FEAR DECK · " + rise.TrimEnd('.').ToUpperInvariant() : "FEAR DECK";

        int cards = gc.FearDeck.GetCountFromTopOfLocation(next);
        return $"FEAR DECK · {cards} {(cards == 1 ? "CARD" : "CARDS")} UNTIL {GoalTexts.NameNextGoal(gc).ToUpperInvariant()}";
    }
}
