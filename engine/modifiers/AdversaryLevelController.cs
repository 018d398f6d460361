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
    public int? TownDamageAdjustment => AdversaryLevel.TownDamageAdjustment;
    public int? CityDamageAdjustment => AdversaryLevel.CityDamageAdjustment;

    public override int? AskForDamageAmountAdjustment(DamageSourceController damageSource) => (damageSource as IslandPieceController)?.IslandPieceType switch
    {
        IslandPieceType.Town => TownDamageAdjustment,
        IslandPieceType.City => CityDamageAdjustment,
        _ => null,
    };
}
