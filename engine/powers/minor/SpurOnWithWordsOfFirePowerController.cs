using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit may play 1 power card now. If it is another spirit, it gains 1 energy before.</summary>
public sealed class SpurOnWithWordsOfFirePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        if (spirit != Owner)
            yield return GainEnergy(spirit, 1);

        yield return LetPlayCard(spirit);
    }
}
