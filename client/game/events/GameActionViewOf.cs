using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows the actions of one class, and of the classes below it that have no view of their own.</summary>
public abstract class GameActionView<TAction> : GameActionView
    where TAction : GameAction
{
    public override Type ActionType => typeof(TAction);

    public sealed override Routine WillPerformAction(GameAction action) => WillPerform((TAction)action);

    public sealed override Routine DidPerformAction(GameAction action) => DidPerform((TAction)action);

    protected virtual Routine WillPerform(TAction action)
    {
        yield break;
    }

    protected virtual Routine DidPerform(TAction action)
    {
        yield break;
    }
}
