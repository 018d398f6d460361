/*
 * Offers a choice between two effects on the target land, each with its own condition: the push
 * needs Zezir there, the fear needs invaders, and neither depends on elements.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>Push up to 4 Zezir, or with invaders in the land 2 fear.</summary>
public sealed class VoiceOfThunderPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Push up to 4 {Zezir}", () => PushUpTo(land, 4, Zezir), when: () => land.HasZezir),
            Option("2 {Fear}", () => Fear(2), when: () => land.HasInvaders()));
    }
}
