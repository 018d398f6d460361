/*
 * Gives the fear whatever the terrain; only the defence depends on it, so a land that is neither
 * mountain nor jungle gets just the 2 fear.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. In mountain or jungle, defend 3.</summary>
public sealed class DarkAndTangledWoodsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);

        if (land.IsMountain || land.IsJungle)
            yield return Defend(land, 3);
    }
}
