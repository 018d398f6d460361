using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Replace 1 explorer with 1 Zezir. 2 moon, 1 water: it may be a town instead.</summary>
public sealed class CallOfTheZezirWaysPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return ChoosePiece(Threshold() ? land.Explorers.Concat(land.Towns) : land.Explorers, SelectPieceReason.ReplacePiece);

        if (ChosenPiece is { } invader)
            yield return Replace(invader, 1, Zezir);
    }
}
