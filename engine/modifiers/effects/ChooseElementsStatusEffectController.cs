using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit may choose the element of an uncovered space of its presence track, whenever it likes this turn.</summary>
public sealed class ChooseElementsStatusEffectController : StatusEffectController
{
    public ChooseElementsStatusEffectController(GameController gameController, ChooseElementsStatusEffect statusEffect)
        : base(gameController, statusEffect)
    {
        PresenceTrackNodeController = FindPresenceTrackNodeController(statusEffect.PresenceTrackNode)!;
        MakePresenceTrackNodeASource();
    }

    public ChooseElementsStatusEffectController(GameController gameController, BaseController sourceController, PresenceTrackNodeController node)
        : base(gameController, sourceController, new ChooseElementsStatusEffect(sourceController.BaseModel, node.PresenceTrackNode))
    {
        PresenceTrackNodeController = node;
        MakePresenceTrackNodeASource();
    }

    public ChooseElementsStatusEffect ChooseElementsStatusEffect => (ChooseElementsStatusEffect)StatusEffect;
    public PresenceTrackNodeController PresenceTrackNodeController { get; }
    public override bool PerformStartGame => true;
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => null;

    public override Routine PerformOnCreation()
    {
        yield return Run(StartGame());
    }

    /// <summary>The prompt stays on offer. Its use ends the effect and gives the element.</summary>
    public override Routine StartGame()
    {
        var activation = Rules.CreateChooseElementsActivation(
            this,
            PresenceTrackNodeController.OwnerSpiritController,
            numberOfElementsToChoose: 1,
            isOptional: false,
            allowRepeatElements: false,
            allowedElements: null,
            persistent: true);
        Rules.Activate(PresenceTrackNodeController, [activation]);
        yield return null;
    }

    /// <summary>An element that wasn't chosen this turn is lost: the next turn brings a choice of its own.</summary>
    public override Routine PerformOnExpiry()
    {
        Rules.Deactivate(this, activation => activation is ChooseElementsActivation && activation.IsSameSource(this));
        yield break;
    }

    /// <summary>Not while the invaders act.</summary>
    public bool ShouldActivationBeEnabled() => !IsCurrentState(StateType.Ravage) && !IsCurrentState(StateType.Build) && !IsCurrentState(StateType.Explore);

    public void MakePresenceTrackNodeASource()
    {
        if (SourceControllers?.Contains(PresenceTrackNodeController) != true)
            SourceControllers = [.. SourceControllers ?? [], PresenceTrackNodeController];
    }
}
