/*
 * Stacks the options of one growth group behind a single button and holds at most one pending
 * prompt, together with the handler that answers it. Activating, deactivating and transferring
 * change that pair and then run UpdateInteractions, which derives both the button and the
 * highlight from it. A click passes the group to the handler but leaves the prompt in place until
 * it is deactivated.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Growth options that are taken together.</summary>
public class GrowthGroupView : BaseView
{
    // Set by the builder.
    public Template<GrowthOptionView> GrowthOptionViewPrefab = null!;
    public Node OptionParent = null!;
    public Button GroupButton = null!;

    private SelectGrowthGroupActivation? _activation;
    private Action<GrowthGroupController>? _completionHandler;

    public GrowthGroupController? GrowthGroup { get; private set; }

    public bool HasActivation => _activation != null;

    public void Configure(GrowthGroupController group)
    {
        GrowthGroup = group;
        OptionParent.DestroyAllChildren();

        foreach (var option in group.GrowthOptionControllers)
            GrowthOptionViewPrefab.Create(OptionParent).Configure(option);

        GrowthTemplates.ShareHeight(OptionParent);
        UpdateInteractions();
    }

    public void ActivateForSelectGrowthGroup(SelectGrowthGroupActivation activation, Action<GrowthGroupController> completionHandler)
    {
        (_activation, _completionHandler) = (activation, completionHandler);
        UpdateInteractions();
    }

    public void DeactivateForSelectGrowthGroup(SelectGrowthGroupActivation activation)
    {
        // A call for a prompt that this view no longer holds, or never held, must not clear the
        // one it holds now.
        if (_activation != activation)
            return;

        (_activation, _completionHandler) = (null, null);
        UpdateInteractions();
    }

    public void TransferActivations(GrowthGroupView toOtherView)
    {
        if (_activation is not { } activation)
            return;

        // The other view has to take the prompt first, since deactivating here also sets the
        // handler to null.
        toOtherView.ActivateForSelectGrowthGroup(activation, _completionHandler!);
        DeactivateForSelectGrowthGroup(activation);
    }

    public void UpdateInteractions()
    {
        bool canBeUsed = _activation is { CanBeUsedByView: true };
        GroupButton.Interactable = canBeUsed;
        SetHighlighted(canBeUsed);
    }

    /// <summary>Bound to the group's button.</summary>
    public void Clicked()
    {
        if (_activation is { CanBeUsedByView: true })
            _completionHandler?.Invoke(GrowthGroup!);
    }
}
