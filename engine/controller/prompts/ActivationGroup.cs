using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The prompts that one exclusive offer presents together. Nothing else can be used until the group has ended.</summary>
public class ActivationGroup(GameController gameController, BaseController? source, int? numberOfActivationsToUse) : BaseController(gameController)
{
    private readonly List<Activation> _activations = [];

    public override BaseModel? BaseModel => null;
    public BaseController? SourceController { get; } = source;

    /// <summary>Tells groups apart while the program runs; nothing saved depends on it.</summary>
    public int GroupIndex { get; } = NextGroupIndex++;
    public static int NextGroupIndex { get; private set; }

    /// <summary>Members leave when they are withdrawn.</summary>
    public IReadOnlyList<Activation> Activations => _activations;

    /// <summary>How many members may be used before the group ends; none when it ends with its last member.</summary>
    public int? NumberOfActivationsToUse { get; } = numberOfActivationsToUse;
    public int NumberOfActivationsUsed { get; private set; }
    public int? NumberOfActivationsToUseRemaining => NumberOfActivationsToUse - NumberOfActivationsUsed;
    public bool IsFinished => !_activations.Exists(activation => activation.IsActivated);

    public override string ToString() =>
        $"[{GetType().Name}: Activations=[{string.Join(", ", _activations.Select(activation => activation.ActivationString))}]]";

    public void AddActivationToGroup(Activation activation)
    {
        if (!_activations.Contains(activation))
            _activations.Add(activation);

        activation.SetActivationGroup(this);
    }

    public bool IsInGroup(Activation activation) => _activations.Contains(activation);

    public bool ShouldEndGroup() => NumberOfActivationsToUse is { } quota ? NumberOfActivationsUsed == quota : _activations.Count == 0;

    /// <summary>The last allowed use withdraws every member, the used one as well, before its step runs.</summary>
    public Routine BeforeUseActivation(Activation activation)
    {
        if (!IsInGroup(activation))
            yield break;

        NumberOfActivationsUsed++;

        if (ShouldEndGroup())
            EndWith(activation);
        else
            Rules.DisableActivations(this, other => other != activation);

        yield return null;
    }

    public Routine AfterUseActivation(Activation activation)
    {
        if (ShouldEndGroup())
            Rules.ReleaseActivations(this);
        else
            Rules.EnableActivations(this, other => other != activation);

        if (FindContinueIfNothingElseIsLeft() is not { } continueActivation)
            yield break;

        Rules.EnableActivations(this, other => other == continueActivation);

        if (continueActivation.IsEnabled)
            yield return Run(continueActivation.Proceed());
    }

    public void DeactivateOthers(Activation activation) =>
        Rules.Deactivate(this, other => other != activation && other.IsPartOfGroup(this));

    public void OnDeactivation(Activation activation)
    {
        if (_activations.Remove(activation) && _activations.Count == 0)
            Rules.ReleaseActivations(this);
    }

    private void EndWith(Activation activation)
    {
        DeactivateOthers(activation);

        if (!activation.IsActivated)
            return;

        activation.ShouldRecordUseActivationJournalEntryIfDeactivated = true;
        activation.DeactivateSelf();
    }

    private ContinueActivation? FindContinueIfNothingElseIsLeft() =>
        _activations.TrueForAll(activation => activation is ContinueActivation || !activation.IsEnabled)
            ? _activations.OfType<ContinueActivation>().FirstOrDefault()
            : null;
}
