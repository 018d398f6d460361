using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class MoveAction(GameController g, BaseController? source) : GameAction(g, source)
{
}
