namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The set-up is over: whatever the spirits have grown until now doesn't count for the first turn.</summary>
public class CompleteSetupAction(GameController gameController, BaseController? source) : GameAction(gameController, source)
{
    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        foreach (var option in SpiritControllers.SelectMany(spirit => spirit.AllGrowthGroupControllers).SelectMany(group => group.GrowthOptionControllers))
            option.GrowthOption.SetUsedThisTurn(null);

        SetJournalIndex(Journal.RecordGameSetupJournalEntry());
    }

    public override string ToFriendlyString(bool pastTense) => "Setup is complete.";
}
