/*
 * Declares fear generation, fear card resolution and the terror level queries. The operations
 * return a Routine and the queries plain values, yet all throw NotImplementedException on use.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    public Routine GenerateFear(BaseController? source, int amountOfFear, LandController? targetLand = null) => throw new NotImplementedException();
    public Routine ResetFear(BaseController? source) => throw new NotImplementedException();
    public Routine ResolveAllFearCards(BaseController? source) => throw new NotImplementedException();
    /// <summary>
    /// A property, so merely reading it throws, with no call visible at the use site.
    /// </summary>
    public int TerrorLevel => throw new NotImplementedException();
    public int FearGenerated => throw new NotImplementedException();
    public bool DidResolveFearCardsThisTurn() => throw new NotImplementedException();
    public TerrorLevelCardController? GetNextTerrorLevelCard() => throw new NotImplementedException();
    /// <summary>
    /// Null is a possible answer distinct from 0, as with GetNextTerrorLevelCard; handle it before
    /// subtracting.
    /// </summary>
    public int? GetFearRequiredForNextTerrorLevel() => throw new NotImplementedException();
}
