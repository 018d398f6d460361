using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>Where a piece counts, and which pieces are alike.</summary>
public sealed class PieceTests
{
    private readonly TestIsland _island = new TestIsland("A").Clear();

    private GameController Rules => _island.Rules;

    [Fact]
    public void EachKindOfPieceHasItsPlacesInPlay()
    {
        var town = _island.Add(IslandPieceType.Town, "A1");
        var presence = _island.AddPresence("A1");
        var blight = Rules.BlightCardController!.BlightLocation.AllBlightPieceControllers.First();
        var beast = _island.Add(TokenType.Beast, "A1");
        var explorer = _island.Add(IslandPieceType.Explorer, "A1", strifes: 1);
        var track = Rules.SpiritControllers[0].PresenceTrackNodeControllers[^1];

        AssertInPlay("A1", town, presence, blight, beast);
        AssertInPlay("A0");
        AssertInPlay("track", presence);
        AssertInPlay("blight card", blight);
        AssertInPlay("out of game");

        // Strife goes where its invader goes.
        Assert.True(explorer.Strifes.Single().IsInPlay);
        Rules.OutOfGame.Location.AddPiece(explorer.Piece);
        Assert.False(explorer.Strifes.Single().IsInPlay);

        void AssertInPlay(string place, params PieceController[] expected)
        {
            var location = place switch
            {
                "track" => track,
                "blight card" => Rules.BlightCardController!.BlightLocation,
                "out of game" => Rules.OutOfGame,
                _ => _island[place],
            };

            foreach (var piece in new PieceController[] { town, presence, blight, beast })
            {
                location.Location.AddPiece(piece.Piece);
                Assert.True(expected.Contains(piece) == piece.IsInPlay, $"{piece} at {place}");
            }
        }
    }

    [Fact]
    public void PiecesAreAlikeWhenAChoiceBetweenThemMeansNothing()
    {
        var explorer = _island.Add(IslandPieceType.Explorer, "A1");
        Assert.True(explorer.IsSameAs(_island.Add(IslandPieceType.Explorer, "A1")));
        Assert.False(explorer.IsSameAs(_island.Add(IslandPieceType.Explorer, "A1", strifes: 1)));
        Assert.False(explorer.IsSameAs(_island.Add(IslandPieceType.Explorer, "A2")));
        Assert.False(explorer.IsSameAs(_island.Add(IslandPieceType.Zezir, "A1")));
        Assert.False(_island.Add(IslandPieceType.Town, "A1").IsSameAs(_island.Add(IslandPieceType.Town, "A1", damage: 1)));
        Assert.True(_island.AddPresence("A1").IsSameAs(_island.AddPresence("A1")));
        Assert.False(_island.Add(TokenType.Beast, "A1").IsSameAs(_island.Add(TokenType.Beast, "A1")));
        Assert.False(Rules.AreAllPiecesTheSame([]));
    }

    [Fact]
    public void StrifeStandsOnInvadersAndOtherTokensInLandsInPlay()
    {
        var strife = Rules.CreateToken(TokenType.Strife);
        var beast = Rules.CreateToken(TokenType.Beast);
        var onTown = _island.Add(IslandPieceType.Town, "A1").TokenLocation;
        var onZezir = _island.Add(IslandPieceType.Zezir, "A1").TokenLocation;

        LocationController[] places = [onTown, onZezir, _island["A1"], _island["A0"]];

        Assert.Equal([onTown], places.Where(strife.IsLocationLegalForToken));
        Assert.Equal([_island["A1"]], places.Where(beast.IsLocationLegalForToken));
    }

    [Fact]
    public void PretendedDamageLeavesThePieceAsItIs()
    {
        var town = _island.Add(IslandPieceType.Town, "A1", damage: 1);
        town.TakePretendDamage(2);

        Assert.Equal((1, 1, 3, -1), (town.DamageTaken, town.CurrentHealth, town.PretendDamageTaken, town.GetCurrentHealth(usePretendHealth: true)));
        Assert.EndsWith(" (1)", town.Title);
    }
}
