using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PushPiecesActivation(GameController g, List<BaseController> sources, IEnumerable<SpiritController>? decisionMakers, LandController landToPushFrom, IEnumerable<PieceController> piecesThatCanBePushed, int? minNumberToPush, int? maxNumberToPush, IEnumerable<LandController> pushDestinationChoices) : Activation(g, sources, decisionMakers, false, true, minNumberToPush is null or 0, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public LandController LandToPushFrom => landToPushFrom;
    public IReadOnlyList<LandController> PushDestinationChoices { get; } = pushDestinationChoices.ToList();
    public IReadOnlyList<PieceController> PieceChoices { get; } = piecesThatCanBePushed.ToList();
    public IEnumerable<PieceController>? PiecesPushed => throw new NotImplementedException();
    public IEnumerable<LandController>? LandsPushedInto => throw new NotImplementedException();
    public OrderedDictionary<PieceController, LocationController>? PushDistribution { get; private set; }
    public int? MinNumberOfPiecesToPush => minNumberToPush;
    public int? MaxNumberOfPiecesToPush => maxNumberToPush;
    public int? MinNumberOfPiecesPerLand { get; }
    public int? MaxNumberOfPiecesPerLand { get; }
    public int NumberOfPiecesPushed => throw new NotImplementedException();
    public void GiveInfo(OrderedDictionary<PieceController, LocationController>? pushDistribution) => PushDistribution = pushDistribution;
}
