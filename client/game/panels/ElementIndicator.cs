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

    private SpiritController? _spirit;

    /// <summary>More than the spirit has, until the question has ended.</summary>
    private int _picked;

    /// <summary>The rules can't go on without an answer.</summary>
    private bool IsWaitedFor => Armed.Any(static activation => activation is { CanBeUsedByView: true, IsExclusive: true });

    public override object Subject => ElementType;

    public override Component FindClickTarget(Activation activation) => ElementButton;

    public (string Title, string Text) Describe() => ($"{{{ElementType}}} {ElementType}", $"You have {_spirit?.GetNumberOfElements(ElementType) ?? 0} this turn.");

    public void Configure(SpiritController spirit)
    {
        (_spirit, _picked) = (spirit, 0);
        UpdateDisplay(spirit.Elements.GetValueOrDefault(ElementType), animated: false);

        // Nobody may have asked for an element yet: until then, clicks are meant for what lies below.
        UpdateInteractions();
    }

    public void UpdateDisplay(int amount, bool animated)
    {
        AmountLabel.Text = Math.Max(0, amount).ToString();
        ShowWhetherAny(amount > 0);
    }

    /// <summary>What was picked before counts: the question may come from another panel.</summary>
    public void ActivateForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation, Func<ElementType, bool> completionHandler)
    {
        if (activationView.GetSelectedElements(activation).Count(element => element == ElementType) is > 0 and var picked)
            Count(picked);

        Arm(activation, new Reply(() => completionHandler(ElementType)) { IsPossible = () => activationView.IsElementSelectable(activation, ElementType) });
    }

    public void UpdateDisplayForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation) => UpdateInteractions();

    public void DeactivateForChooseElements(ChooseElementsActivation activation) => Disarm(activation);

    /// <summary>Picks that came to nothing don't stay in the count.</summary>
    public override void Disarm(Activation activation)
    {
        base.Disarm(activation);

        if (_spirit != null)
            Configure(_spirit);
    }

    public override bool UpdateInteractions()
    {
        SetInFront(IsWaitedFor, useGraphicRaycaster: true);
        bool isChoosable = FindReply().Value != null;
        ShowChoosable(isChoosable);
        return isChoosable;
    }

    /// <summary>Bound to the button.</summary>
    public void Clicked()
    {
        var (activation, reply) = FindReply();

        if (reply == null)
            return;

        reply.Answer?.Invoke();

        // The last pick may have ended the question.
        if (Armed.Contains(activation))
            Count(1);

        UpdateInteractions();
    }

    public void TransferActivations(ElementIndicator toOtherView)
    {
        if (_picked > 0)
            toOtherView.Count(_picked);

        HandOver(toOtherView);
    }

    /// <summary>An element that can be picked at any time doesn't take the clicks for which the rules wait.</summary>
    private KeyValuePair<Activation, Reply> FindReply() => FindReplies().Find(reply => reply.Key.IsExclusive || !IsWaitedFor);

    private void Count(int more)
    {
        _picked += more;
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
}
