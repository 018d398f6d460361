using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RunStateAction(GameController g, BaseController? source, StateController state, bool fromSavedGame) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public StateController StateBeingRun => state;
    public bool FromSavedGame => fromSavedGame;
}
