using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// The opening show: the island fills before the player's eyes, and the invaders do what they always do. The real game begins after it.
public partial class TutorialManager
{
    /// <summary>What has been taken off the board, and where it stood.</summary>
    private readonly OrderedDictionary<Piece, Land> _pregamePieces = [];

    /// <summary>The show begins on an empty island. Whoever sees it sees the hints of later games anew, too.</summary>
    public void ApplyPregameChanges(Game game)
    {
        _dataModel?.ResetPostTutorialHintPopups();
        _pregamePieces.Clear();

        foreach (var land in game.Island.IslandBoards[0].Lands)
        {
            foreach (var piece in land.Pieces.ToList())
            {
                game.OutOfGame.AddPiece(piece);
                _pregamePieces[piece] = land;
            }
        }
    }

    /// <summary>It goes on by itself. The popups of the moments hold it until they have been read.</summary>
    public Routine RunPregameSequence(GameController gc)
    {
        _activeMoment = _dataModel?.GetTutorialState(null, allowPregame: true)?.GetApplicableMoment(gc, useInitial: true);

        if (_activeMoment != null)
            RunMoment(_activeMoment);

        yield return null;

        foreach (var (name, isNext) in new (string, Func<Piece, bool>)[]
        {
            ("Zezir", static piece => piece is IslandPiece { IslandPieceType: IslandPieceType.Zezir }),
            ("Blight", static piece => piece.IsBlight),
            ("Towns", static piece => piece is IslandPiece { IslandPieceType: IslandPieceType.Town }),
            ("Cities", static piece => piece is IslandPiece { IslandPieceType: IslandPieceType.City }),
        })
        {
            Log.Debug("PREGAME: Adding " + name);
            yield return Start(AddPregamePieces(gc, _pregamePieces.Keys.Where(isNext)));
            yield return null;
        }

        var island = GameViewController.IslandView;
        island?.SetZoomAllowed(false);

        for (int pass = 0; pass < 3; pass++)
            yield return Start(RunPregameInvaders(gc, explore: true, build: true, ravage: true));

        yield return Start(RunPregameInvaders(gc, explore: false, build: false, ravage: true));
        island?.SetZoomAllowed(true);
        Log.Debug("PREGAME: finished invader sequences");

        while (TutorialPanel?.ShouldBlockNextState(gc) == true)
            yield return null;

        Log.Debug("PREGAME: finished all popups");
        EndActiveMoment(gc);
    }

    /// <summary>They come back one after the other.</summary>
    public Routine AddPregamePieces(GameController gc, IEnumerable<Piece> pieces)
    {
        foreach (var piece in pieces.ToList())
        {
            var land = gc.FindLandController(_pregamePieces[piece])!;
            _pregamePieces.Remove(piece);
            yield return Start(gc.DoAction(gc.MovePiece(null, gc.FindPieceController(piece)!, land)));
        }
    }

    public Routine RunPregameInvaders(GameController gc, bool explore, bool build, bool ravage)
    {
        if (ravage && gc.RavageSlot.TopCard is InvaderCardController ravaging)
        {
            foreach (var land in gc.FindLandControllers(null, land => land.LandType == ravaging.LandTypes[0]).ToList())
                yield return Start(RunPregameRavage(gc, land));
        }

        if (build && gc.BuildSlot.TopCard is { } building)
        {
            yield return Start(gc.BuildInLands(null, building as InvaderCardController));
            yield return null;
        }

        if (!explore)
            yield break;

        yield return Start(gc.Explore(null));
        yield return null;

        yield return Start(gc.DoAction(gc.AdvanceInvaderCards(null)));
        yield return null;
    }

    /// <summary>Nobody can be asked whom the Zezir strike: they choose a town.</summary>
    private Routine RunPregameRavage(GameController gc, LandController land)
    {
        yield return Start(gc.DoAction(gc.RavageLand(null, land)));

        if (land.Zezir.FirstOrDefault() is not { } zezir || land.IslandPieceControllersInPlay.FirstOrDefault(static piece => piece.IslandPieceType == IslandPieceType.Town) is not { } town)
            yield break;

        Log.Debug("Zezir fight back!");
        yield return Start(gc.ZezirDealDamageInLand(zezir, land, new() { [town] = 2 }));
        yield return null;
    }
}
