/*
 * Checks how placements are found by casting rays on a solid land, and how the slots of a flat
 * land group equal pieces and count them. The solid tests build a rectangular mesh with BuildLand
 * and let PlacementUpdater fill the land's PiecePlacements. The flat tests take a placement from
 * BuildFlat, add piece views and read slots, badges and labels. Solid lands are measured in steps
 * of 0.3, the distance between two rays.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>Spots on solid boards, and slots with counts on the flat map.</summary>
public sealed class PlacementTests : PieceTest
{
    /// <summary>
    /// A spot survives if the rays around it hit the land too, which removes the outermost columns
    /// and rows. Of 4 by 3 hits, columns 1 and 2 of row 1 remain; with only two columns or two rows
    /// nothing is left.
    /// </summary>
    [Theory]
    [InlineData(4, 3, "1,1 2,1")]
    [InlineData(3, 3, "1,1")]
    [InlineData(5, 4, "1,1 2,1 3,1 1,2 2,2 3,2")]
    [InlineData(2, 5, "")]
    [InlineData(5, 2, "")]
    public void OnlySpotsWithNeighboursOnAllSidesAreKept(int columns, int rows, string kept)
    {
        var board = new Node("Test Board", World);
        var land = BuildLand(board, columns * 0.3f, rows * 0.3f);
        var view = board.Add<IslandBoardView>(b => b.LandViews = [land]);
        var updater = board.Add<PlacementUpdater>(u =>
        {
            u.IslandBoardView = view;
            u.RaycastSize = new(9.9f, 9, 0);
            u.RaycastOrigin = new(0.01f, 0.01f, 5);
        });
        updater.RefreshPlacements();
        // Refreshing again must replace the spots of the first run, or each of them would be found
        // twice below.
        updater.RefreshPlacements();
        Frame();

        // Dividing by the step turns positions into column and row numbers. Rounding the row
        // before sorting keeps tiny differences in height from mixing up the order within a row.
        var found = land.PiecePlacements.Select(p => p.Node.Position / 0.3f).OrderBy(p => MathF.Round(p.Y)).ThenBy(p => p.X);
        Assert.Equal(kept, string.Join(' ', found.Select(p => $"{p.X:0},{p.Y:0}")));
    }

    [Fact]
    public void ASuppressedSpotIsLeftOut()
    {
        var board = new Node("Test Board", World);
        var land = BuildLand(board, 1.5f, 1.5f);
        var view = board.Add<IslandBoardView>(b => (b.LandViews, b.SuppressedPlacements) = ([land], ["2 2"]));
        board.Add<PlacementUpdater>(u => (u.IslandBoardView, u.RaycastOrigin) = (view, new(0.01f, 0.01f, 5))).RefreshPlacements();
        // A side of 1.5 gives 5 by 5 hits and so 3 by 3 inner spots. One of these 9 is suppressed,
        // which leaves 8.
        Assert.Equal(8, land.PiecePlacements.Count);
    }

    [Fact]
    public void EqualPiecesShareASlotAndItsNumber()
    {
        var placement = BuildFlat().ExplorerPlacement!;
        var (first, second) = (Create(IslandPieceType.Explorer, Land(1), extraHealth: 1), Create(IslandPieceType.Explorer, Land(1), extraHealth: 1));
        var view = placement.AddPieceView(first, updateCountLabel: true)!;
        placement.AddPieceView(second, updateCountLabel: true);
        // Both pieces are in the first slot, whose badge is visible, and the second slot is empty.
        Assert.Equal("2 shown, 0", Describe(placement));

        // Damage makes the two pieces differ, so they can no longer share a slot. The rules' piece
        // is changed first because ShowDamage gets no amount and has to take it from there. With
        // one piece in each slot both badges vanish.
        first.IslandPiece.SetDamageTaken(1);
        view.ShowDamage(animated: false);
        Assert.Equal("1, 1", Describe(placement));
        Assert.Equal(Vector3.Zero, view.Node.LocalPosition);
    }

    /// <summary>The player picks a piece, and then the rules move it: that is one piece fewer, not two.</summary>
    [Fact]
    public void APickThatIsFollowedByTheMoveCountsOnce()
    {
        var placement = BuildFlat().TownPlacement!;
        var slot = placement.Slots[0];

        for (int i = 0; i < 4; i++)
            placement.AddPieceView(Create(IslandPieceType.Town, Land(1)), updateCountLabel: true);

        slot.AdjustCountLabel(-1, isFromActivation: true);
        Assert.Equal("3", slot.CountLabel!.Text);
        // The pick above has already lowered the number, so the move that follows it is absorbed
        // and the label stays at 3. The next move has no pick before it and counts.
        slot.AdjustCountLabel(-1, isFromActivation: false);
        Assert.Equal("3", slot.CountLabel.Text);
        slot.AdjustCountLabel(-1, isFromActivation: false);
        Assert.Equal("2", slot.CountLabel.Text);
        slot.AdjustCountLabel(-1, isFromActivation: true);
        // Taking a pick back also cancels its claim on the next move. From 2 the label goes to 1,
        // back to 2, and then the move lowers it to 1.
        slot.AdjustCountLabel(1, isFromActivation: true);
        slot.AdjustCountLabel(-1, isFromActivation: false);
        Assert.Equal("1", slot.CountLabel.Text);
        // The adjustments touched the label alone. A fresh count finds the four pieces still in
        // the slot.
        slot.UpdateCountLabel();
        Assert.Equal("4", slot.CountLabel.Text);
    }

    private LandView2D BuildFlat()
    {
        // The flat land needs its image for clicks, and FlatPlacements.AddTo then supplies the
        // placements that the tests read from the land.
        var node = Node.Ui("Land", Root);
        var land = node.Add<LandView2D>(view => view.ClickImage = node.Add<Image>());
        FlatPlacements.AddTo(land, node, default, new(200, 160));
        return land;
    }

    /// <summary>
    /// Writes one entry per slot, the number of its pieces and "shown" if the badge is visible, as
    /// in "2 shown, 0".
    /// </summary>
    private static string Describe(Placement placement) =>
        string.Join(", ", placement.Slots.Select(slot => slot.PieceContainer.Children.Count + (slot.CountBadge!.IsActive ? " shown" : "")));

    /// <summary>A rectangle with its lower left corner a little left and below of the origin.</summary>
    private static LandView3D BuildLand(Node board, float width, float height)
    {
        // The rim keeps the rays, which start at 0.01, clear of the edges, where rounding could
        // decide between hit and miss. A width of 1.2 reaches from -0.05 to 1.15: rays at 0.01,
        // 0.31, 0.61 and 0.91 hit, and the one at 1.21 misses by 0.06.
        const float rim = 0.05f;
        var ground = Mesh.Build(b => b.Quad(new(-rim, -rim, 0), new(width - rim, -rim, 0), new(width - rim, height - rim, 0), new(-rim, height - rim, 0), Color.White));
        var node = new Node("Land", board);
        node.Add<MeshRenderer>(r => (r.Mesh, r.Materials) = (ground, [new()]));
        // The collider takes the same mesh as the renderer, so rays hit just what is drawn.
        node.Add<Collider>(c => c.Mesh = ground);
        return node.Add<LandView3D>();
    }
}
