using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of the blight card, which holds the blight of the island and turns over when it has run out.</summary>
public abstract class BlightCardController(GameController? gameController, BlightCard blight) : CardController(gameController, blight)
{
    public BlightCard BlightCard => (BlightCard)Card;

    /// <summary>The blight that is left.</summary>
    public LocationController BlightLocation { get; set; } = LocationControllerFactory.CreateLocationController(gameController, blight.BlightLocation);

    public int HealthyIslandNumberPerPlayer => BlightCard.HealthyIslandNumberPerPlayer;
    public IReadOnlyList<string> HealthyIslandBody => BlightCard.HealthyIslandBody;

    /// <summary>With the adjustments of other rules. None for a card that never turns over.</summary>
    public int? BlightedIslandNumberPerPlayer =>
        GameController == null ? BlightCard.BlightedIslandNumberPerPlayer : GameController.GetBlightCardBlightedIslandNumberPerPlayer(this);

    public IReadOnlyList<string> BlightedIslandBody => BlightCard.BlightedIslandBody ?? [];
    public string? BlightedIslandEffectTitle => BlightCard.BlightedIslandEffectTitle;
    public string? BlightedIslandEffectBody => BlightCard.BlightedIslandEffectBody;

    public override NamedRule? UsualRule => new(this, Title ?? "", BlightedIslandEffectBody ?? "");

    public bool ShouldFlipWhenHasNoBlight => !IsFlipped && BlightedIslandNumberPerPlayer.HasValue;

    /// <summary>Whether everything that the card does is a single action for other rules.</summary>
    public virtual bool UseSingleRuleAction => true;
    public virtual bool ImplementsImmediateEffect => false;
    public virtual bool ImplementsBlightedIslandEffect => false;

    /// <summary>Once, when the card turns over.</summary>
    public virtual Routine ImmediateEffect()
    {
        yield return null;
    }

    /// <summary>Every turn after that.</summary>
    public virtual Routine BlightedIslandEffect()
    {
        yield return null;
    }

    /// <summary>The spirit picks its presence one by one, as far as it has any on the island.</summary>
    protected Routine DestroyPresence(BaseController source, SpiritController spirit, int number = 1) =>
        Rules.SelectAndDestroyPresence(
            source, spirit, presence => presence.IsOnIsland, isOptional: false, SelectPieceReason.DestroyPresence, storedResults: null, number);

    /// <summary>The player picks one such piece on each board that has any.</summary>
    protected Handle OnEachBoard(
        Func<PieceController, bool> pieceCriteria, SelectPieceReason reason, string description, Func<BaseController, PieceController, Routine> work) =>
        Run(Rules.SelectPieceAndPerformActionPerBoard(this, pieceCriteria, work, reason, description));
}
