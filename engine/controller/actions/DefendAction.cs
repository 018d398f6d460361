using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DefendAction(GameController g, BaseController? source, IEnumerable<LandController> landsToDefend, int amount) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<LandController> LandsToDefend { get; } = landsToDefend.ToList();
    public int Amount => amount;
}
