/*
 * Turns successful actions of the engine into counters, and into collected powers and thresholds.
 * The check for each action asks ShouldSkip, then hands an amount to TryIncrementStat, which also
 * notes it as a deed of the running game, or a name to CollectInGame. Thresholds are looked at
 * when elements are gained outside the spirit phase, and for all spirits when that phase is left.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// What happens during a game, one call for each event.
public sealed partial class DIZivuvaDedere
{
    public static void CheckDealDamageAction(DealDamageAction action)
    {
        if (ShouldSkip(action))
            return;

        // The three sums are taken independently from the same distribution, so a target that
        // meets two conditions counts in both.
        CountDamage(Stat_DamageTakenLand, action, static target => target.IsLand);
        CountDamage(Stat_DamageTakenZezir, action, static target => target is IslandPieceController { IsZezir: true });
        CountDamage(Stat_DamageTakenInvaders, action, static target => target is IslandPieceController { IsInvader: true });
    }

    public static void CheckAdjustFearGeneratedAction(AdjustFearGeneratedAction action)
    {
        if (!ShouldSkip(action) && action.AmountOfFearBeingGenerated > 0)
            TryIncrementStat(Stat_FearGenerated, action.AmountOfFearBeingGenerated);
    }

    public static void CheckDestroyPiecesAction(DestroyPiecesAction action)
    {
        int invaders = action.PiecesBeingDestroyed.Count(static piece => piece is IslandPieceController { IsInvader: true });

        if (!ShouldSkip(action) && invaders > 0)
            TryIncrementStat(Stat_InvadersDestroyed, invaders);
    }

    public static void CheckUsePowerAction(UsePowerAction action)
    {
        if (ShouldSkip(action))
            return;

        // Every use counts here, while the collection below takes a power once, and only one
        // without an expansion, as BasePowers counts its size.
        TryIncrementStat(Stat_PowersUsed);

        if (action.PowerToUse is { Expansion: null } power)
            CollectInGame(Achievement_UseAllPowers, power.Identifier!, PowersPerNote);
    }

    /// <summary>
    /// CountWhatTheEndCutOff calls this as well, for blight that is still unresolved when the game
    /// ends.
    /// </summary>
    public static void CheckAddBlightAction(AddBlightAction action)
    {
        if (!ShouldSkip(action))
            TryIncrementStat(Stat_BlightAdded, action.AmountOfBlight);
    }

    public static void CheckRemoveBlightAction(RemoveBlightAction action)
    {
        if (!ShouldSkip(action))
            TryIncrementStat(Stat_BlightRemoved, action.AmountOfBlight);
    }

    /// <summary>Less than nothing changes nothing, neither in the game nor here.</summary>
    public static void CheckGainEnergyAction(GainEnergyAction action)
    {
        if (!ShouldSkip(action) && action.AmountOfEnergy > 0)
            TryIncrementStat(Stat_EnergyGained, action.AmountOfEnergy);
    }

    /// <summary>While cards are still being chosen, elements come and go: thresholds count only afterwards.</summary>
    public static void CheckGainElementsAction(GainElementsAction action)
    {
        if (ShouldSkip(action))
            return;

        foreach (var element in action.ElementsToGain)
            TryIncrementStat(GetElementStat(element));

        var rules = action.GameController!;

        // Without a state controller this holds as well, so the thresholds are checked then, too.
        if (rules.StateController?.StateType != StateType.SpiritPhase)
            CheckForMetElementalThresholds(rules, action.SpiritGainingElements);
    }

    /// <summary>
    /// Makes up for the checks that CheckGainElementsAction leaves out: on the way out of the
    /// spirit phase, whatever elements each spirit has by then are compared with its thresholds.
    /// </summary>
    public static void CheckChangeStateAction(ChangeStateAction action)
    {
        if (ShouldSkip(action) || action.FromStateController?.StateType != StateType.SpiritPhase)
            return;

        foreach (var spirit in action.GameController!.SpiritControllers)
            CheckForMetElementalThresholds(action.GameController, spirit);
    }

    /// <summary>
    /// Doesn't ask ShouldSkip itself, both callers here have done so. Cards in the play area and
    /// innate powers are looked at alike, and a threshold that is met again adds no second deed.
    /// </summary>
    public static void CheckForMetElementalThresholds(GameController rules, SpiritController spirit)
    {
        var powers = spirit.PlayArea.PowerCardControllers.Select(static card => card.PowerController).Concat(spirit.InnatePowerControllers);

        foreach (var power in powers.Distinct().Where(static power => power.Expansion == null))
            for (int i = 0; i < power.PowerElementOptions.Count; i++)
                if (rules.DoesSpiritMeetThreshold(spirit, power.PowerElementOptions[i], elementsInUse: null))
                    CollectInGame(Achievement_ReachAllThresholds, NameThreshold(power, i), ThresholdsPerNote);
    }

    /// <summary>
    /// Leaves out failed actions and, by the default argument, games of reduced difficulty.
    /// </summary>
    private static bool ShouldSkip(GameAction action) => !action.IsSuccessful || ShouldSkipAchievementsAndStats(action.GameController, null);

    private static void CountDamage(string stat, DealDamageAction action, Func<DamageTargetController, bool> isMeant)
    {
        int damage = action.DamageDistribution.Where(share => isMeant(share.Key)).Sum(static share => share.Value);

        // Zero is left out, since TryIncrementStat would rewrite the deeds even for nothing.
        if (damage != 0)
            TryIncrementStat(stat, damage);
    }
}
