using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using static Quillmarsh.Emberveil.Tests.Client.GameIsland.PieceSight;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>Pieces share a land with each other, with badges, and with whoever comes and goes.</summary>
public sealed class CrowdedLandTests : IslandTest
{
    private static readonly IslandPieceType[] Kinds = Enum.GetValues<IslandPieceType>();

    [Theory]
    [InlineData("A B C D")]
    [InlineData("NorthWest NorthEast West East")]
    public void PresenceIsSeenAmongManyPieces(string boards)
    {
        const float mostHidden = 0.1f;
        Show(boards);
        var unused = new Queue<PresenceController>(Game.SpiritControllers[0].PresenceControllers.Where(presence => !presence.IsOnIsland));

        foreach (var (land, view) in Lands.Where(pair => !pair.Land.IsOcean).Take(unused.Count).ToList())
        {
            for (int i = land.AllPieceControllers.Count(); i < 5; i++)
                Add(land, Game.CreateIslandPiece(Kinds[i % Kinds.Length]));

            var presence = Add(land, unused.Dequeue());
            Wait(0.6f);

            foreach (var other in FindPieces(view).Where(other => other.FindPlacement() != presence.FindPlacement() && Flat(other).Y < Flat(presence).Y))
                Assert.True(FindHidden(presence, other) < mostHidden, $"{other.Piece} hides {presence.Piece}.");
        }
    }

    /// <summary>A badge that comes later lies over everything, and must not seem to belong to a neighbour.</summary>
    [Theory]
    [InlineData("A B")]
    [InlineData("NorthWest NorthEast West East")]
    public void PiecesLeaveTheBadgesRoom(string boards)
    {
        Show(boards);
        var places = Lands.SelectMany(pair => FindPieces(pair.View)).ToDictionary(view => view, Flat);
        Island.ShowLandNumbers(true);

        foreach (var (_, view) in Lands)
            view.DefendIndicator!.ShowDefense(3);

        Wait(1);

        foreach (var (land, view) in Lands.Where(pair => !pair.Land.IsOcean))
            foreach (var area in LandBadges.FindSolidAreas(view))
            {
                Assert.True(view.FindGround().Contains(area.Center) && view.FindGround().DistanceToBorder(area.Center) > 0.15f, $"A badge of {land} stands on its border.");
                Assert.All(FindPieces(view), piece => Assert.False(area.Contains(Flat(piece)), $"{piece.Piece} stands under a badge of {land}."));
            }

        Island.ShowLandNumbers(false);

        foreach (var (_, view) in Lands)
            view.DefendIndicator!.ShowDefense(0);

        Wait(1);
        Assert.All(places, entry => Assert.True(Vector2.Distance(entry.Value, Flat(entry.Key)) < 1.5f * entry.Key.FindPlacement()!.Node.LocalScale.X, $"{entry.Key.Piece} has lost its way."));
    }

    [Theory]
    [InlineData("A B C D")]
    [InlineData("NorthWest NorthEast West East")]
    public void ASignStandsOnItsOwnLand(string boards)
    {
        Show(boards);
        Island.ShowLandNumbers(true);
        var lands = Lands.Where(static pair => !pair.Land.IsOcean).ToList();
        lands.ForEach(static pair => pair.View.DefendIndicator!.EffectIndicators[0].Node.SetActive(true));
        Wait(1);
        Assert.Empty(lands.Where(static pair => !pair.View.FindGround().Contains(LandBadges.FindSolidAreas(pair.View)[1].Center)).Select(static pair => $"{pair.Land}"));
    }

    /// <summary>That of a scenario stays for the whole game.</summary>
    [Theory]
    [InlineData("D C B A")]
    [InlineData("NorthWest NorthEast West East")]
    public void TheNumberOfAPileHidesNoSign(string boards)
    {
        Show(boards);
        Island.ShowLandNumbers(false);
        var unused = new Queue<PresenceController>(Game.SpiritControllers[0].PresenceControllers.Where(static presence => !presence.IsOnIsland));

        foreach (var (land, view) in Lands.Where(static pair => !pair.Land.IsOcean && !pair.Land.AllPresenceControllers.Any()).Take(unused.Count / 2).ToList())
        {
            view.DefendIndicator!.EffectIndicators[0].Node.SetActive(true);

            for (int i = land.AllPieceControllers.Count(); i < 4; i++)
                Add(land, Game.CreateIslandPiece(Kinds[i % Kinds.Length]));

            Add(land, unused.Dequeue());
            var number = ((PresenceView)Add(land, unused.Dequeue())).CountLabel!;
            Wait(1);
            Player.MoveTo(Quillmarsh.Stage.Camera.Main!.ToScreen(new(LandBadges.FindSolidAreas(view).Single().Center, view.FindHeight())));
            Assert.Equal("2", number.Text);
            Assert.False(number.Node.GetInParents<BadgeStand>()!.IsUnderPointer(number.Node.Parent!), $"It lies on the sign of {land}.");
        }
    }

    [Theory]
    [InlineData("A")]
    [InlineData("A B C D")]
    [InlineData("NorthWest NorthEast West")]
    public void FlatBadgesStandOnTheirOwnLand(string boards)
    {
        Show(boards, style: BoardStyle.Classic2D);

        foreach (var (land, view) in Lands.Where(static pair => !pair.Land.IsOcean))
        {
            for (int i = land.AllPieceControllers.Count(); i < 4; i++)
                Add(land, Game.CreateIslandPiece(Kinds[i % Kinds.Length]));

            view.DefendIndicator!.ShowDefense(3);
        }

        Wait(1);

        foreach (var (land, view) in Lands.Where(static pair => !pair.Land.IsOcean))
        {
            var place = view.DefendIndicator!.Node.Position;
            Assert.True(view.FindGround().Contains(new(place.X, place.Y)), $"The badge of {land} stands on another land.");
        }
    }

    /// <summary>Where they stand depends on who is there now, and not on who came first.</summary>
    [Fact]
    public void FlatBadgesMakeWayForNewcomers()
    {
        var expected = FindPlaces(isOneByOne: false);
        Assert.Equal(expected, FindPlaces(isOneByOne: true));

        List<string> FindPlaces(bool isOneByOne)
        {
            Show("NorthWest NorthEast West", style: BoardStyle.Classic2D);
            List<(LandController Land, LandView View)> lands = [.. Lands.Where(static pair => !pair.Land.IsOcean)];
            lands.ForEach(static pair => pair.View.DefendIndicator!.ShowDefense(3));

            foreach (var kind in Kinds)
            {
                lands.ForEach(pair => Add(pair.Land, Game.CreateIslandPiece(kind)));

                if (isOneByOne)
                    Wait(0.1f);
            }

            Wait(1);
            return lands.ConvertAll(static pair => $"{pair.Land}: {pair.View.DefendIndicator!.Node.LocalPosition:0}");
        }
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ANumberLeavesWithItsPieces(BoardStyle style)
    {
        Show("A", style: style);
        var land = Lands.First(static pair => !pair.Land.IsOcean && !pair.Land.AllPieceControllers.Any()).Land;
        var pile = Game.SpiritControllers[0].PresenceControllers.Where(static presence => !presence.IsOnIsland).Take(9).ToList().ConvertAll(presence => Add(land, presence));
        Wait(0.5f);
        Assert.Single(FindNumbers());
        pile.ForEach(static presence => presence.Start(presence.AnimateEndOfGameRemoval()));
        Wait(PieceView.LongestEndOfGameRemoval + 0.1f);
        Assert.Empty(FindNumbers());

        IEnumerable<string> FindNumbers() => Player.ReadTexts().Select(static text => text.Text.Text).Where(static text => text == "9");
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void WhilePlacesAreHeldNobodyMovesForOthers(BoardStyle style)
    {
        Show("A", style: style);
        var (land, view) = Lands.First(pair => pair.Land.LandNumber == 4);

        foreach (var piece in land.AllPieceControllers.ToList())
            Remove(land, piece);

        var pieces = Array.ConvertAll(Kinds, kind => Add(land, Game.CreateIslandPiece(kind)));
        Wait(1);
        Island.HoldPlaces(true);
        var survivors = pieces[1..].ToDictionary(piece => piece, Flat);
        Remove(land, pieces[0].Piece);
        Wait(0.5f);
        AssertStay();

        var newcomer = Add(land, Game.BlightCardController!.BlightLocation.AllBlightPieceControllers.First());
        Wait(0.5f);
        AssertStay();
        Assert.All(survivors.Values, place => Assert.True(Vector2.Distance(place, Flat(newcomer)) > 0.3f, "The newcomer stands in another piece."));

        Remove(land, newcomer.Piece);
        Wait(0.5f);
        Island.HoldPlaces(false);
        Wait(1);
        Assert.Contains(survivors, entry => Vector2.Distance(entry.Value, Flat(entry.Key)) > 0.05f);

        void AssertStay() => Assert.All(survivors, entry => Assert.True(Vector2.Distance(entry.Value, Flat(entry.Key)) < 0.01f, $"{entry.Key.Piece} has moved."));
    }

    /// <summary>On narrow lands of the map, too.</summary>
    [Fact]
    public void AFewPiecesAreAsLargeAsTheirNeighbours()
    {
        Show("A B C D", style: BoardStyle.Classic2D);

        foreach (var (land, view) in Lands)
            foreach (var piece in FindPieces(view))
                Assert.True(piece.FindPlacementSlot()!.Node.LocalScale.X >= 0.7f, $"{piece.Piece} on {land} is only {piece.FindPlacementSlot()!.Node.LocalScale.X} of its size.");
    }

    /// <summary>The rules are ahead of what the player sees.</summary>
    [Fact]
    public void APieceIsFoundWhereItIsStillSeen()
    {
        Show("A B");
        var (land, view) = Lands.First(pair => pair.Land.AllIslandPieceControllers.Any());
        var piece = land.AllIslandPieceControllers.First();
        var seen = view.FindPieceView(piece);
        Assert.NotNull(seen);

        land.Location.RemovePiece(piece.Piece);
        Assert.Same(seen, Island.FindPieceView(piece));
        Lands.Last().Land.Location.AddPiece(piece.Piece);
        Assert.Same(seen, Island.FindPieceView(piece));
    }

    private PieceView Add(LandController land, PieceController piece)
    {
        land.Location.AddPiece(piece.Piece);
        return Island.AddPiece(piece, land, updateCountLabel: true)!;
    }

    private void Remove(LandController land, PieceController piece)
    {
        var view = Island.FindPieceView(piece)!;
        land.Location.RemovePiece(piece.Piece);
        Island.FindLandView(land)!.RemovePieceView(view);
        view.Node.Destroy();
    }

    private static List<PieceView> FindPieces(LandView land)
    {
        var views = new List<PieceView>();
        land.Node.GetInChildren(views);
        return views;
    }
}
