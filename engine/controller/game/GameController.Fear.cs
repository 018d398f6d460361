namespace Quillmarsh.Emberveil.Engine.Controller;

// Fear fills a pool, a full pool earns a fear card, and what comes up on the fear deck may raise the terror level.
public partial class GameController
{
    /// <summary>Ends a call that earns cards without using up any fear.</summary>
    private const int MostFearPasses = 100;

    public int TerrorLevel => Game.TerrorLevel;
    public int FearGenerated => Game.FearGenerated;

    /// <summary>Each card is earned before the rest of the fear is added.</summary>
    public Routine GenerateFear(BaseController? source, int amountOfFear, LandController? targetLand = null)
    {
        for (int pass = 1; amountOfFear > 0 && !IsGameOver; pass++)
        {
            int added = Math.Min(amountOfFear, Game.FearRequiredForFearCard - FearGenerated);
            yield return Run(DoAction(new AdjustFearGeneratedAction(this, source, added, targetLand)));
            amountOfFear -= added;

            if (FearGenerated >= Game.FearRequiredForFearCard)
                yield return Run(EarnFearCard(source));

            if (pass == MostFearPasses)
            {
                Log.Error("GenerateFear got stuck in a loop. Did a safety escape.");
                yield break;
            }
        }
    }

    public Routine ResetFear(BaseController? source)
    {
        yield return Run(DoAction(new AdjustFearGeneratedAction(this, source, -FearGenerated, null)));
    }

    /// <summary>The card earned first is resolved first.</summary>
    /// <param name="isNewStack">The cards were earned since the last stack of this state was resolved.</param>
    public Routine ResolveAllFearCards(BaseController? source, bool isNewStack = false)
    {
        // A loaded game has already turned the stack over.
        if (isNewStack || Journal.FindJournalEntriesThisState<Model.FlipCardStackJournalEntry>().Count == 0)
            yield return Run(DoAction(FlipStack(source, FearEarned)));

        CardController? resolved = null;

        // A card that a rule keeps from being resolved stays on top.
        while (!IsGameOver && FearEarned.TopCard is FearCardController fearCard && fearCard != resolved)
        {
            resolved = fearCard;
            yield return Run(DoAction(ResolveFearCard(source, fearCard)));

            // The fear of a card may be the last that was needed. Not every card is an action that is followed by this test.
            if (!IsGameOver && CheckForGameOver() is { } ending)
                yield return Run(EndGame(ending));
        }
    }

    public bool DidResolveFearCardsThisTurn() => Journal.FindJournalEntriesThisTurn<Model.ResolveFearCardJournalEntry>().Count > 0;

    public TerrorLevelCardController? GetNextTerrorLevelCard() =>
        FearDeck.TerrorLevelCardControllers.FirstOrDefault(card => card.TerrorLevel == TerrorLevel + 1);

    public int? GetFearRequiredForNextTerrorLevel() => GetNextTerrorLevelCard() is { } card
        ? FearDeck.GetCountFromTopOfLocation(card) * Game.FearRequiredForFearCard - FearGenerated
        : null;

    private Routine EarnFearCard(BaseController? source)
    {
        if (FearDeck.TopCard is { } earned)
            yield return Run(DoAction(MoveCard(source, earned, FearEarned, MoveCardReason.EarningFearCard)));

        yield return Run(ResetFear(source));

        if (FearDeck.TopCard is TerrorLevelCardController terrorLevelCard)
            yield return Run(DoAction(SetTerrorLevelCard(source, terrorLevelCard)));
    }
}
