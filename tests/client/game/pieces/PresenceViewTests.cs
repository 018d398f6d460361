/*
 * Checks the signs that presence shows on sacred sites and in piles, and what happens when the
 * player drags it onto a land. PutPresence moves presence onto a land in the rules, and the tests
 * then create or show views for it. The drag tests offer MovePresenceActivation prompts, hand them
 * to the island view and collect the answers from its callback. BaseView.DraggingView is static
 * and thus shared by all views, so it has to be empty again after a drag.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>Presence shows whose it is and where sacred sites are, and the player drags it onto lands.</summary>
public sealed class PresenceViewTests : PieceTest
{
    [Fact]
    public void AllPresenceOfASacredSiteGlowsAndTheFirstCarriesTheMark()
    {
        // Two presence in one land make a sacred site, so both glow, but the mark appears once. A
        // single one, as in land 5 below, doesn't glow.
        var views = PutPresence(Land(2), 2).Select(presence => (PresenceView)Show(presence)).ToList();
        Assert.All(views, view => Assert.True(view.GlowMeshRenderer!.Enabled));
        Assert.Equal([true, false], views.Select(view => view.SacredSiteRenderer!.Enabled));

        var alone = (PresenceView)Show(PutPresence(Land(5), 1)[0]);
        Assert.False(alone.GlowMeshRenderer!.Enabled);
    }

    [Fact]
    public void OnlyTheUppermostOfAPileShowsTheSign()
    {
        var spot = new Node("Spot", World);
        spot.Add<Placement>();
        // All three views hang on the same node, which makes them one pile. The last one added
        // lies on top.
        var pile = PutPresence(Land(2), 3).Select(presence => (PresenceView)PieceViewFactory.CreatePieceView(presence, spot, use3D: true)!).ToList();
        Frame();
        Assert.Equal([false, false, true], pile.Select(view => view.SwirlRenderer!.Enabled));

        // Turns the pile over: the first view is lifted by three offsets, the second by two and
        // the last by one. The sign has to follow the height and not the order in which the views
        // were added.
        for (int i = 0; i < 3; i++)
            pile[i].Node.LocalPosition = new(0, 0, pile[i].ZOffset * (3 - i));

        Frame();
        Assert.Equal([true, false, false], pile.Select(view => view.SwirlRenderer!.Enabled));

        // In the player's hand it is no longer part of the pile.
        BaseView.DraggingView = pile[0];
        // Stepping this one view is enough to make it look at the pile again. With the first view
        // in the hand, it is the highest of the remaining two.
        pile[1].Step();
        // Cleared before the check, so that a failure doesn't leave a dragged view behind for
        // other tests.
        BaseView.DraggingView = null;
        Assert.True(pile[1].SwirlRenderer!.Enabled);
    }

    /// <summary>Two prompts could take the presence: the one with fewer lands gets it, and only that one.</summary>
    [Fact]
    public void APresenceIsDroppedOnALand()
    {
        var island = ShowIsland();
        var view = new Node("Decisions", World).Add<MovePresenceActivationView>(v => v.GameViewController = World.Add<GameView>(g => g.Show(island)));
        var presence = PutPresence(Land(5), 1)[0];
        island.AddPiece(presence, Land(5), updateCountLabel: true);
        var answers = new List<string>();

        // Where exactly a land is hit doesn't matter here: without its trees it is found faster.
        foreach (var land in Game.IslandController.LandControllers)
            island.FindLandView(land)!.Node.Get<Collider>()!.Mesh = BoardMeshes.Get("A").Tops[land.LandNumber];

        // Both prompts accept land 4. The first has five lands and the second two, so the drop on
        // land 4 must go to "few", although "many" was armed earlier.
        Arm("many", 1, 2, 4, 6, 7);
        Arm("few", 4, 6);
        Wait(0.1f);

        var piece = island.FindPieceView(presence)!;
        using var log = new LogLines();
        Player.Drag(piece, island.FindLandView(Land(4))!);
        Wait(0.1f);
        Assert.Empty(log.Warnings);
        // The land's real identifier is swapped for a fixed text, so the expected answer doesn't
        // depend on how lands are named.
        Assert.Equal(["few JungleA4"], answers.Select(answer => answer.Replace(Land(4).Identifier!, "JungleA4")));

        piece.ShouldResetOnEndDrag = true;
        // Land 3 belongs to neither prompt. The list of answers must not grow, the drag has to
        // end, and the piece returns to the middle of its spot. Its height isn't checked.
        Player.Drag(piece, island.FindLandView(Land(3))!);
        Wait(0.1f);
        Assert.Single(answers);
        Assert.Null(BaseView.DraggingView);
        Assert.Equal((0f, 0f), (piece.Node.LocalPosition.X, piece.Node.LocalPosition.Y));

        // Offers a prompt that takes only this presence and the given lands. Its name goes into
        // the answer, which shows afterwards which of several prompts was served.
        void Arm(string name, params int[] lands)
        {
            var prompt = Offer(new MovePresenceActivation(
                Game, null, Spirit, false, null, null, false, candidate => candidate == presence, false, true, lands.Select(Land).ToList()));
            island.ActivateForMovePresence(prompt, view, null, (_, land) => answers.Add($"{name} {land.Identifier}"));
        }
    }

    /// <summary>The event that follows leads it on from there.</summary>
    [Fact]
    public void OnTheFlatMapADroppedPresenceStaysWhereItWasDropped()
    {
        var island = CreateIsland(Game, World, BoardStyle.Classic2D);
        var view = new Node("Decisions", World).Add<MovePresenceActivationView>(v => v.GameViewController = World.Add<GameView>(g => g.Show(island)));
        var presence = PutPresence(Land(5), 1)[0];
        var piece = island.AddPiece(presence, Land(5), updateCountLabel: true)!;
        var prompt = Offer(new MovePresenceActivation(
            Game, null, Spirit, false, null, null, false, candidate => candidate == presence, false, true, [Land(4), Land(6)]));
        int answers = 0;
        island.ActivateForMovePresence(prompt, view, null, (_, _) => answers++);
        Wait(0.1f);
        // World coordinates are kept, because they stay comparable whatever node the piece hangs
        // on after the drag.
        var home = piece.Node.Position;

        // Land 3 isn't among the prompt's lands 4 and 6, so the piece goes home and no answer is
        // counted.
        Player.Drag(piece, island.FindLandView(Land(3))!);
        AssertNear(home, piece.Node.Position);
        Player.Drag(piece, island.FindLandView(Land(4))!);
        Assert.Equal(1, answers);
        // The callback only counts and moves nothing in the rules, so the distance shows that the
        // view itself leaves the piece where it was dropped.
        Assert.True(Vector3.Distance(home, piece.Node.Position) > 50, "It has jumped back.");
    }

    /// <summary>
    /// Moves presence that isn't on the island yet to the land, in the rules only; views are up to
    /// the caller. The list may be shorter than asked for if too few are left.
    /// </summary>
    private List<PresenceController> PutPresence(LandController land, int number)
    {
        // The list is fixed before anything moves, since adding a piece to a land changes the very
        // condition that is filtered on.
        var moved = Spirit.PresenceControllers.Where(presence => !presence.IsOnIsland).Take(number).ToList();

        foreach (var presence in moved)
            land.Location.AddPiece(presence.Piece);

        return moved;
    }

    /// <summary>Knows where the island is.</summary>
    private sealed class GameView : GameViewController
    {
        public void Show(IslandView island) => IslandView = island;
    }
}
