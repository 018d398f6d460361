using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Choices that can be seen: a click on whatever shows one of them answers with it.
public abstract partial class ActivationView
{
    /// <summary>Choices may leave a prompt while it is open.</summary>
    private readonly Dictionary<Activation, IReadOnlyList<object>> _armedChoices = [];

    /// <summary>The tutorial may have left only one of them.</summary>
    protected void ArmChoices(Activation activation)
    {
        string? restricted = GetRestrictedChoice(activation);
        var choices = _armedChoices[activation] = activation.FindChoices();
        UncoverCards(activation, choices.Select(static choice => choice as CardController ?? (choice as PowerController)?.OwnerPowerCardController).OfType<CardController>());
        UpdateInnatePowers(choices);
        Uncover(activation, FindInnateOwners(choices));

        foreach (object choice in choices)
            if (restricted == null || restricted == (choice as BaseController)?.Identifier)
                foreach (var view in GameViewController.FindViews(choice))
                    view.Arm(activation, () => IntendActivation(activation, choice));
    }

    protected void DisarmChoices(Activation activation)
    {
        foreach (var view in FindChoiceViews(activation))
            view.Disarm(activation);

        if (_armedChoices.Remove(activation, out var choices))
            UpdateInnatePowers(choices);
    }

    protected void RefreshChoices(Activation activation)
    {
        foreach (var view in FindChoiceViews(activation))
            view.UpdateInteractions();
    }

    /// <summary>Sheets may lie over a hand, and another spirit may have the large panel.</summary>
    protected void UncoverCards(Activation activation, IEnumerable<CardController> cards)
    {
        Uncover(activation, cards
            .Select(static card => card.OwnerLocationController)
            .Where(static location => location is { LocationType: LocationType.Hand or LocationType.PlayArea })
            .Select(static location => location!.Owner)
            .OfType<SpiritController>());
    }

    private void Uncover(Activation activation, IEnumerable<SpiritController> spirits)
    {
        var holders = spirits.Distinct().ToList();

        foreach (var spirit in holders)
            GameViewController.FindSpiritView(spirit).UncoverCards();

        if (holders is [var holder] && activation.IsExclusive)
            GameViewController.BringIntoSight(holder);
    }

    /// <summary>Those that can't be used are seen only as long as they can be chosen.</summary>
    private void UpdateInnatePowers(IEnumerable<object> choices)
    {
        foreach (var spirit in FindInnateOwners(choices))
            GameViewController.FindSpiritView(spirit).UpdateInnatePowerViewsImmediate();
    }

    private static IEnumerable<SpiritController> FindInnateOwners(IEnumerable<object> choices) =>
        choices.OfType<PowerController>().Where(static power => power.IsInnate).Select(static power => power.OwnerSpiritController).OfType<SpiritController>().Distinct();

    private List<BaseView> FindChoiceViews(Activation activation) => [.. _armedChoices.GetValueOrDefault(activation, []).SelectMany(GameViewController.FindViews)];
}
