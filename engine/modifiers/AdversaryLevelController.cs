using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One level of an adversary. It answers only when its adversary asks it, since it doesn't know whether it is played.</summary>
public class AdversaryLevelController(GameController gameController, AdversaryLevel level) : BaseController(gameController)
{
    public AdversaryLevel AdversaryLevel { get; } = level;
    public override BaseModel? BaseModel => AdversaryLevel;
    public int LevelNumber => AdversaryLevel.LevelNumber;
    public int StageIFearCards => AdversaryLevel.StageIFearCards;
    public int StageIIFearCards => AdversaryLevel.StageIIFearCards;
    public int StageIIIFearCards => AdversaryLevel.StageIIIFearCards;
    public string? GameEffectTitle => AdversaryLevel.GameEffectTitle;
    public string? GameEffectBody => AdversaryLevel.GameEffectBody;
    public int Difficulty => AdversaryLevel.Difficulty;

    /// <summary>It stands on the card of its adversary.</summary>
    public override NamedRule? UsualRule => Rules.AdversaryController is { } adversary ? new(adversary, GameEffectTitle ?? "", GameEffectBody ?? "") : null;

    public int? TownDamageAdjustment => AdversaryLevel.TownDamageAdjustment;
    public int? CityDamageAdjustment => AdversaryLevel.CityDamageAdjustment;

    public override int? AskForDamageAmountAdjustment(DamageSourceController damageSource) => (damageSource as IslandPieceController)?.IslandPieceType switch
    {
        IslandPieceType.Town => TownDamageAdjustment,
        IslandPieceType.City => CityDamageAdjustment,
        _ => null,
    };

    /// <summary>Damage that would have destroyed the piece without the health that it has from this level.</summary>
    public bool HasSaved(IslandPieceController piece) =>
        piece.CurrentHealth > 0
        && piece.DamageTaken >= piece.NormalMaxHealth
        && (piece.IslandPieceType == IslandPieceType.Town ? AdversaryLevel.TownMaxHealthAdjustment : piece.IsCity ? AdversaryLevel.CityMaxHealthAdjustment : null) > 0;

    /// <summary>With the usual fear the next card would have been earned by now.</summary>
    public bool HasHeldBackFearCard() =>
        AdversaryLevel.ExtraFearPerPlayer is { } extra
        && Rules.FearGenerated < Rules.Game.FearRequiredForFearCard
        && Rules.FearGenerated >= Rules.Game.FearRequiredForFearCard - extra * NumberOfSpirits;

    /// <summary>In the usual deck, a card of another stage would have been turned over: the set-up has moved this one, or taken out the other.</summary>
    public bool HasChangedOrder(InvaderCardController card)
    {
        var deck = Rules.ExploreSlot.CardControllers.OfType<InvaderCardController>().Where(other => other != card).ToList();

        if (AdversaryLevel.MoveInvaderCard is [var moved, ..] && card.Stage == moved && deck.Exists(other => other.Stage < moved))
            return true;

        return Rules.BuildSlot.TopCard is InvaderCardController last
            && last.Stage == AdversaryLevel.RemoveInvaderCard
            && last.Stage < card.Stage
            && !deck.Exists(other => other.Stage == last.Stage);
    }
}
