using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.LightningsSwiftStrike;

/// <summary>Each turn, it may use as many slow powers as fast ones as it has air.</summary>
public sealed class LightningsSwiftStrikeSpiritController : SpiritController
{
    public LightningsSwiftStrikeSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.PowerSpeed);

    /// <summary>How many slow powers were fast this turn.</summary>
    public int SwiftnessCounter
    {
        get => GetPropertyInt(Constants.SwiftnessOfLightningKey) ?? 0;
        set => SetPropertyInt(Constants.SwiftnessOfLightningKey, value);
    }

    /// <summary>The prompts of the powers ask again after each action: without swiftness they are withheld, with new air they are back.</summary>
    public override bool? AskForPowerSpeed(BaseController? source, PowerController power) =>
        source != this && CanBeSwift(power) ? IsCurrentState(StateType.FastPower) : null;

    public override bool CanBeSwift(PowerController power) =>
        power.IsSlowPower && power.OwnerSpiritController == this && SwiftnessCounter < GetNumberOfElements(ElementType.Air);

    public override void AddTriggers()
    {
        base.AddTriggers();
        Before<UsePowerAction>(use => IsCurrentState(StateType.FastPower) && CanBeSwift(use.PowerToUse), use => HandleSwiftnessUseResponse(use.PowerToUse));
        After<ChangeStateAction>(change => change.ToStateController?.IsStateType(StateType.TimePasses) == true, ResetTrackingResponse);
    }

    public override Routine Setup()
    {
        yield return PlacePresence(FindHighestLand(LandType.Sands), number: 2);
    }

    /// <summary>The power stays fast for the rest of the turn, so it can't be used once more as a slow one.</summary>
    public Routine HandleSwiftnessUseResponse(PowerController power)
    {
        yield return Do(Rules.ModifyPowers(this, [power], resetPower: false, powerSpeed: true));
        SwiftnessCounter++;
    }

    public Routine ResetTrackingResponse(ChangeStateAction cs)
    {
        SwiftnessCounter = 0;
        yield break;
    }
}
