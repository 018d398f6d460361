/*
 * Gives energy to the target spirit, then offers it a push from one of its lands. While the Zezir
 * are pushed, a temporary trigger steps in before each move that would take them into an ocean
 * with the owner's presence, and offers a coastal land instead.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>
/// The spirit gains 2 energy and may push 1 town and up to 2 Zezir from 1 land with its presence. Zezir pushed into an ocean with your
/// presence may move to a coastal land instead.
/// </summary>
public sealed class TidalBoonPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(spirit, 2);
        // Lands without towns or Zezir are left out, and with none left there is no prompt.
        var lands = LandsOf(spirit).Where(land => land.HasTowns || land.HasZezir).ToList();

        if (lands.Count > 0)
            yield return InLands(1, lands, SelectLocationReason.Push, land => Run(PushLandsAndZezir(spirit, land)), "lands", isOptional: true);
    }

    public Routine PushLandsAndZezir(SpiritController spirit, LandController land)
    {
        LetDecide(spirit);
        yield return PushUpTo(land, 1, Town);

        // The trigger exists only around the Zezir push, so it must be removed afterwards or it
        // would also catch later moves. It has to run before the move, while the destination can
        // still be replaced.
        var rescue = AddTrigger<MovePiecesAction>(move => FindDrowning(move).Count > 0, MaybeMoveInsteadResponse, TriggerTiming.Before);
        yield return PushUpTo(land, 2, Zezir);
        RemoveTrigger(rescue);
    }

    /// <summary>
    /// The presence that counts is that of the power's owner, not of the spirit that pushes.
    /// </summary>
    private List<PieceController> FindDrowning(MovePiecesAction move) =>
    [
        .. move.PieceMovements
            .Where(movement => movement.Piece.IsZezir && movement.To is LandController { IsOcean: true } ocean && ocean.HasPresenceOfSpirit(Owner))
            .Select(movement => movement.Piece),
    ];

    private Routine MaybeMoveInsteadResponse(MovePiecesAction move)
    {
        var coastal = FindLandControllers(land => land.IsCoastal(this)).ToList();
        var saved = new List<PieceController>();

        // Each Zezir gets its own prompt, and the index in the suffix keeps these prompts apart.
        // Declining leaves the piece in the move to the ocean.
        foreach (var (i, zezir) in FindDrowning(move).Index())
        {
            var prompts = new List<SelectLocationActivation>();
            yield return Run(Rules.SelectLocationsAndDoAction(
                Now.Source,
                location => location is LandController land && coastal.Contains(land),
                (prompt, land) => Rules.DoAction(Rules.MovePiece(prompt, zezir, land)),
                SelectLocationReason.MovePieceToLand,
                prompts,
                numberOfLocations: 1,
                isOptional: true,
                associatedPieces: [zezir],
                criteriaDescription: "coastal lands",
                instanceIdentifierSuffix: $"{i}"));

            if (DidSelectLocation(prompts))
                saved.Add(zezir);
        }

        // The saved pieces have already moved by their own action, so they must leave this one or
        // it would still carry them into the ocean.
        move.RemovePiecesFromMove(saved);

        // When every piece was saved, an empty move remains and is cancelled.
        if (move.PieceMovements.Count == 0)
            yield return Do(Rules.CancelAction(Now.Source, move));
    }
}
