/*
 * Takes in game actions, spirits and ended games without acting on them: the Check and Record
 * methods have empty bodies, and the two queries answer false. No call changes a game or leaves
 * anything behind for a later one, so their order has no effect.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>Counts what happens in games, for statistics and achievements. Not there yet.</summary>
public static class DIZivuvaDedere
{
    public static void CheckDealDamageAction(DealDamageAction action)
    {
    }

    public static void CheckAdjustFearGeneratedAction(AdjustFearGeneratedAction action)
    {
    }

    public static void CheckDestroyPiecesAction(DestroyPiecesAction action)
    {
    }

    public static void CheckUsePowerAction(UsePowerAction action)
    {
    }

    public static void CheckAddBlightAction(AddBlightAction action)
    {
    }

    public static void CheckRemoveBlightAction(RemoveBlightAction action)
    {
    }

    public static void CheckGainEnergyAction(GainEnergyAction action)
    {
    }

    public static void CheckGainElementsAction(GainElementsAction action)
    {
    }

    public static void CheckChangeStateAction(ChangeStateAction action)
    {
    }

    /// <summary>
    /// The sequence isn't enumerated, so a lazy query passed in here never runs.
    /// </summary>
    public static void CheckForDisabledProgression(IEnumerable<SpiritController> spirits)
    {
    }

    public static void RecordEndGame(GameController gc, bool isTutorialEnabled)
    {
    }

    /// <summary>It counts as lost.</summary>
    public static void RecordAbandonedGame(Game game)
    {
    }

    /// <summary>
    /// False for every power, so callers take their path for one that hasn't been used.
    /// </summary>
    public static bool HasPowerBeenUsed(PowerController power) => false;

    public static bool HasThresholdBeenReached(PowerController power, PowerElementOption option) => false;
}
