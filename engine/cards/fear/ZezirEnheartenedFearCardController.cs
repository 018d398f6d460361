using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player may push 1 Zezir from, or gather 1 Zezir into, a land with invaders.
/// II: Each player chooses a different land and gathers up to 2 Zezir. Then 1 damage if Zezir are there.
/// III: The same, with 1 damage per Zezir.
/// </summary>
public sealed class ZezirEnheartenedFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerChoosesLand(
            source,
            "lands with Invaders",
            land => land.HasInvaders() && (land.HasZezir || IsNextToZezir(this, land)),
            SelectLocationReason.PushOrGather,
            PushOrGatherResponse,
            isOptional: true);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerGathersAndDealsDamage(source, damagePerZezir: false);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerGathersAndDealsDamage(source, damagePerZezir: true);
    }

    private static bool IsNextToZezir(BaseController source, LandController land) => land.GetAdjacentLands(source).Any(adjacent => adjacent.HasZezir);

    private Routine PushOrGatherResponse(BaseController source, SpiritController spirit, LandController land)
    {
        var effects = new List<Effect>();

        if (land.HasZezir)
            effects.Add(new(GameController, "Push 1 {Zezir}", () => Rules.ActivatePush(source, spirit, land, piece => piece.IsZezir, 1, 1)));

        if (IsNextToZezir(this, land))
            effects.Add(new(GameController, "Gather 1 {Zezir}", () => Rules.ActivateGather(source, spirit, land, piece => piece.IsZezir, 1, 1)));

        if (effects.Count > 0)
            yield return Run(Rules.ActivateSelectEffect(source, spirit, effects));
    }

    private Handle EachPlayerGathersAndDealsDamage(BaseController source, bool damagePerZezir) =>
        EachPlayerChoosesLand(
            source,
            "lands",
            _ => true,
            SelectLocationReason.GatherAndDamage,
            (landSource, spirit, land) => GatherAndDealDamageResponse(landSource, spirit, land, damagePerZezir),
            differentLands: true);

    private Routine GatherAndDealDamageResponse(BaseController source, SpiritController spirit, LandController land, bool damagePerZezir)
    {
        // The minimum is 0, so the player may gather none.
        if (IsNextToZezir(source, land))
            yield return Run(Rules.ActivateGather(source, spirit, land, piece => piece.IsZezir, 0, 2));

        // Checked after the gather, so arrivals count. A land with 1 Zezir that gathers 2 takes 3
        // damage at level III but 1 at level II; with none there, no damage is dealt.
        if (land.HasZezir)
            yield return Run(Rules.DistributeDamage(source, [spirit], damagePerZezir ? land.NumberOfZezir : 1, land));
    }
}
