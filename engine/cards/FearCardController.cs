using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class FearCardController(GameController? g, FearCard fearCard) : CardController(g, fearCard)
{
    public FearCard FearCard => (FearCard)Card;
    public IEnumerable<string> Body => throw new NotImplementedException();
    public int? ResolvedAtTerrorLevel => throw new NotImplementedException();
    public void SetResolvedAtTerrorLevel(int? terrorLevel) => throw new NotImplementedException();
    public virtual bool UseSingleRuleAction => true;
    public abstract Routine TerrorLevel1Effect(BaseController source);
    public abstract Routine TerrorLevel2Effect(BaseController source);
    public abstract Routine TerrorLevel3Effect(BaseController source);
}
