using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 beast in a land of the spirit. If that is a sacred site of it, defend 4 there.</summary>
public sealed class GuardianSerpentsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return InLands(1, LandsOf(spirit), SelectLocationReason.AddingBeast, land => Add(land, 1, Beast), $"{spirit.ShortTitle}'s lands");

        if (ChosenLand is { } guarded && IsSacredTo(spirit, guarded))
            yield return Defend(guarded, 4);
    }
}
