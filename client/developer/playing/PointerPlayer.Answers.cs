using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The screen tells where a question can be answered. One click or drag at a time: the next attempt goes on from there.
public sealed partial class PointerPlayer
{
    private Routine Try(Activation question)
    {
        var ways = _game.FindWays(question).FindAll(static way => !way.View.CanBeTakenBack);

        // A click on something that isn't asked about may have opened one, and the game waits for it.
        if (FindWindow() is { } ground && !ways.Exists(static way => way.View.Node.GetInParents<BlockingPanel>() != null))
            yield return Start(Hand.Click(ground));

        // What has been chosen already goes on to its target.
        if (ways.Exists(way => way.View.IsTargetOf(question)))
            ways.RemoveAll(way => !way.View.IsTargetOf(question));

        var views = ways.Select(static way => way.View).Distinct().OrderBy(_ => _random.Next()).ToList();

        if (views.Find(view => Hand.CanReach(view.FindClickTarget(question))) is { } reached)
            yield return Start(Take(reached, question, ways.FindAll(way => way.View == reached)));
        else if ((FindWarning(question) ?? _game.FindButton(question) ?? views.Select(_game.FindOpener).FirstOrDefault(static opener => opener != null)) is { } button)
            yield return Start(Hand.Click(button));
    }

    /// <summary>Presence goes far from the invaders, or the game is soon over.</summary>
    private Routine Take(BaseView view, Activation question, List<WayToAnswer> ways)
    {
        var way = view is PresenceView ? ways.MinBy(static way => CountDanger(way.Target?.Subject)) : Any(ways);
        yield return Start(way?.Target is { } target ? Hand.Drag(view, target) : Hand.Click(view.FindClickTarget(question)));
    }

    /// <summary>Whoever ends a phase too early is asked once more, by a button that belongs to no question.</summary>
    private static Button? FindWarning(Activation question) =>
        question is not ContinueActivation ? null : OnScreen.FindAll<Button>().Find(static button => button.Node.Name == "Finish Anyway");

    private static int CountDanger(object? place) =>
        place is LandController land ? land.NumberOfBlight + land.NumberOfPresence + (2 * land.AllIslandPieceControllers.Count(static piece => piece.IsInvader)) : 0;
}
