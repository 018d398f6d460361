/*
 * Makes the prompt buttons under one parent and hands each to the activation view that will use
 * it. The Create that takes the views is an iterator: no button is made or assigned until the
 * caller walks through the result, and a second walk would build another set and replace the
 * references in the views. Every button starts inactive and without text.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The buttons at the right end of the hint bar: one to skip for each kind of decision that can be skipped, and those that end something.</summary>
internal static class PromptButtonTemplate
{
    private const float Width = 200, Height = 50, ScenarioWidth = 280, CancelWidth = 120;

    /// <summary>For "Finish Playing Cards".</summary>
    internal const float ContinueWidth = 216;

    public static IEnumerable<PromptButton> Create(Node parent, ActivationViewFactory views)
    {
        // A view can get a skip button here and another button below: the gathering view, for
        // instance, isn't among the exceptions in CanBeSkipped, so it has both a SkipButton and a
        // FinishedButton.
        foreach (var view in views.All.Where(CanBeSkipped))
            yield return view.SkipButton = Create(parent);

        yield return views.Find<DealDamageActivationView>().TakeBackButton = Create(parent);
        yield return views.Find<ChooseElementsActivationView>().TakeBackButton = Create(parent);
        yield return views.Find<SelectCardActivationView>().RevealedCardsButton = Create(parent, isMain: true);
        yield return views.Find<SelectPiecesActivationView>().FinishedButton = Create(parent, isMain: true);
        yield return views.Find<GatherPiecesActivationView>().FinishedButton = Create(parent, isMain: true);
        yield return views.Find<PushPiecesActivationView>().FinishedButton = Create(parent, isMain: true);
        yield return views.Find<ScenarioActivationView>().ActivationButton = Create(parent, width: ScenarioWidth);
        yield return views.Find<UsePowerActivationView>().CancelButton = Create(parent, width: CancelWidth);
        // The continue view gets two buttons of equal width, a plain one and a main one, but no
        // skip button.
        yield return views.Find<ContinueActivationView>().PlainContinueButton = Create(parent, width: ContinueWidth);
        yield return views.Find<ContinueActivationView>().ContinueButton = Create(parent, isMain: true, ContinueWidth);
    }

    /// <summary>These are only offers: who doesn't want them leaves them alone.</summary>
    private static bool CanBeSkipped(ActivationView view) => view is not (
        ContinueActivationView or PlayPowerCardActivationView or ScenarioActivationView or SelectGrowthGroupActivationView or StartOfGameActivationView
        or UnplayPowerCardActivationView or UsePowerActivationView);

    public static PromptButton Create(Node parent, bool isMain = false, float width = Width, float height = Height)
    {
        var button = parent.Button("", 0, 0, width, height, isMain);
        var labels = new List<Label>();
        button.Node.GetInChildren(labels);
        // The label comes with the button, so it is searched for among the children; without one,
        // the index would throw.
        labels[0].MinimumSize = Palette.SmallestRules;
        var view = button.Node.Add<PromptButton>();
        (view.Button, view.Label) = (button, labels[0]);
        button.Bindings.Add((view, view.Clicked));
        button.Node.SetActive(false);
        return view;
    }
}
