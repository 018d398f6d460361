using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Adversaries;

/// <summary>Escalation: on each board with towns or cities, 1 town in a land without towns. All that its levels change is data.</summary>
public sealed class TheKingdomOfBrandenburgPrussiaAdversaryController(GameController gameController, Adversary adversary)
    : AdversaryController(gameController, adversary)
{
    public override Routine Escalation() => OnEachBoard(
        board => board.LandControllers.Any(land => land.HasInvaders(towns: true, cities: true)) ? board.LandControllers.Where(land => !land.HasTowns) : [],
        SelectLocationReason.AddingTown,
        "lands without {Town}",
        AddOne(PieceKind.Town));
}
