/*
 * Adds presence and defence, then at the threshold causes fear if invaders are there and skips
 * their actions. The threshold is tested before and after the presence is added: if met beforehand
 * the stronger effect simply applies, if met only afterwards the player chooses, and Decide writes
 * the answer to the captured isUndisputed.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 presence. Defend 20. 3 sun, 2 plant, 1 fire: with invaders, 3 fear. Invaders skip all actions.</summary>
public sealed class IndomitableClaimPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        bool isUndisputed = Threshold();
        yield return AddPresence(Owner, land, ignoreTerrain: true);
        yield return Defend(land, 20);
        // Read once, so that the option texts and the fear below agree.
        bool hasInvaders = land.HasInvaders();

        // The presence may have uncovered the missing element.
        if (!isUndisputed && Threshold())
            yield return Choose(
                Option(hasInvaders ? "3 {Fear} & skip invader actions" : "skip invader actions", () => Decide(true)),
                Option(hasInvaders ? "No {Fear} & allow invader actions" : "allow invader actions", () => Decide(false)));

        if (!isUndisputed)
            yield break;

        if (hasInvaders)
            yield return Fear(3);

        yield return SkipInvaderActions(land);

        Handle Decide(bool answer)
        {
            isUndisputed = answer;
            return Handle.Done;
        }
    }
}
