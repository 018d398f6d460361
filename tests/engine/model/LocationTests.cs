/*
 * Moves pieces and cards between two free-standing locations and checks that both sides of each
 * move agree. Adding to one place takes the item out of its former one, and cards also have an
 * order that depends on where they are put. The Pebble and Sheet classes are the least a piece or
 * card needs, and the LogCapture shows which calls were refused.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Pieces and cards are always in exactly one place, and stacks lie in the right order.</summary>
public sealed class LocationTests : IDisposable
{
    private readonly LogCapture _log = new();
    private readonly Location _here = new(null, LocationType.Deck, "Here", "Here");
    private readonly Location _there = new(null, LocationType.Discard, "There", "There");

    public void Dispose() => _log.Dispose();

    [Fact]
    public void APieceLeavesItsOldPlaceWhenItIsAddedToANewOne()
    {
        var (a, b, c) = (new Pebble(), new Pebble(), new Pebble(_there));
        _here.AddPieces([a, b, c]);
        // Adding a piece to the place it is already in neither doubles it nor moves it to the end.
        _here.AddPiece(a);
        Assert.Equal([a, b, c], _here.Pieces);

        // The list handed over belongs to the place being emptied, so it shrinks during the move;
        // no piece may be skipped because of that.
        _there.AddPieces(_here.Pieces);
        Assert.Empty(_here.Pieces);
        Assert.Equal([a, b, c], _there.Pieces);
        Assert.All(_there.Pieces, piece => Assert.Same(_there, piece.OwnerLocation));

        // The piece has moved on, so removing it from its former place must leave its new owner
        // alone.
        _here.RemovePiece(a);
        Assert.Same(_there, a.OwnerLocation);
        _there.RemovePieces(_there.Pieces);
        Assert.Null(a.OwnerLocation);
    }

    /// <summary>Stacks are written from bottom to top.</summary>
    [Theory]
    [InlineData("X", "ABC", false, null, "XCBA")]
    [InlineData("X", "ABC", true, null, "ABCX")]
    [InlineData("XYZ", "AB", false, 1, "XABYZ")]
    [InlineData("XYZ", "X", false, null, "YZX")]
    [InlineData("XYZ", "Z", true, null, "ZXY")]
    [InlineData("XYZ", "X", false, 3, "YZX")]
    public void CardsLieInTheGivenOrderWhereverTheyArePut(string stack, string added, bool toBottom, int? toIndex, string expected)
    {
        // A letter in both texts stands for one card, so XYZ with X added moves a card within the
        // stack. It is taken out first: index 3 then lies past the end of YZ, and X goes on top.
        var cards = (stack + added).Distinct().ToDictionary(name => name, name => new Sheet(name.ToString()));
        // Put at the bottom, a group keeps its order upwards, which builds the stack as written.
        // Put on top, the first card given ends uppermost, so ABC on X gives XCBA.
        _here.AddCards(stack.Select(name => cards[name]), toBottom: true);
        _there.AddCards(cards.Values.Except(_here.Cards));

        _here.AddCards(added.Select(name => cards[name]), toBottom, toIndex);

        Assert.Equal(expected, string.Concat(_here.Cards));
        Assert.Equal(expected[^1].ToString(), _here.TopCard!.Title);
        Assert.Equal(expected[0].ToString(), _here.BottomCard!.Title);
        Assert.Empty(_there.Cards);
        Assert.Equal(0, _here.GetCountFromTopOfLocation(_here.TopCard));
        Assert.Equal(expected.Length - 1, _here.GetCountFromTopOfLocation(_here.BottomCard));
        // A card that is not there gives -1, while 0 stands for the top card.
        Assert.Equal(-1, _there.GetCountFromTopOfLocation(_here.TopCard));
        Assert.Empty(_log.Warnings);
    }

    [Fact]
    public void WhatCannotBeDoneIsLoggedAndChangesNothing()
    {
        var (card, stranger) = (new Sheet("A"), new Sheet("B"));
        _here.AddCard(card);
        _here.AddPiece(null);
        _here.AddCard(null);
        _here.SetTopCard(stranger);
        _here.SetBottomCard(stranger);
        // The index wins over the bottom, so the new card lies above the first one. The two
        // refused calls before it have logged a warning each, which makes this one the third.
        _here.AddCard(stranger, toBottom: true, toIndex: 1);

        Assert.Equal([card, stranger], _here.Cards);
        Assert.Equal(
            ["AddPiece() was called with a null Piece to add to Here.", "AddCard was called with a null Card to add to Here."],
            _log.Errors);
        Assert.Equal("SetTopCard() called for Location Here, but Card was not found at location: B", _log.Warnings[0]);
        Assert.Equal(
            "Location.AddCard() called with both \"toBottom\" set to true, and a \"toIndex\" value provided. \"toIndex\" takes priority.",
            _log.Warnings[2]);
    }

    [Fact]
    public void ATitleComesFromTheOwnerWhenThereIsNone()
    {
        // The title is made from the owner's title and the location type; the identifier Strife
        // plays no part.
        Assert.Equal("Here's Token", new Location(_here, LocationType.Token, "Strife").Title);
        Assert.Equal("There", _there.Title);
    }

    private sealed class Pebble(Location? location = null) : Piece(location, "Pebble")
    {
        public override PieceType PieceType => PieceType.Token;
    }

    /// <summary>
    /// The stacks are compared as joined text, so each card must print as its title.
    /// </summary>
    private sealed class Sheet(string title) : Card
    {
        public override string? Title => title;
    }
}
