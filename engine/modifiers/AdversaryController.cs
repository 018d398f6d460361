using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AdversaryController(GameController g, Adversary adversary) : CardController(g, adversary)
{
    public int? Level => throw new NotImplementedException();
    public int Difficulty => throw new NotImplementedException();
    public virtual bool ShouldRunEscalationRoutine => true;
    public virtual Routine Escalation() { yield return null; }
    public virtual Routine PerformAdditionalInvaderSetup() { yield return null; }
    public virtual Routine MakeAfterSetupAdjustments() { yield return null; }
}
