using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 2 in each land with presence of the spirit, wherever it is this turn.</summary>
public sealed class EncompassingWardPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return Run(Rules.CreateDefendStatusEffect(this, 2, 0, [PieceType.Presence], islandPieceTypes: null, [spirit.Spirit]));
    }
}
