using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GameOverAction(GameController g, BaseController? source, EndingResult endingResult) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public EndingResult EndingResult => endingResult;
    public bool IsVictory => throw new NotImplementedException();
    public bool IsDefeat => !IsVictory;
}
