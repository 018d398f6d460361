using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells where the screen waits for an answer. It asks the views, and so knows about every kind of question.</summary>
internal static class OpenQuestions
{
    /// <summary>Also those that lie under something, or are folded up. Buttons beside the hints aren't among them.</summary>
    public static List<WayToAnswer> FindWays(this GameViewController game, Activation question)
    {
        var views = new List<BaseView>();
        var ways = new List<WayToAnswer>();

        foreach (var root in game.Node.Scene?.Roots ?? [])
            root.GetInChildren(views, inactive: true);

        foreach (var view in views)
        {
            if (view.Answers(question))
                ways.Add(new(view, Target: null));

            ways.AddRange(view.FindDropViews(question).Select(target => new WayToAnswer(view, target)));
        }

        return ways;
    }

    /// <summary>Of the buttons beside the hints, the one that serves this question: it skips, ends, finishes or is all that is asked.</summary>
    public static Button? FindButton(this GameViewController game, Activation question) =>
        Array.Find(game.ActivationButtons, button => button.Activation == question && button is { Node.IsActiveInScene: true, Button.CanBeUsed: true })?.Button;

    /// <summary>What has to be clicked before the view is seen: its spirit is folded up, or its sheet lies under another one.</summary>
    public static Button? FindOpener(this GameViewController game, BaseView view)
    {
        if (view.Node.Parent?.GetInParents<SpiritView>() is { IsFolded: true, SpiritController: { } spirit })
            return game.FindFocusButton(spirit);

        return view.Node.GetInParents<SpiritSubPanel>() is { IsShowing: false, RestoreButton: { } tab } ? tab : null;
    }

    public static Button? FindFocusButton(this GameViewController game, SpiritController spirit) =>
        game.FindSpiritViews(spirit).Select(static panel => panel.FocusToggleButton).FirstOrDefault(static button => button is { IsLive: true });
}
