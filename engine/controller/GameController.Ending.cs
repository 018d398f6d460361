/*
 * Declares the checks for the end of the game, the call that ends it, and the score and lifetime
 * totals. Every body throws NotImplementedException, including the plain queries, so even a
 * read-only display of these values would fail.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// The result is nullable, while GameOver takes a non-null EndingResult, so check for null
    /// before passing it on.
    /// </summary>
    public EndingResult? CheckForGameOver() => throw new NotImplementedException();
    public GameOverAction? GameOver(BaseController? source, EndingResult endingResult) => throw new NotImplementedException();
    public bool HaveSpiritsMetVictoryConditions() => throw new NotImplementedException();
    public bool DoAllSpiritsHavePresenceOnIsland() => throw new NotImplementedException();
    public List<IslandPieceType> GetInvaderTypesPreventingVictory(TerrorLevelCardController terrorLevelCard) => throw new NotImplementedException();
    public bool IsInvadersDestroyedWinPossible(List<LandController> landsToRavage) => throw new NotImplementedException();
    /// <summary>
    /// Each land maps to an int[], the same type GetRavagePreviewForLand returns, so the array
    /// layout has to agree between the two.
    /// </summary>
    public bool IsTerrorWinPossible(Dictionary<LandController, int[]> ravagePreviews) => throw new NotImplementedException();
    public int GetDifficultyRating() => throw new NotImplementedException();
    /// <summary>
    /// The throw satisfies the compiler's rule that an out parameter be assigned, since the method
    /// never returns normally; a caller's breakdown variable is not set.
    /// </summary>
    public int GetGameScore(out List<(int Points, string Text)> breakdown) => throw new NotImplementedException();
    public int GetGameScore() => throw new NotImplementedException();
    public int GetAllDamageToZezirThisGame() => throw new NotImplementedException();
    public int GetAllDamageToInvadersThisGame() => throw new NotImplementedException();
    public int GetAllDamageToLandsThisGame() => throw new NotImplementedException();
    public int GetAllFearGeneratedThisGame() => throw new NotImplementedException();
    public int GetAllElementsGainedThisGame(ElementType elementType) => throw new NotImplementedException();
}
