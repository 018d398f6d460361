using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GainPowerCardAction(GameController g, BaseController? source, SpiritController spirit, PowerCardController? powerCardToGain, LocationController? powerDeckGainedFrom, IEnumerable<PowerCardController>? powerCardsNotGained, bool forgetIfMajorPower) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritGainingPowerCard => spirit;
    public PowerCardController? PowerCardBeingGained => powerCardToGain;
    public PowerCardController? PowerCardForgotten { get; private set; }
    public IEnumerable<PowerCardController>? PowerCardsNotGained => powerCardsNotGained;
    public bool ForgetIfMajorPower => forgetIfMajorPower;
    public LocationController? PowerDeckToGainFrom => powerDeckGainedFrom;
    public bool IsGainingFromPowerProgressionDeck => throw new NotImplementedException();
}
