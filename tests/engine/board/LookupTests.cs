/*
 * Looks up controllers from model objects, land names and piece names on a table with boards A and
 * B. A lookup that succeeds must lead to the very object that was meant, and one that fails must
 * return null. Lands of a removed board need an explicit flag to be found. The log is captured
 * alongside, so a lookup that works but warns is noticed too.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>Finding the rules that belong to an object or a name.</summary>
public sealed class LookupTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the capture exists before the table is built.
    /// </summary>
    private readonly LogCapture _log = new();
    private readonly TestTable _table = new("A B");

    private GameController Rules => _table.Rules;

    public void Dispose() => _log.Dispose();

    [Fact]
    public void EveryObjectOfTheGameHasItsOwnController()
    {
        var game = _table.Game;
        // The list gathers models of many kinds, from lands and decks to presence and the powers
        // behind the cards in hand.
        List<BaseModel> models =
        [
            .. game.Island.IslandBoards.SelectMany(board => board.Lands),
            .. game.InvaderCardSlots, game.MajorPowerDeck, game.MinorPowerDiscard, game.FearDeck, game.OutOfGame,
            .. game.ExploreSlot.Cards, .. game.MajorPowerDeck.Cards, .. game.MinorPowerDeck.Cards,
            .. game.Pieces, game.BlightCard, game.TerrorLevelCard, .. game.States,
            .. game.Spirits, .. game.Spirits.SelectMany(spirit => spirit.Presence), .. game.Spirits.SelectMany(spirit => spirit.PresenceTrack),
            .. game.Spirits.SelectMany(spirit => spirit.InnatePowers), .. game.Spirits.SelectMany(spirit => spirit.Hand.Cards),
            .. game.Spirits.SelectMany(spirit => spirit.Hand.Cards).Cast<PowerCard>().Select(card => card.Power),
        ];

        // Same compares references: a controller holding an equal copy of the model would fail.
        Assert.All(models, model => Assert.Same(model, Rules.FindBaseController(model)?.BaseModel));
        Assert.Empty(_log.Warnings);
    }

    /// <summary>
    /// The short name works as well as the long one, but case matters and the whole name must fit.
    /// B0 exists, yet as an ocean it is not in play and is left out without the flag.
    /// </summary>
    [Theory]
    [InlineData("SandsA3", "SandsA3")]
    [InlineData("B3", "WetlandB3")]
    [InlineData("b3", null)]
    [InlineData("B", null)]
    [InlineData("B12", null)]
    [InlineData("B0", null)]
    [InlineData("C3", null)]
    public void LandsAreFoundByLongAndShortName(string name, string? expected) =>
        Assert.Equal(expected, Rules.FindLandController(name, includeOutOfPlay: false)?.Identifier);

    [Fact]
    public void ALandOfALostBoardIsFoundOnlyWhenAskedFor()
    {
        Rules.IslandController.RemoveBoardFromGame(Rules.FindIslandBoardController(_table.Game.Island.IslandBoards[1])!);

        Assert.Null(Rules.FindLandController("B3", includeOutOfPlay: false));
        Assert.Equal("WetlandB3", Rules.FindLandController("B3", includeOutOfPlay: true)?.Identifier);
        // A second controller built on the same game also sees the land as out of play, so the
        // loss is kept in the model and not in the first controller.
        Assert.False(new GameController(_table.Game).FindLandController("B3", includeOutOfPlay: true)!.IsInPlay);
    }

    [Fact]
    public void PiecesAreFoundByNameAndByPlace()
    {
        var town = _table["B3"].Has(IslandPieceType.Town);

        Assert.Same(town, Rules.FindIslandPieceController(town.Identifier!));
        // Kind and place together are enough to find the town; a wrong kind or a wrong land gives
        // null.
        Assert.Same(town, Rules.FindIslandPieceController("TownB3"));
        Assert.Null(Rules.FindIslandPieceController("CityB3"));
        Assert.Null(Rules.FindIslandPieceController("TownB4"));
        // Enum parsing in .NET accepts digits as values, so this pins that a number isn't taken
        // for a kind of piece.
        Assert.Null(Rules.FindIslandPieceController("2B3"));
    }
}
