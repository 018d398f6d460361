namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The end of a turn: cards in play are discarded, damage heals, defence and all effects go, and the spirits are ready for the next turn.
/// What goes is fixed when the action is built.
/// </summary>
public class TimePassesAction(GameController gameController, BaseController? source) : GameAction(gameController, source)
{
    public List<DamageTargetController> DamageTargetsClearingDamage { get; } = gameController.DamageTargets.FindAll(target => target.DamageTaken > 0);
    public List<PowerCardController> PowerCardsBeingDiscarded { get; private set; } =
        [.. gameController.SpiritControllers.SelectMany(spirit => spirit.PlayArea.PowerCardControllers)];

    public List<LandController> LandClearingDefense { get; } =
        [.. gameController.IslandController.LandControllers.Where(land => land.Land.Defense.Sum(defend => defend.Amount) > 0)];

    public List<StatusEffectController> StatusEffectsExpiring { get; } = [.. gameController.StatusEffectControllers];

    /// <summary>For rules that keep cards in play. They call it before the action is carried out.</summary>
    public void RemoveCardsFromDiscard(IEnumerable<PowerCardController> cardsToRemove) =>
        PowerCardsBeingDiscarded = [.. PowerCardsBeingDiscarded.Except(cardsToRemove)];

    public override Routine DoActionRoutine()
    {
        if (PowerCardsBeingDiscarded.Count > 0)
            yield return Do(Rules.DiscardCards(this, PowerCardsBeingDiscarded));

        // Before the effects end: whoever lives only because of one would die of damage that is about to heal.
        foreach (var target in DamageTargetsClearingDamage)
            target.DamageTargetModel.SetDamageTaken(0);

        foreach (var land in LandClearingDefense)
            land.Land.ClearDefense();

        foreach (var effect in StatusEffectsExpiring)
            yield return Do(Rules.ExpireStatusEffect(this, effect));

        foreach (var spirit in SpiritControllers)
            yield return Run(PrepareForNextTurn(spirit));

        Rules.Deactivate(this, activation => activation.IsPersistent && activation is not SpecialRuleActivation);
        Game.IncreaseTurnIndex();
    }

    public override string ToFriendlyString(bool pastTense)
    {
        List<string> parts = [];

        if (PowerCardsBeingDiscarded.Count > 0)
            parts.Add($"{PowerCardsBeingDiscarded.ToCommaList(selectPredicate: card => card.Identifier)} are discarded");

        if (DamageTargetsClearingDamage.Count > 0)
            parts.Add($"{DamageTargetsClearingDamage.ToCommaList(selectPredicate: target => target.Identifier)} {GetVerb(DamageTargetsClearingDamage.Count)} damage");

        if (LandClearingDefense.Count > 0)
            parts.Add($"{LandClearingDefense.ToCommaList(selectPredicate: land => land.Identifier)} {GetVerb(LandClearingDefense.Count)} defense");

        return parts.Count == 0 ? "Nothing to clear." : $"{parts.ToCommaList()}.";
    }

    private static string GetVerb(int count) => count == 1 ? "clears" : "clear";

    private Routine PrepareForNextTurn(SpiritController spirit)
    {
        yield return Do(Rules.AdjustCardPlays(this, spirit, spirit.GetCardPlaysPerTurn() - spirit.RemainingCardPlays));

        if (spirit.TotalNumberOfNonPresenceElements > 0)
            yield return Do(Rules.LoseElements(this, spirit, FindElementsGainedThisTurn(spirit)));

        yield return Do(Rules.ModifyPowers(this, spirit.InnatePowerControllers, resetPower: true));

        foreach (var option in spirit.AllGrowthGroupControllers.SelectMany(group => group.GrowthOptionControllers))
            option.GrowthOption.SetUsedThisTurn(null);
    }

    /// <summary>The track keeps giving its own.</summary>
    private static Dictionary<ElementType, int> FindElementsGainedThisTurn(SpiritController spirit)
    {
        var fromTrack = spirit.PresenceElements;
        return spirit.Elements.ToDictionary(element => element.Key, element => element.Value - fromTrack.GetValueOrDefault(element.Key));
    }
}
