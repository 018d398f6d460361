using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GatherPiecesActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, LandController landToGatherInto, IEnumerable<PieceController> piecesThatCanBeGathered, int? minNumberToGather, int? maxNumberToGather) : Activation(g, source, decisionMakers, false, true, minNumberToGather is null, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public LandController LandToGatherInto => landToGatherInto;
    public IReadOnlyList<PieceController> PieceChoices { get; } = piecesThatCanBeGathered.ToList();
    public IEnumerable<PieceController>? SelectedPieces => throw new NotImplementedException();
    public int? MinNumberOfPiecesToGather => minNumberToGather;
    public int? MaxNumberOfPiecesToGather => maxNumberToGather;
    public int NumberOfPiecesGathered => throw new NotImplementedException();
    public void GiveInfo(IEnumerable<PieceController>? piecesToGather) => throw new NotImplementedException();
}
