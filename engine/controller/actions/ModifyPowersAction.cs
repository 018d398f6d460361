using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ModifyPowersAction(GameController g, BaseController? source, IEnumerable<PowerController> powersToModify, bool resetPower, bool? powerSpeed, SpiritController? modifyBySpiritRule) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<PowerController> PowersToModify { get; } = powersToModify.ToList();
    public bool ResetPower => resetPower;
    public bool? PowerSpeed => powerSpeed;
    public SpiritController? ModifyBySpiritRule => modifyBySpiritRule;
}
