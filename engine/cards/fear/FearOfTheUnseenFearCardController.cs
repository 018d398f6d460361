using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer or town from a land with a sacred site.
/// II: Each player removes 1 explorer or town from a land with presence.
/// III: The same as II, or 1 city from a land with a sacred site.
/// </summary>
public sealed class FearOfTheUnseenFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {SacredSite} and {Explorer}/{Town}", HasSacredSite, Explorer, Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Presence} and {Explorer}/{Town}", land => land.NumberOfPresence > 0, Explorer, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        var visibleInvader = Invader with { Includes = piece => piece.IsExplorer || piece.IsTown || (piece.IsCity && piece.IsInLand(HasSacredSite)) };
        yield return EachPlayerRemovesOne(
            source, "lands with {Presence} and {Explorer}/{Town} or {SacredSite} and {City}", land => land.NumberOfPresence > 0, visibleInvader);
    }

    private bool HasSacredSite(LandController land) => Rules.DoesLandContainSacredSiteOfAnySpirit(land, forPowerTargeting: false);
}
