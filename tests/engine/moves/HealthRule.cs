using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>Towns are weaker by 1 in a land, and each strife weakens any piece by 1 as long as it stands there.</summary>
internal sealed class HealthRule : BaseController
{
    private readonly LandController _land;

    public HealthRule(GameController game, LandController land)
        : base(game)
    {
        _land = land;
        AddToAskList(AskType.IslandPieceHealthAdjustment);
    }

    public override BaseModel? BaseModel => null;

    public override int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove)
    {
        int change = strifeRemove - strifeAdded;

        if (piece.IsTown && destination == _land)
            change--;

        if (piece.IsTown && origin == _land)
            change++;

        return change;
    }
}
