/*
 * Lays out one view per growth group in a row and passes selection prompts on to them. Configure
 * has to run first, because it fills the dictionary from group controller to view that the later
 * calls search or walk through. Activation reaches only the groups that a prompt offers, while
 * deactivation goes to every view and is ignored by those that hold another prompt or none.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All ways in which a spirit can grow.</summary>
public class GrowthPanel : SpiritSubPanel
{
    // Set by the builder.
    public Template<GrowthGroupView> GrowthGroupViewPrefab = null!;
    public Node GroupParent = null!;
    public Label? HeadingLabel;

    private readonly OrderedDictionary<GrowthGroupController, GrowthGroupView> _groupViews = [];

    public override void Configure(SpiritController spirit)
    {
        base.Configure(spirit);
        GroupParent.DestroyAllChildren();
        _groupViews.Clear();

        if (HeadingLabel != null)
            HeadingLabel.Text = spirit.Spirit.NumberOfGrowthGroupsToUse == 2 ? "Choose two" : "Choose one";

        if (spirit.AlwaysGrowthGroupController is { } always)
            AddGroup(always);

        foreach (var group in spirit.GrowthGroupControllers)
            AddGroup(group);

        // The width depends on the number of groups, so it is set only after the last one is
        // added. Three groups have two gaps of 12 between them, and each view gets a third of what
        // remains after those 24.
        float width = (GroupParent.Rect!.Size.X - GrowthTemplates.Gap * (_groupViews.Count - 1)) / _groupViews.Count;

        foreach (var view in _groupViews.Values)
            view.Rect!.SetSize(width, view.Rect.Size.Y);
    }

    public void ActivateForSelectGrowthGroup(SelectGrowthGroupActivation activation, string? restrictedChoice, Action<GrowthGroupController> completionHandler)
    {
        foreach (var group in FindChoices(activation, restrictedChoice))
            group.ActivateForSelectGrowthGroup(activation, completionHandler);
    }

    public void DeactivateForSelectGrowthGroup(SelectGrowthGroupActivation activation)
    {
        foreach (var view in _groupViews.Values)
            view.DeactivateForSelectGrowthGroup(activation);
    }

    public void ShowTutorialEffectsForSelectGrowthGroup(SelectGrowthGroupActivation activation, string? restrictedChoice, bool show)
    {
        foreach (var view in FindChoices(activation, restrictedChoice))
            view.ShowTutorialEffects(show);
    }

    /// <summary>A group can be used now, or no longer.</summary>
    public void UpdateInteractions()
    {
        foreach (var view in _groupViews.Values)
            view.UpdateInteractions();
    }

    public void TransferActivations(GrowthPanel toOtherView)
    {
        // Views are paired by their group controller. A prompt whose group has no view in the
        // other panel stays where it is.
        foreach (var (group, view) in _groupViews)
            if (toOtherView._groupViews.TryGetValue(group, out var twin))
                view.TransferActivations(twin);
    }

    private void AddGroup(GrowthGroupController group)
    {
        var view = _groupViews[group] = GrowthGroupViewPrefab.Create(GroupParent);
        view.Configure(group);
    }

    /// <summary>
    /// Without a restriction every offered group passes, otherwise only one with that identifier. A
    /// group that has no view here yields null, which OfType drops.
    /// </summary>
    private IEnumerable<GrowthGroupView> FindChoices(SelectGrowthGroupActivation activation, string? restrictedChoice) =>
        activation.GrowthGroupChoices
            .Where(group => restrictedChoice == null || restrictedChoice == group.Identifier)
            .Select(_groupViews.GetValueOrDefault)
            .OfType<GrowthGroupView>();
}
