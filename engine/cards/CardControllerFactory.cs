using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class CardControllerFactory
{
    public static CardController? CreateCardController(GameController gameController, Card? card) => throw new NotImplementedException();
}
