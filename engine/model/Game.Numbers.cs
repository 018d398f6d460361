/*
 * Hands out running numbers, one sequence for prompts and a separate one for each counted kind of
 * piece, so a town and a beast may both be number 3. AssignInstanceIdentifier chooses by the
 * piece's class, and GetNextNumber then by its type within that class.
 * ResetInstanceIdentifierCounts starts the sequences again, except for blight.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

// The numbers given to new pieces and prompts. None is given twice in a game.
public sealed partial class Game
{
    /// <summary>The next number for a prompt.</summary>
    public int NextActivationNumber { get; private set; } = 1;

    /// <summary>
    /// The piece counters hold the last number given, so 0 means none yet and the first piece gets
    /// 1.
    /// </summary>
    public int ExplorerInstanceIdentifierCount { get; private set; }
    public int TownInstanceIdentifierCount { get; private set; }
    public int CityInstanceIdentifierCount { get; private set; }
    public int ZezirInstanceIdentifierCount { get; private set; }
    public int BlightInstanceIdentifierCount { get; private set; }
    public int BeastInstanceIdentifierCount { get; private set; }
    public int WildInstanceIdentifierCount { get; private set; }
    public int DiseaseInstanceIdentifierCount { get; private set; }
    public int StrifeInstanceIdentifierCount { get; private set; }
    public int ScenarioTokenInstanceIdentifierCount { get; private set; }

    /// <summary>
    /// Returns the number and then moves on: the first call gives 1 and leaves 2.
    /// </summary>
    public int GetNextActivationNumber() => NextActivationNumber++;

    /// <summary>Numbers a new piece within its kind. Presence is numbered by its spirit.</summary>
    public void AssignInstanceIdentifier(Piece piece)
    {
        switch (piece)
        {
            case IslandPiece islandPiece:
                islandPiece.InstanceIdentifier = GetNextNumber(islandPiece.IslandPieceType);
                break;

            case Token token:
                token.InstanceIdentifier = GetNextNumber(token.TokenType);
                break;

            case BlightPiece blight:
                blight.InstanceIdentifier = ++BlightInstanceIdentifierCount;
                break;
        }
    }

    /// <summary>Blight keeps its count.</summary>
    public void ResetInstanceIdentifierCounts()
    {
        ZezirInstanceIdentifierCount = ExplorerInstanceIdentifierCount = TownInstanceIdentifierCount = CityInstanceIdentifierCount = 0;
        BeastInstanceIdentifierCount = WildInstanceIdentifierCount = DiseaseInstanceIdentifierCount = 0;
        StrifeInstanceIdentifierCount = ScenarioTokenInstanceIdentifierCount = 0;
        // Back to 1 and not 0, because this property holds the next number, not the last.
        NextActivationNumber = 1;
    }

    /// <summary>
    /// A type without a counter gets 0, which no counted piece receives, and moves no counter.
    /// </summary>
    private int GetNextNumber(IslandPieceType type) => type switch
    {
        IslandPieceType.Zezir => ++ZezirInstanceIdentifierCount,
        IslandPieceType.Explorer => ++ExplorerInstanceIdentifierCount,
        IslandPieceType.Town => ++TownInstanceIdentifierCount,
        IslandPieceType.City => ++CityInstanceIdentifierCount,
        _ => 0,
    };

    /// <summary>
    /// A new token type needs an arm and a counter here, and a line in the reset; until then its
    /// tokens share the number 0.
    /// </summary>
    private int GetNextNumber(TokenType type) => type switch
    {
        TokenType.Beast => ++BeastInstanceIdentifierCount,
        TokenType.Wild => ++WildInstanceIdentifierCount,
        TokenType.Disease => ++DiseaseInstanceIdentifierCount,
        TokenType.Strife => ++StrifeInstanceIdentifierCount,
        TokenType.Scenario => ++ScenarioTokenInstanceIdentifierCount,
        _ => 0,
    };
}
