using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How many of one element a spirit has. The player can pick the element here when a rule asks for it.</summary>
public class ElementIndicator : BaseView
{
    private static readonly Color None = new(0.5f, 0.5f, 0.5f, 0.5f);

    // Set by the builder.
    public ElementType ElementType;
    public Image ElementImage = null!;
    public Node AmountContainer = null!;
    public Label AmountLabel = null!;
    public Button ElementButton = null!;

    /// <summary>Shown for an element that the spirit has none of; without it the usual picture is dimmed.</summary>
    public Sprite? EmptySprite, FullSprite;

    private readonly OrderedDictionary<ChooseElementsActivation, ChooseElementsActivationHandler> _chooseElementsActivationHandlers = [];
    private SpiritController? _spirit;

    public bool HasActivation => _chooseElementsActivationHandlers.Count > 0;

    public void Configure(SpiritController spirit)
    {
        _spirit = spirit;
        UpdateDisplay(spirit.Elements.GetValueOrDefault(ElementType), animated: false);

        // Nobody may have asked for an element yet: until then, clicks are meant for what lies below.
        UpdateInteractions();
    }

    public void UpdateDisplay(int amount, bool animated)
    {
        AmountLabel.Text = Math.Max(0, amount).ToString();
        ShowWhetherAny(amount > 0);
    }

    public void ActivateForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation, Func<ElementType, bool> completionHandler)
    {
        // A prompt that comes from another panel keeps what was picked there.
        int picked = activationView.GetSelectedElements(activation).Count(element => element == ElementType);

        if (picked > 0)
            Count(picked);

        _chooseElementsActivationHandlers[activation] = new(activationView, activation, completionHandler);
        UpdateDisplayForChooseElements(activationView, activation);
    }

    public void UpdateDisplayForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation)
    {
        SetInFront(_chooseElementsActivationHandlers.Keys.Any(static prompt => prompt is { CanBeUsedByView: true, IsExclusive: true }), useGraphicRaycaster: true);
        UpdateInteractions();
    }

    /// <summary>Picks that came to nothing don't stay in the count.</summary>
    public void DeactivateForChooseElements(ChooseElementsActivation activation)
    {
        _chooseElementsActivationHandlers.Remove(activation);
        SetInFront(false);

        if (_spirit != null)
            Configure(_spirit);

        UpdateInteractions();
    }

    public void UpdateInteractions() => ShowChoosable(CanChoose(FindHandler()));

    /// <summary>Bound to the button.</summary>
    public void Clicked()
    {
        var handler = FindHandler();

        if (handler.Activation == null || !handler.CompletionHandler(ElementType))
            return;

        // The last pick may have ended the prompt.
        if (_chooseElementsActivationHandlers.ContainsKey(handler.Activation))
            Count(1);

        UpdateInteractions();
    }

    public void TransferActivations(ElementIndicator toOtherView)
    {
        foreach (var handler in _chooseElementsActivationHandlers.Values.ToList())
        {
            toOtherView.ActivateForChooseElements(handler.ActivationView, handler.Activation, handler.CompletionHandler);
            DeactivateForChooseElements(handler.Activation);
        }
    }

    /// <summary>The rules wait for some answers. An element that can be picked at any time doesn't take their clicks.</summary>
    private ChooseElementsActivationHandler FindHandler() => _chooseElementsActivationHandlers.Values
        .Where(static handler => handler.Activation.CanBeUsedByView)
        .OrderByDescending(static handler => handler.Activation.IsExclusive)
        .ThenByDescending(CanChoose)
        .FirstOrDefault();

    private bool CanChoose(ChooseElementsActivationHandler handler) =>
        handler.Activation is { CanBeUsedByView: true } && handler.ActivationView.IsElementSelectable(handler.Activation, ElementType);

    private void Count(int more)
    {
        AmountLabel.AdjustNumber(more, 0);
        ShowWhetherAny(true);
    }

    private void ShowWhetherAny(bool any)
    {
        AmountContainer.SetActive(any);
        ElementImage.Color = any || EmptySprite != null ? Color.White : None;

        if (EmptySprite != null)
            ElementImage.Sprite = any ? FullSprite : EmptySprite;
    }

    private void ShowChoosable(bool choosable)
    {
        ElementButton.Interactable = choosable;
        ElementImage.CatchesPointer = choosable;
        SetHighlighted(choosable, 0);
    }

    /// <summary>A prompt that this indicator can answer. The answer is refused by "false".</summary>
    public readonly record struct ChooseElementsActivationHandler(
        ChooseElementsActivationView ActivationView, ChooseElementsActivation Activation, Func<ElementType, bool> CompletionHandler);
}
