using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Destroy 1 presence of the spirit. Remove 1 blight from one of its lands, or add 1 presence to one of them. 2 plant: both, in the same land.
/// </summary>
public sealed class GrowthThroughSacrificePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return Run(Rules.SelectAndDestroyPresence(
            Now.Source,
            spirit,
            presence => presence.IsOnIsland,
            isOptional: false,
            SelectPieceReason.DestroyPresence,
            storedResults: null,
            numberOfPresence: 1));

        if (Threshold())
        {
            yield return RemoveBlight(spirit);
            yield return Grow(spirit, ChosenLand);
            yield break;
        }

        LetDecide(spirit);
        yield return Choose(
            Option(Body[1], () => RemoveBlight(spirit), when: () => LandsOf(spirit).Any(land => land.HasBlight)),
            Option(LastLine, () => Grow(spirit)));
    }

    private Handle RemoveBlight(SpiritController spirit) =>
        InLands(1, LandsOf(spirit).Where(land => land.HasBlight), SelectLocationReason.RemoveBlight, land => Remove(land, 1, Blight));

    /// <summary>Without a land in any that the spirit has.</summary>
    private Handle Grow(SpiritController spirit, LandController? where = null) =>
        AddPresence(spirit, range: null, land => land.HasPresenceOfSpirit(spirit) && (where == null || land == where));
}
