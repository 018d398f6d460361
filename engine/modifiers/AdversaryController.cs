using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The rules of the kingdom that the invaders serve. What its levels change while a game is set up is data; a kingdom with rules
/// for play has a class of its own, which registers them in its constructor.
/// </summary>
public class AdversaryController : GameModifierController
{
    public AdversaryController(GameController gameController, Adversary adversary)
        : base(gameController, adversary)
    {
        Adversary = adversary;
        AdversaryLevelControllers = CreateAdversaryLevelControllers();
    }

    public Adversary Adversary { get; }

    /// <summary>All levels there are, whichever is played.</summary>
    public IReadOnlyList<AdversaryLevelController> AdversaryLevelControllers { get; }

    /// <summary>None when the kingdom is played without levels: rules that begin at some level then don't apply.</summary>
    public int? Level => Adversary.Level;
    public string? ShortTitle => Adversary.ShortTitle;
    public string? AdditionalLossCondition => Adversary.AdditionalLossCondition;
    public string? AdditionalLossConditionTitle => Adversary.AdditionalLossConditionTitle;
    public string? StageIIEscalationTitle => Adversary.StageIIEscalationTitle;
    public string? StageIIEscalationBody => Adversary.StageIIEscalationBody;
    public int Difficulty => Adversary.Difficulty;
    public int BaseDifficulty => Adversary.BaseDifficulty;

    public IEnumerable<AdversaryLevelController> LevelsInPlay => AdversaryLevelControllers.Take(Level ?? 0);

    /// <summary>Escalation: most kingdoms have no other rule without a level.</summary>
    public override NamedRule? UsualRule => new(this, StageIIEscalationTitle ?? "", StageIIEscalationBody ?? "");

    /// <summary>Whether a rule applies that begins at the level.</summary>
    protected bool IsAtLeastLevel(int level) => Level >= level;

    /// <summary>Only scenarios have such adjustments, so <see cref="MakeAfterSetupAdjustments"/> never runs.</summary>
    public bool HasAfterSetupAdjustments => false;

    /// <summary>No for a kingdom that reacts to the exploring itself.</summary>
    public virtual bool ShouldRunEscalationRoutine => true;

    /// <summary>Follows an explore card with the mark of escalation, before any land is explored.</summary>
    public virtual Routine Escalation() => Rules.DoNothing();

    public virtual Routine PerformAdditionalInvaderSetup() => Rules.DoNothing();

    public virtual Routine MakeAfterSetupAdjustments() => Rules.DoNothing();

    /// <summary>Registers triggers and answers, if the level is played. Whenever they act, players are told its name.</summary>
    protected void FromLevel(int level, Action register)
    {
        if (IsAtLeastLevel(level))
            Rules.RegisterFor(() => AdversaryLevelControllers[level - 1].UsualRule, register);
    }

    /// <summary>For work that no trigger sets off.</summary>
    protected Routine ByLevel(int level, Routine work) => Rules.WorkFor(AdversaryLevelControllers[level - 1].UsualRule, work);

    private List<AdversaryLevelController> CreateAdversaryLevelControllers() =>
        [.. Adversary.AdversaryLevels.Select(level => GameModifierControllerFactory.CreateAdversaryLevelController(Rules, level))];
}
