/*
 * Covers the state of single pieces: their order after loading, whether they are in play, whether
 * two of them are interchangeable, where tokens may stand and how pretended damage is kept. Pieces
 * come from the table's notation or from the rules' own factory methods. They are then moved
 * between locations, and the controllers are asked again after the move. Being in play depends on
 * both the kind of piece and its place, so the same piece gives different answers as it travels.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>Where a piece counts, and which pieces are alike.</summary>
public sealed class PieceTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    /// <summary>Whoever picks "the first" of equal pieces must pick the same one after loading.</summary>
    [Fact]
    public void PiecesKeepTheirOrderWhenTheGameIsLoaded()
    {
        var table = new TestTable("A B", isSetUp: true);
        table.SetState(StateType.SlowPower);
        table.Put("A4:T P, B5:2E Q A, A2:B");
        string[] before = ListPieces();

        table.Load();

        Assert.Equal(before, ListPieces());

        // The table's rules are read anew at each call, so the second list comes from the rules as
        // they are after loading.
        string[] ListPieces() => [.. table.Rules.PieceControllers.Select(piece => piece.Identifier!)];
    }

    [Fact]
    public void EachKindOfPieceHasItsPlacesInPlay()
    {
        var land = _table["A1"].Put("T P B A Es");
        // The first four controllers must come in the order of the notation, because they are
        // taken apart by index. The explorer is fetched separately since its strife is checked on
        // its own.
        PieceController[] pieces = [.. land.AllPieceControllers.Take(4)];
        var (town, presence, blight, beast, explorer) = (pieces[0], pieces[1], pieces[2], pieces[3], land.Explorers.Single());
        var track = Rules.SpiritControllers[0].PresenceTrackNodeControllers[^1];

        AssertInPlay("A1", town, presence, blight, beast);
        // Nothing is listed, so all four pieces must be out of play in the ocean.
        AssertInPlay("A0");
        AssertInPlay("track", presence);
        AssertInPlay("blight card", blight);
        AssertInPlay("out of game");

        // Strife goes where its invader goes.
        Assert.True(explorer.Strifes.Single().IsInPlay);
        // Only the explorer is moved; the strife isn't touched and must still change its answer.
        Rules.OutOfGame.Location.AddPiece(explorer.Piece);
        Assert.False(explorer.Strifes.Single().IsInPlay);

        // Moves the four pieces to the place one after another and compares each with the list. A
        // piece that isn't listed must be out of play there, so both directions are checked.
        void AssertInPlay(string place, params PieceController[] expected)
        {
            var location = place switch
            {
                "track" => track,
                "blight card" => Rules.BlightCardController!.BlightLocation,
                "out of game" => Rules.OutOfGame,
                _ => _table[place],
            };

            foreach (var piece in pieces)
            {
                location.Location.AddPiece(piece.Piece);
                Assert.True(expected.Contains(piece) == piece.IsInPlay, $"{piece} at {place}");
            }
        }
    }

    [Theory]
    [InlineData("A1:2E", true)]
    [InlineData("A1:E Es", false)]
    [InlineData("A1:E, A2:E", false)]
    [InlineData("A1:E Z", false)]
    [InlineData("A1:T T'", false)]
    [InlineData("A1:2P", true)]
    [InlineData("A1:2A", false)]
    [InlineData("", false)]
    public void PiecesAreAlikeWhenAChoiceBetweenThemMeansNothing(string position, bool areAlike)
    {
        // Alike means same kind, land, strife and damage: "E Es" differs by a strife and "T T'" by
        // one damage. Two beasts are not alike even in one land, and an empty list gives false.
        var pieces = _table.Put(position).Rules.IslandController.LandControllers.SelectMany(land => land.AllPieceControllers).ToList();

        Assert.Equal(areAlike, Rules.AreAllPiecesTheSame(pieces));
        // The answer must not depend on which piece is compared first.
        Assert.Equal(areAlike, Rules.AreAllPiecesTheSame(pieces.AsEnumerable().Reverse()));
    }

    [Fact]
    public void StrifeStandsOnInvadersAndOtherTokensInLandsInPlay()
    {
        var strife = Rules.CreateToken(TokenType.Strife);
        var beast = Rules.CreateToken(TokenType.Beast);
        var onTown = _table["A1"].Has(Town).TokenLocation;
        var onZezir = _table["A1"].Has(Zezir).TokenLocation;

        // The four candidates are a town, Zezir, a land in play and the ocean. Strife may go only
        // on the town and the beast only in A1.
        LocationController[] places = [onTown, onZezir, _table["A1"], _table["A0"]];

        Assert.Equal([onTown], places.Where(strife.IsLocationLegalForToken));
        Assert.Equal([_table["A1"]], places.Where(beast.IsLocationLegalForToken));
    }

    [Fact]
    public void PretendedDamageLeavesThePieceAsItIs()
    {
        var town = _table["A1"].Put("T'").Towns.Single();
        town.TakePretendDamage(2);

        // The town starts with 1 damage and 1 health left. Pretending 2 more gives 1 + 2 = 3
        // pretended damage and 2 - 3 = -1 pretended health, which isn't stopped at zero. The real
        // values and the title don't move.
        Assert.Equal((1, 1, 3, -1), (town.DamageTaken, town.CurrentHealth, town.PretendDamageTaken, town.GetCurrentHealth(usePretendHealth: true)));
        Assert.EndsWith(" (1)", town.Title);
    }
}
