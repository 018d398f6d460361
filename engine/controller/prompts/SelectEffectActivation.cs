using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for one of several effects and carries it out.</summary>
public class SelectEffectActivation(
    GameController gameController, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<Effect> effects, bool isOptional)
    : SelectionActivation<Effect>(gameController, source, decisionMakers, effects, false, isOptional, 1, null)
{
    /// <summary>The effects that are possible now.</summary>
    public IReadOnlyList<Effect> EffectChoices => GetChoices();
    public Effect? SelectedEffect => Selected;
    public override string ActivationString => $"SelectEffect-{JoinIdentifiers(DecisionMakers)}-{JoinIdentifiers(Choices)}";
    public override bool ShouldConfigureWithUseActivationJournalEntry => true;

    public override IReadOnlyList<Effect> GetChoices() => [.. Choices.Where(effect => effect.Criteria?.Invoke() ?? true)];

    public override string ToFriendlyString()
    {
        string selection = SelectedEffect == null ? "" : $" [Selected: {SelectedEffect.Description}]";
        return GetChoices().ToCommaList(useWordOr: true, selectPredicate: effect => effect.Description) + selection;
    }

    /// <summary>The recorded position counts all effects, also those that can't be chosen now. So the description decides.</summary>
    protected override void GiveRecordedInfo(UseActivationJournalEntry entry, int index)
    {
        string? description = entry.ChoiceIdentifiers?.ElementAtOrDefault(index);

        if (GetChoices().FirstOrDefault(effect => effect.Description == description) is { } effect)
            GiveInfo(effect);
    }

    protected override Routine? Respond() => SelectedEffect?.Method();
}
