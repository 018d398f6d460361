namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Powers become fast or slow or come under the rule of a spirit, or all such changes are taken back.</summary>
public class ModifyPowersAction(
    GameController gameController,
    BaseController? source,
    IEnumerable<PowerController> powersToModify,
    bool resetPower,
    bool? powerSpeed,
    SpiritController? modifyBySpiritRule)
    : GameAction(gameController, source)
{
    public IReadOnlyList<PowerController> PowersToModify { get; } = [.. powersToModify];

    /// <summary>Back to what is printed; the other values then don't count.</summary>
    public bool ResetPower { get; } = resetPower;

    /// <summary>True is fast; none leaves the speed as it is.</summary>
    public bool? PowerSpeed { get; } = powerSpeed;
    public SpiritController? ModifyBySpiritRule { get; } = modifyBySpiritRule;

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        foreach (var power in PowersToModify.Select(controller => controller.Power))
        {
            if (ResetPower)
            {
                power.ResetPowerSpeed();
                power.ClearSpiritRuleList();
                power.ClearRepeatList();
                continue;
            }

            if (PowerSpeed is { } speed)
                power.SetPowerSpeed(speed);

            if (ModifyBySpiritRule is { } rule)
                power.AddToSpiritRuleList(rule.Spirit);
        }

        SetJournalIndex(Journal.RecordModifyPowersJournalEntry(
            SourceModel, PowersToModify.Select(controller => controller.Power), ResetPower, PowerSpeed, ModifyBySpiritRule?.Spirit));
    }

    public override string ToFriendlyString(bool pastTense)
    {
        if (ResetPower)
            return $"Resetting {PowerNames}";

        string speed = PowerSpeed is { } isFast ? $"to be a {(isFast ? "Fast" : "Slow")} power" : "";
        return $"{SourceString} modifies {PowerNames} {speed}";
    }

    public override string ToString() => $"[{GetType().Name}: PowersToModify=[{PowerNames}] ResetPower={ResetPower} PowerSpeed={PowerSpeed}]";

    private string PowerNames => PowersToModify.ToCommaList(selectPredicate: power => power.Identifier);
}
