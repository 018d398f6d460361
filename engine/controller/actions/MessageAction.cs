using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MessageAction(GameController g, BaseController? source, string message, MessagePriority messagePriority) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public string Message => message;
    public MessagePriority MessagePriority => messagePriority;
}
