/*
 * Combines the printed facts of a land, read through its definition, with the state that changes
 * in play: damage, defense and the spirit at home there. Printed is the one way to those facts, so
 * a new definition shows in all of them at once. The setters store what they are given and check
 * no rules, which leaves those to the caller.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine;

/// <summary>A land of a board: the place where pieces stand. Land 0 is the ocean.</summary>
public sealed class Land : Location, DamageTarget, PowerTarget
{
    private readonly List<Defend> _defense = [];

    public Land(IslandBoard ownerBoard, LandDefinition definition)
        : base(ownerBoard, LocationType.Land, definition.Identifier)
    {
        OwnerBoard = ownerBoard;
        SetDefinition(definition);
    }

    public IslandBoard OwnerBoard { get; private set; }
    public int DamageTaken { get; private set; }
    /// <summary>
    /// Shows the live list, so a holder of it sees later calls of AddDefense and ClearDefense.
    /// </summary>
    public IReadOnlyList<Defend> Defense => _defense;
    public Spirit? HomeOfSpirit { get; private set; }

    /// <summary>
    /// The ocean is titled without its number; other lands end in theirs.
    /// </summary>
    public override string? Title =>
        LandType == LandType.Ocean ? $"{LandType} {OwnerBoard.Title}" : $"{LandType} {OwnerBoard.Title}{LandNumber}";

    public int MaxHealth => Constants.LandHealth;
    /// <summary>
    /// Worked out at each read, so a new DamageTaken counts at once; damage equal to MaxHealth
    /// leaves 0.
    /// </summary>
    public int CurrentHealth => MaxHealth - DamageTaken;
    public bool IsIslandPiece => false;
    public bool IsLand => true;
    public DamageTarget DamageTargetModel => this;

    /// <summary>
    /// Null when the linked definition is missing or of another type, in which case the members
    /// that read Printed would throw.
    /// </summary>
    public LandDefinition? LandDefinition => BaseDefinition as LandDefinition;
    public int LandNumber => Printed.Number;
    public LandType LandType => Printed.LandType;
    public IReadOnlyList<int> AdjacentLandNumbers => Printed.AdjacentLands;
    public IReadOnlyList<string>? CornerLandForBoards => Printed.CornerLandForBoards;
    public int InitialZezir => Printed.InitialZezir;
    public int InitialExplorers => Printed.InitialExplorers;
    public int InitialTowns => Printed.InitialTowns;
    public int InitialCities => Printed.InitialCities;
    public int InitialBlight => Printed.InitialBlight;
    public int InitialBeasts => Printed.InitialBeasts;
    public int InitialWilds => Printed.InitialWilds;
    public int InitialDiseases => Printed.InitialDiseases;
    public int InitialStrifeExplorers => Printed.InitialStrifeExplorers;
    public int InitialStrifeTowns => Printed.InitialStrifeTowns;
    public int InitialStrifeCities => Printed.InitialStrifeCities;

    /// <summary>A land is never used without its definition: its board links it when it is made and after loading.</summary>
    private LandDefinition Printed => LandDefinition!;

    /// <summary>
    /// Replaces the total instead of adding to it: setting 1 and then 2 leaves 2, not 3.
    /// </summary>
    public void SetDamageTaken(int damageTaken) => DamageTaken = damageTaken;

    public void AddDefense(Defend defend) => _defense.Add(defend);

    public void ClearDefense() => _defense.Clear();

    public void SetHomeOfSpirit(Spirit? spirit) => HomeOfSpirit = spirit;
}
