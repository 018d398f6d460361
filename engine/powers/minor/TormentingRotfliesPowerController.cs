using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 disease. Or with invaders, 2 fear, 1 more with a disease and 1 more with blight.</summary>
public sealed class TormentingRotfliesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int fear = 2 + (land.HasDiseases ? 1 : 0) + (land.HasBlight ? 1 : 0);
        yield return Choose(
            Option("Add 1 {Disease}", () => Add(land, 1, Disease)),
            Option($"{fear} {{Fear}}", () => Fear(fear), when: () => land.HasInvaders()));
    }
}
