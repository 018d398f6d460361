using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AdjustFearGeneratedAction(GameController g, BaseController? source, int amount, LandController? landGeneratingFear) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public int AmountOfFearBeingGenerated => amount;
    public int AmountOfGeneratedFearBeforeAction { get; }
    public int AmountOfGeneratedFearAfterAction { get; private set; }
    public LandController? LandGeneratingFear => landGeneratingFear;
    public IReadOnlyList<PieceController>? DestroyedPieces { get; private set; }
    public bool IsFromDestroyingTownsOrCities => DestroyedPieces is { Count: > 0 };
}
