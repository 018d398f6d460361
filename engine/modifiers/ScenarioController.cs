using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The rules of a scenario. Each scenario has a class of its own, which registers them in its constructor. A scenario may have an
/// action that the players can use during the power phases.
/// </summary>
public class ScenarioController(GameController gameController, Scenario scenario) : GameModifierController(gameController, scenario), DamageSourceController
{
    public Scenario Scenario { get; } = scenario;

    /// <summary>Where the scenario keeps cards and pieces of its own.</summary>
    public LocationController ScenarioLocation { get; } = LocationControllerFactory.CreateLocationController(gameController, scenario.ScenarioLocation);

    /// <summary>The lands that the scenario acts on at present.</summary>
    public IEnumerable<LandController> ScenarioLands => FindLandControllers(Scenario.ScenarioLands).OfType<LandController>();

    /// <summary>What players call one of them.</summary>
    public virtual string? NameOfLands => null;

    public int Difficulty => Scenario.Difficulty;
    public string? FlavorText => Scenario.FlavorText;
    public IEnumerable<string>? NotablyEasierBody => Scenario.NotablyEasierBody;
    public IEnumerable<string>? NotablyHarderBody => Scenario.NotablyHarderBody;
    public IEnumerable<string>? IntroductionBody => Scenario.IntroductionBody;
    public IEnumerable<string>? RulesChangesBody => Scenario.RulesChangesBody;
    public IEnumerable<string>? SetupChangesBody => Scenario.SetupChangesBody;
    public IEnumerable<string>? Victory => Scenario.Victory;
    public string? AdditionalLossCondition => Scenario.AdditionalLossCondition;

    /// <summary>The whole scenario in a sentence.</summary>
    public override NamedRule? UsualRule => Say(IntroductionBody);

    /// <summary>What the scenario's own action does, as a sentence without full stop.</summary>
    public string? ScenarioUniqueActionDescription => Scenario.ScenarioUniqueActionDescription;

    /// <summary>Earned fear cards wait for the scenario instead of being resolved each turn.</summary>
    public bool UseSpecialFearHandling => Scenario.UseSpecialFearHandling;

    public virtual DamageSource DamageSourceModel => Scenario;
    public virtual int? DamageToDeal => null;
    public virtual bool IsIslandPiece => false;
    public virtual bool IsSpirit => false;
    public virtual bool IsPower => false;
    public virtual bool IsScenario => true;

    /// <summary>Whether <see cref="MakeAfterSetupAdjustments"/> runs, right before the set-up is complete.</summary>
    public virtual bool HasAfterSetupAdjustments => false;
    public virtual bool ShouldSaveBeforeUniqueAction => false;
    public virtual bool ShouldSaveAfterUniqueAction => false;

    /// <summary>Whether the scenario's own action can be used only once in a phase.</summary>
    public virtual bool ShouldDeactivateAfterUse => true;

    public override void AddTriggers()
    {
        base.AddTriggers();

        if (HasAfterSetupAdjustments)
            Before<CompleteSetupAction>(_ => true, _ => MakeAfterSetupAdjustments(), TriggerPriority.Low);
    }

    public virtual Routine PerformAdditionalInvaderSetup() => Rules.DoNothing();

    public virtual Routine MakeAfterSetupAdjustments()
    {
        Log.Warning("Attempted After-Setup adjustments but none were provided.");
        yield return null;
    }

    /// <summary>No for a victory that the scenario cancels. Nobody is told of it.</summary>
    public virtual bool AllowsEnding(EndingResult ending) => true;

    /// <summary>The scenario's own action.</summary>
    public virtual Routine PerformScenarioUniqueAction(LocationController? location) => Rules.DoNothing();

    /// <summary>Whether the power phase offers the scenario's own action.</summary>
    public virtual bool ShouldCreateActivationForState(StateController state) => false;

    /// <summary>Whether the action can be used now.</summary>
    public virtual bool ShouldActivationBeEnabled(ScenarioActivation activation) => false;

    /// <summary>Registers triggers and answers. Whenever they act, players are told a line of the rules changes. The first has the number 1.</summary>
    protected void FromLine(int line, Action register) => Rules.RegisterFor(() => Say(RulesChangesBody?.Skip(line - 1).Take(1)), register);

    /// <summary>For work that no trigger sets off, with a line of one of the texts. The first has the number 1.</summary>
    protected Routine ByLine(IEnumerable<string>? text, int line, Routine work) => Rules.WorkFor(Say(text?.Skip(line - 1).Take(1)), work);

    private NamedRule Say(IEnumerable<string>? lines) =>
        new(this, Title ?? "", string.Join(' ', lines ?? []).Replace("{bullet}", "").Replace("{endbullet}", ""));
}
