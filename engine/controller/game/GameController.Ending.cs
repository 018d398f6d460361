using Ending = Quillmarsh.Emberveil.Engine.EndingResult;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Whether the game is won or lost. Asked after every rule action.
public partial class GameController
{
    /// <summary>The last terror level: the invaders flee, however many there are.</summary>
    private const int TerrorVictoryLevel = 4;

    /// <summary>A win and a loss at the same time is a win: the spirits gave themselves for the island.</summary>
    public EndingResult? CheckForGameOver() => (FindWin(), FindLoss()) switch
    {
        (not null, not null) => Ending.WinSacrificeVictory,
        var (win, loss) => win ?? loss,
    };

    public GameOverAction? GameOver(BaseController? source, EndingResult endingResult) =>
        DebugDoNotAllowGameOver ? null : new(this, source, endingResult);

    /// <summary>The kinds of invaders that the terror level forbids have left the island.</summary>
    public bool HaveSpiritsMetVictoryConditions()
    {
        var forbidden = GetInvaderTypesPreventingVictory(TerrorLevelCardController!);
        return !IslandController.Invaders.Any(invader => forbidden.Contains(invader.IslandPieceType));
    }

    public bool DoAllSpiritsHavePresenceOnIsland() =>
        IslandController.PresenceControllers.Select(presence => presence.OwnerSpiritController).Distinct().Count() == NumberOfSpirits;

    public List<IslandPieceType> GetInvaderTypesPreventingVictory(TerrorLevelCardController terrorLevelCard) =>
        [.. terrorLevelCard.VictoryConditions.Select(GetForbiddenInvader).OfType<IslandPieceType>()];

    /// <summary>The Zezir may clear the island by striking back, at this terror level or at the next one, which their strikes may bring.</summary>
    public bool IsInvadersDestroyedWinPossible(List<LandController> landsToRavage)
    {
        if (IsInvadersDestroyedWinPrevented)
            return false;

        var forbidden = GetInvaderTypesPreventingVictory(TerrorLevelCardController!);

        if (CanZezirClear(landsToRavage, forbidden) && FindLandControllers(null, land => land.HasInvaders(forbidden)).All(landsToRavage.Contains))
            return true;

        return TerrorLevel < TerrorVictoryLevel - 1
            && GetPossibleFearFromRavage(landsToRavage, ignoreInvaderDamage: false) >= GetFearRequiredForNextTerrorLevel()
            && GetNextTerrorLevelCard() is { } nextCard
            && CanZezirClear(landsToRavage, GetInvaderTypesPreventingVictory(nextCard));
    }

    /// <summary>The fear of the ravages may be the last that is needed.</summary>
    public bool IsTerrorWinPossible(Dictionary<LandController, RavagePreview> ravagePreviews) =>
        !IsTerrorVictoryPrevented
        && TerrorLevel == TerrorVictoryLevel - 1
        && ravagePreviews.Values.Sum(preview => preview.Fear) >= GetFearRequiredForNextTerrorLevel();

    private bool IsInvadersDestroyedWinPrevented => FindControllersInList(AskType.PreventInvadersDestroyedWinCondition).Count > 0;
    private bool IsTerrorVictoryPrevented => FindControllersInList(AskType.PreventTerrorVictoryWinCondition).Count > 0;

    private EndingResult? FindWin()
    {
        if (TerrorLevel == TerrorVictoryLevel && !IsTerrorVictoryPrevented)
            return Ending.WinTerrorVictory;

        return !IsInvadersDestroyedWinPrevented && HaveSpiritsMetVictoryConditions() ? Ending.WinInvadersDestroyed : null;
    }

    /// <summary>Spirits come to the island one after the other, so until all are there none is lost.</summary>
    private EndingResult? FindLoss()
    {
        if (StateController is { StateType: not StateType.PlayerSetup } && !DoAllSpiritsHavePresenceOnIsland())
            return Ending.LoseSpiritDestroyed;

        // A card that has yet to turn over brings new blight instead.
        return !HasBlightLeft && BlightCardController is { ShouldFlipWhenHasNoBlight: false } or { IsFlipped: true } ? Ending.LoseTooMuchBlight : null;
    }

    private static IslandPieceType? GetForbiddenInvader(VictoryCondition condition) => condition switch
    {
        VictoryCondition.NoExplorers => IslandPieceType.Explorer,
        VictoryCondition.NoTowns => IslandPieceType.Town,
        VictoryCondition.NoCities => IslandPieceType.City,
        _ => null,
    };

    private bool CanZezirClear(List<LandController> lands, List<IslandPieceType> invaderTypes) =>
        lands.TrueForAll(land => CanZezirDestroyAllInvaders(land, invaderTypes, ignoreInvaderDamage: false));
}
