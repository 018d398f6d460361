using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Tells a game while it is played, so that a person can follow it.</summary>
internal sealed class StoryTeller(GameController rules, TextWriter output)
{
    public void Begin(int seed)
    {
        output.WriteLine($"Game {seed}");
        rules.OnShouldNotifyDidPerformActionInvoker += _ => true;
        rules.OnDidPerformActionInvoker += Tell;
    }

    private Routine Tell(GameAction action)
    {
        output.WriteLine($"{action.GetType().Name}: {action.ToFriendlyString(true)}");
        yield break;
    }
}
