using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage per Zezir. Defend 2 per Zezir. 3 sun, 2 plant: before you defend, push up to 2 Zezir; they defend where they go.</summary>
public sealed class TheTreesAndStonesSpeakOfWarPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        var zezir = land.Zezir.ToList();
        yield return Damage(zezir.Count);

        if (Threshold())
            yield return PushUpTo(land, 2, Zezir);

        if (land.HasZezir)
            yield return Defend(land, 2 * land.NumberOfZezir);

        foreach (var piece in zezir)
            if (piece.OwnerLandController is { } other && other != land)
                yield return Defend(other, 2);
    }
}
