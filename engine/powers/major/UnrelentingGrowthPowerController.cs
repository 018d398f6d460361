using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// The spirit adds 2 presence to 1 land within range 1. Add 1 wild there. 3 plant, 2 sun, 1 water: add 1 wild and remove 1 blight there, and
/// the spirit gains a power card.
/// </summary>
public sealed class UnrelentingGrowthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        bool isUnrelenting = Threshold();
        yield return AddPresence(spirit, Reach(1));
        var overgrown = ChosenLand;

        if (overgrown != null)
        {
            yield return AddPresence(spirit, overgrown);
            yield return Add(overgrown, 1, Wild);
        }

        // The presence may have uncovered the missing element.
        if (!isUnrelenting && Threshold())
            yield return Choose(
                Option("1 extra {Wild}. Remove 1 {Blight}. Gain Power Card.", () => Decide(true)),
                Option("No extra {Wild}. Leave {Blight}. No Power Card.", () => Decide(false)));

        if (!isUnrelenting)
            yield break;

        if (overgrown != null)
        {
            yield return Add(overgrown, 1, Wild);
            yield return Remove(overgrown, 1, Blight);
        }

        yield return GainPowerCard(spirit);

        Handle Decide(bool answer)
        {
            isUnrelenting = answer;
            return Handle.Done;
        }
    }
}
