using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class SelectionActivation<T>(GameController gameController, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<T> choices, bool isExclusive, bool isOptional, int? amount, IEnumerable<PieceController>? associatedPieces, int numberOfUses = 1, bool skipToAutoResolve = false, bool isGrowthIcon = false)
    : Activation(gameController, source, decisionMakers, false, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve), ISelectionActivation where T : BaseController
{
    public IReadOnlyList<T> Choices { get; } = choices.ToList();
    public T? Selected { get; protected set; }
    public bool HasSelectionBeenMade { get; protected set; }
    public int? Amount { get; } = amount;
    public IEnumerable<PieceController>? AssociatedPieces { get; } = associatedPieces;
    public int NumberOfUses { get; private set; } = numberOfUses;
    public int? SelectedIndex => throw new NotImplementedException();
    public IEnumerable<T> Unselected => throw new NotImplementedException();
    public virtual int NumberOfChoices => GetChoices().Count;
    public virtual void GiveInfo(int index) => throw new NotImplementedException();
    public virtual IReadOnlyList<T> GetChoices() => Choices;
    public void GiveInfo(T? selected) => throw new NotImplementedException();
    public void IncreaseNumberOfUses(int n) => NumberOfUses += n;
    protected override Routine DoActivation() => throw new NotImplementedException();
}
