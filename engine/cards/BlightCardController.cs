using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class BlightCardController(GameController g, BlightCard blight) : CardController(g, blight)
{
    public BlightCard BlightCard => (BlightCard)Card;
    public LocationController BlightLocation { get; set; } = null!;
    public int HealthyIslandNumberPerPlayer => throw new NotImplementedException();
    public int? BlightedIslandNumberPerPlayer => throw new NotImplementedException();
    public bool ShouldFlipWhenHasNoBlight => throw new NotImplementedException();
    public string? BlightedIslandEffectBody => throw new NotImplementedException();
    public virtual bool UseSingleRuleAction => true;
    public virtual bool ImplementsImmediateEffect => false;
    public virtual bool ImplementsBlightedIslandEffect => false;
    public virtual Routine ImmediateEffect() { yield return null; }
    public virtual Routine BlightedIslandEffect() { yield return null; }
}
