namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A prompt was answered: which one, and everything that was chosen.</summary>
public sealed class UseActivationJournalEntry(
    Game game,
    BaseModel? source,
    string activationType,
    string? activationInstanceIdentifier,
    PowerTarget? powerTarget,
    IEnumerable<ElementType>? elementTypes,
    int? selectionIndex,
    Power? power,
    Location? location,
    IEnumerable<string>? choiceIdentifiers,
    bool shouldSpendEnergy,
    IEnumerable<Piece>? pieces)
    : JournalEntry(game)
{
    /// <summary>The class of the prompt.</summary>
    public string ActivationType { get; } = activationType;

    /// <summary>The text by which a prompt is known again in a loaded game.</summary>
    public string? ActivationInstanceIdentifier { get; } = activationInstanceIdentifier;
    public BaseModel? Source { get; } = source;
    public PowerTarget? PowerTarget { get; } = powerTarget;
    public ElementType[]? ElementTypes { get; } = elementTypes?.ToArray();
    public int? SelectionIndex { get; } = selectionIndex;
    public string[]? ChoiceIdentifiers { get; } = choiceIdentifiers?.ToArray();
    public bool ShouldSpendEnergy { get; } = shouldSpendEnergy;
    public Piece[]? Pieces { get; } = pieces?.ToArray();
    public Location? Location { get; } = location;
    public Power? Power { get; } = power;

    /// <summary>What the prompt set off has come to its end.</summary>
    public bool HasCompleted { get; private set; }

    public void SetCompleted(bool completed) => HasCompleted = completed;

    public override string ToString() =>
        $"[{nameof(UseActivationJournalEntry)}: ActivationType={ActivationType}, ActivationInstanceIdentifier={ActivationInstanceIdentifier},"
        + $"PowerTarget={PowerTarget}, ElementTypes={ElementTypes.ToCommaList()},"
        + $"Power={Power}, Location={Location}, ChoiceIdentifiers={ChoiceIdentifiers.ToCommaList()},Pieces={Pieces.ToCommaList()}]";
}
