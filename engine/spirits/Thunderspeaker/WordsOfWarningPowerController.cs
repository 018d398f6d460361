using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>Defend 3. In a ravage of this turn, Zezir in the land strike together with the invaders.</summary>
public sealed class WordsOfWarningPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Defend(land, 3);
        yield return Run(Rules.CreateZezirSimultaneousDamageStatusEffect(this, land));
    }
}
