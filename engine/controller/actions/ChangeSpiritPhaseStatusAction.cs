using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ChangeSpiritPhaseStatusAction(GameController g, BaseController? source, SpiritController spirit, SpiritPhaseStatus? toSpiritPhaseStatus) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritChangingStatus => spirit;
    public SpiritPhaseStatus? FromSpiritPhaseStatus { get; } = spirit.SpiritPhaseStatus;
    public SpiritPhaseStatus? ToSpiritPhaseStatus => toSpiritPhaseStatus;
}
