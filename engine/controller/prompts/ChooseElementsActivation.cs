/*
 * Holds an answer of several elements and judges it only when the prompt is used. GiveInfo stores
 * whatever comes, from the client or a decider, and Proceed then asks GetWarningOutput whether it
 * may count. A refused answer is cleared and the prompt waits for another; an accepted one leads
 * to DoActivation, which withdraws the prompt. ElementsChosen carries the result between these
 * steps.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks which elements a spirit gains. A persistent prompt gives them itself; otherwise whoever offered it does.</summary>
public class ChooseElementsActivation(
    GameController gameController,
    BaseController? source,
    IEnumerable<SpiritController>? decisionMakers,
    SpiritController spiritToGain,
    int? numberOfElementsToChoose,
    bool isOptional,
    bool allowRepeatElements,
    IEnumerable<ElementType>? allowedElements,
    bool isPersistent)
    : Activation(gameController, source, decisionMakers, isPersistent, isExclusive: !isPersistent, isOptional, isGrowthIcon: false, skipToAutoResolve: false)
{
    public IReadOnlyList<ElementType>? ElementsChosen { get; private set; }
    public SpiritController SpiritToGain => spiritToGain;
    public int? NumberOfElementsToChoose => numberOfElementsToChoose;
    public bool AllowRepeatElements => allowRepeatElements;
    /// <summary>
    /// No list given means that every element type may be chosen.
    /// </summary>
    public IReadOnlyList<ElementType> AllowedElements { get; } = allowedElements?.ToList() ?? Constants.AllElementTypes;
    public override bool DoesRequireViewToCallGiveInfo => true;

    /// <summary>The power phase may have waited for this element.</summary>
    public override bool ShouldCheckForContinueAfterActivation => IsPersistent;

    /// <summary>
    /// The allowed elements go in as listed, so the same ones in another order make another
    /// identity.
    /// </summary>
    public override string ActivationString =>
        $"ChooseElements-{SourceController?.Identifier}-{spiritToGain.Identifier}-{numberOfElementsToChoose}-{string.Join(", ", AllowedElements)}";

    /// <summary>Nothing is a skip, which only an optional prompt accepts.</summary>
    public void GiveInfo(IEnumerable<ElementType>? elements)
    {
        HasViewGivenInfo = true;
        ElementsChosen = elements?.ToList();
    }

    /// <summary>
    /// The client wraps the whole selection as the first item, as in [[A, B]]. Anything of another
    /// type is logged and then counts as a skip.
    /// </summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(TakeFirst<IEnumerable<ElementType>>(information));

    public override IReadOnlyList<object> FindChoices() => [.. AllowedElements.Cast<object>()];

    public override void AnswerBy(IDecider decider) => GiveInfo(IsOptional && decider.WantsToSkip(this) ? [] : ChooseBy(decider));

    public override string? GetWarningOutput()
    {
        if (!HasViewGivenInfo)
            return base.GetWarningOutput();

        // Must come before the count, or a skip of 0 elements would be refused for not being 2.
        if (ElementsChosen is null or [])
            return IsOptional ? null : "no elements were chosen";

        // Without a number, any count passes.
        if (numberOfElementsToChoose is { } number && ElementsChosen.Count != number)
            return $"{ElementsChosen.Count} elements were chosen instead of {number}";

        // A, A, B has 2 distinct elements out of 3, so it is refused.
        if (!allowRepeatElements && ElementsChosen.Distinct().Count() < ElementsChosen.Count)
            return $"an element was chosen twice: {string.Join(", ", ElementsChosen)}";

        return ElementsChosen.All(AllowedElements.Contains) ? null : $"not all of these elements can be chosen: {string.Join(", ", ElementsChosen)}";
    }

    public override bool ShouldBeEnabledNow() => SourceController is not ChooseElementsStatusEffectController effect || effect.ShouldActivationBeEnabled();

    public override string ToFriendlyString()
    {
        string selection = ElementsChosen is { Count: > 0 } ? $" [Selected: {string.Join(", ", ElementsChosen)}]" : "";
        return $"Select {numberOfElementsToChoose} element(s) for {spiritToGain.Title} to gain. [Choices: {string.Join(", ", AllowedElements)}]{selection}";
    }

    protected override Routine DoActivation()
    {
        // Once withdrawn, the prompt isn't cleared by Proceed, so ElementsChosen can still be read
        // afterwards.
        DeactivateSelf();

        // A skip uses up the effect as well.
        if (SourceController is StatusEffectController effect)
            yield return Do(Rules.ExpireStatusEffect(this, effect));

        if (IsPersistent && ElementsChosen != null)
            yield return Do(Rules.GainElements(this, spiritToGain, ElementsChosen));
    }

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        ElementsChosen = null;
    }

    private List<ElementType> ChooseBy(IDecider decider)
    {
        // No number counts as one here. With repeats, 3 means three separate questions, each over
        // the full list.
        int number = numberOfElementsToChoose ?? 1;
        return allowRepeatElements
            ? [.. Enumerable.Range(0, number).Select(_ => decider.Choose(this, AllowedElements))]
            : decider.ChooseSome(this, AllowedElements, number, number);
    }
}
