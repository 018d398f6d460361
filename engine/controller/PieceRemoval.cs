namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// What one player after another may remove from a land: a number of pieces; pieces of one kind, each kind with a number of its own;
/// or pieces up to an amount of health altogether.
/// </summary>
internal sealed class PieceRemoval(
    int? numberOfPieces, IReadOnlyDictionary<IslandPieceType, int>? numbersOfTypes, Func<SpiritController, LandController, int>? amountOfHealth)
{
    private readonly bool _isPerType = numberOfPieces == null && numbersOfTypes != null;
    private readonly bool _isPerHealth = numberOfPieces == null && numbersOfTypes == null && amountOfHealth != null;

    private IslandPieceType? _type;
    private int _removed;
    private int _healthSpent;

    /// <summary>None where each piece decides whether others may follow.</summary>
    public int? NumberOfPieces => DependsOnPieces ? null : numberOfPieces ?? 1;
    public bool DependsOnPieces => _isPerType || _isPerHealth;

    public bool Allows(SpiritController spirit, LandController land, IslandPieceController piece)
    {
        if (_isPerType)
            return (_type ?? piece.IslandPieceType) == piece.IslandPieceType && _removed < GetNumber(piece.IslandPieceType);

        return !_isPerHealth || piece.MaxHealth <= amountOfHealth!(spirit, land) - _healthSpent;
    }

    /// <summary>Count a piece before it goes: outside its land it may have another health.</summary>
    public void Count(IslandPieceController piece)
    {
        _type = piece.IslandPieceType;
        _removed++;
        _healthSpent += piece.MaxHealth;
    }

    /// <summary>How many pieces may go altogether, now that some have gone. No piece has less than 1 health.</summary>
    public int GetNewNumberOfPieces(SpiritController spirit, LandController land) =>
        _isPerType ? GetNumber(_type!.Value) : _removed + amountOfHealth!(spirit, land) - _healthSpent;

    /// <summary>For the next player.</summary>
    public void Reset()
    {
        _type = null;
        _removed = 0;
        _healthSpent = 0;
    }

    private int GetNumber(IslandPieceType type) => numbersOfTypes!.GetValueOrDefault(type);
}
