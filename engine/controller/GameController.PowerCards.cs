/*
 * Declares gaining and forgetting power cards, plus presence track checks and even pushing. The
 * gain methods go from choosing a deck, to revealing cards, to selecting one, to gaining it, and
 * pass the same storedResultsGainPower list type and flags along. Some return an activation object
 * and others a Routine. Every body throws NotImplementedException when called.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// The flag order here is isGrowthIcon then forgetIfMajor, the reverse of the other gain
    /// methods. All are bools, so forwarding them by position compiles and swaps their meaning; use
    /// named arguments.
    /// </summary>
    public SelectLocationActivation? CreateSelectPowerDeckAndSelectPowerCardToGain(BaseController? source, SpiritController spirit, bool isSelectCardsExclusive, bool isGrowthIcon, bool forgetIfMajor, List<GainPowerCardAction>? storedResultsGainPower, IEnumerable<Func<Activation?, Routine?>>? selectCardResponses) => throw new NotImplementedException();
    /// <summary>
    /// Both powerDeck and powerCardsToSelectFrom may be null, and the signature does not require
    /// that either be given. numberOfCardsToReveal is a plain int with no lower bound.
    /// </summary>
    public Routine RevealPowerCardsAndSelectOneToGain(BaseController? source, LocationController? powerDeck, SpiritController spirit, IEnumerable<PowerCardController>? powerCardsToSelectFrom, bool isExclusive, bool forgetIfMajor, bool isGrowthIcon, List<GainPowerCardAction>? storedResultsGainPower, IEnumerable<Func<Activation?, Routine?>>? selectCardResponses, int numberOfCardsToReveal) => throw new NotImplementedException();
    /// <summary>
    /// Returns a non-null activation and has no exclusive flag, unlike SelectPowerCardToGain, whose
    /// other parameters match in type and order.
    /// </summary>
    public SelectCardActivation CreateSelectPowerCardToGainActivation(BaseController? source, SpiritController spirit, IEnumerable<PowerCardController> cards, LocationController? powerDeckLocation, bool forgetIfMajor, bool isGrowthIcon, List<GainPowerCardAction>? storedResultsGainPower, IEnumerable<Func<Activation?, Routine?>>? selectCardResponses) => throw new NotImplementedException();
    public Routine SelectPowerCardToGain(BaseController? source, SpiritController spirit, IEnumerable<PowerCardController> cards, LocationController? powerDeckLocation, bool isExclusive, bool forgetIfMajor, bool isGrowthIcon, List<GainPowerCardAction>? storedResultsGainPower, IEnumerable<Func<Activation?, Routine?>>? selectCardResponses) => throw new NotImplementedException();
    /// <summary>
    /// The card itself may be null, as may the list of unselected cards, so a call with nothing to
    /// gain is legal for the types.
    /// </summary>
    public Routine GainPowerCard(BaseController? source, SpiritController spirit, PowerCardController? powerCardToGain, IEnumerable<PowerCardController>? unselectedPowerCards, LocationController? powerDeckLocation, bool forgetIfMajor, bool isGrowthIcon, List<GainPowerCardAction>? storedResultsGainPower) => throw new NotImplementedException();
    public Routine SelectAndForgetPower(BaseController? source, SpiritController spirit, List<ForgetPowerCardAction>? storedResults) => throw new NotImplementedException();
    public Routine CheckPresenceTrackNodesForElements(BaseController? source, IEnumerable<PresenceTrackNodeController> nodesToCheck, bool shouldAllowElementChoiceImmediately) => throw new NotImplementedException();
    public Routine ActivatePushPiecesToDifferentLands(BaseController? source, LandController targetLand, IslandPieceType pieceType, bool distributeEvenly) => throw new NotImplementedException();
    /// <summary>
    /// Takes a mutable List, so a caller that needs its list unchanged should not assume the
    /// signature protects it.
    /// </summary>
    public Routine EvenlyPushPiece(BaseController? source, LandController destination, List<IslandPieceController> remainingPieces) => throw new NotImplementedException();
}
