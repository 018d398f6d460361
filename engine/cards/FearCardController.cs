using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of a fear card: one effect for each terror level.</summary>
public abstract partial class FearCardController(GameController? gameController, FearCard fearCard) : CardController(gameController, fearCard)
{
    public FearCard FearCard => (FearCard)Card;
    public IReadOnlyList<string> Body => FearCard.Body;
    public int? ResolvedAtTerrorLevel => FearCard.ResolvedAtTerrorLevel;

    /// <summary>What it does at its terror level.</summary>
    public override NamedRule? UsualRule => new(this, Title ?? "", Body[Math.Clamp(ResolvedAtTerrorLevel ?? Rules.TerrorLevel, 1, Body.Count) - 1]);

    /// <summary>Whether everything that the card does is a single action for other rules. Otherwise each player's part is one of its own.</summary>
    public virtual bool UseSingleRuleAction => true;

    /// <summary>The source is the action that resolves the card.</summary>
    public abstract Routine TerrorLevel1Effect(BaseController source);

    public abstract Routine TerrorLevel2Effect(BaseController source);

    public abstract Routine TerrorLevel3Effect(BaseController source);

    public void SetResolvedAtTerrorLevel(int? terrorLevel) => FearCard.SetResolvedAtTerrorLevel(terrorLevel);
}
