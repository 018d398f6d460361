/*
 * Sums weighted ratings of blight, fear, invaders and each spirit into one number, where higher is
 * better for the spirits. Once the game has ended, only the result and the turn count. The weights
 * matter only in relation to each other, so changing one shifts its balance against all the other
 * parts.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>How good a position is for the spirits, between two turns. Only useful to compare positions of the same game.</summary>
internal static class PositionValue
{
    private const double End = 1000;
    private const double EndPerTurn = 10;

    /// <summary>
    /// A win on turn 6 gives 1000 - 60 = 940 and a loss on turn 6 gives -940, so early wins and
    /// late losses rate higher.
    /// </summary>
    public static double Of(GameController rules)
    {
        if (rules.EndingResult is { } ending)
            return GameOverAction.IsWin(ending) ? End - (EndPerTurn * rules.TurnIndex) : -End + (EndPerTurn * rules.TurnIndex);

        return RateBlight(rules) + RateFear(rules) + RateInvaders(rules) + rules.SpiritControllers.Sum(RateSpirit);
    }

    /// <summary>The last blight is worth most.</summary>
    private static double RateBlight(GameController rules)
    {
        var card = rules.BlightCardController!;
        double left = (double)card.BlightLocation.Location.NumberOfPieces / rules.NumberOfSpirits;

        // While the card has yet to flip, the blight it would bring counts too. That number is
        // already per player, so it isn't divided.
        if (card.ShouldFlipWhenHasNoBlight)
            left += card.BlightedIslandNumberPerPlayer ?? 0;

        // For one spirit, 2, 1 and 0 blight left give about -9.3, -18 and -40, so each loss hurts
        // more than the one before.
        return rules.NumberOfSpirits * ((2 * left) - (40 / (left + 1)));
    }

    private static double RateFear(GameController rules)
    {
        // Cards already earned or discarded are turned back into the fear they cost: 3 cards at 8
        // fear each, with 2 fear towards the next, make 26.
        int cards = rules.Game.FearEarned.NumberOfCards + rules.Game.FearDiscard.NumberOfCards;
        double fear = (cards * rules.Game.FearRequiredForFearCard) + rules.FearGenerated;
        return (0.6 * fear) + (4 * rules.NumberOfSpirits * rules.TerrorLevel);
    }

    private static double RateInvaders(GameController rules)
    {
        double value = 0;

        foreach (var piece in rules.IslandController.LandControllers.SelectMany(land => land.Land.IslandPieces))
            value += GetValue(piece.IslandPieceType);

        // Looks ahead to the ravage: a land counts against the position only if the damage left
        // after defence reaches its health, and more if it already has blight.
        foreach (var land in FindLandsToActIn(rules, StateType.Ravage))
            if (rules.GetInvaderDamageForLand(land, includeDefense: true, damageToZezirOrLand: true) >= land.MaxHealth)
                value -= land.NumberOfBlight > 0 ? 6 : 4;

        // Each land due to build costs the same, whatever stands in it.
        return value - (1.5 * FindLandsToActIn(rules, StateType.Build).Count);
    }

    private static double GetValue(IslandPieceType type) => type switch
    {
        IslandPieceType.Explorer => -0.5,
        IslandPieceType.Town => -2,
        IslandPieceType.City => -3.5,
        IslandPieceType.Zezir => 0.2,
        _ => 0,
    };

    private static List<LandController> FindLandsToActIn(GameController rules, StateType state) => rules.FindLandsToActIn(rules.FindStateController(state)!);

    private static double RateSpirit(SpiritController spirit)
    {
        var lands = spirit.PresenceOnIsland.Select(presence => presence.OwnerLocationController).Distinct().Count();
        int cards = new[] { spirit.Hand, spirit.Discard, spirit.PlayArea }.Sum(place => place.NumberOfCards);
        // A card in hand counts 1.2 + 0.6 = 1.8, elsewhere 1.2. The root makes hoarding pay less
        // and less: 3 energy is worth 3, but 12 only 6.
        return (2 * spirit.GetEnergyPerTurn()) + (4 * spirit.GetCardPlaysPerTurn()) + spirit.PresenceOnIsland.Count() + (0.3 * lands) + (0.7 * spirit.PresenceElements.Values.Sum())
            + (1.2 * cards) + (0.6 * spirit.Hand.NumberOfCards) + Math.Sqrt(3 * spirit.Energy);
    }
}
