/*
 * Lays out six flat lands, three to a row, and fills each with a different case. AddLand makes the
 * ground and its placements, and Add creates a piece, sets its health and damage, and hands it to
 * the placement of its type. Presence and blight are not made by Add but taken from the game,
 * which therefore has to exist before the first land is filled.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Pieces of the flat map: a few, hurt ones, ones with more health, a full land, presence, and damage that is being assigned.</summary>
public sealed class PiecesFlatScene : GameScene
{
    private const float Width = 560, Height = 440, Gap = 40, Scale = 1.8f;

    /// <summary>
    /// One for each land, by the number given to AddLand.
    /// </summary>
    private static readonly Color[] Grounds = [Color.Hex("2C9A62"), Color.Hex("8A8FB0"), Color.Hex("E6BE63"), Color.Hex("3AA7A4"), Color.Hex("2C9A62"), Color.Hex("8A8FB0")];

    private GameController _game = null!;

    public override string Name => "pieces-flat";

    protected override void Build(Node canvas)
    {
        _game = new(PlayableContent.CreateGame(1, ["A"], ["RiverSurgesInSunlight"]));
        var few = AddLand(canvas, 0);
        Add(few, IslandPieceType.Explorer);
        Add(few, IslandPieceType.Town);
        Add(few, IslandPieceType.Town);

        var hurt = AddLand(canvas, 1);

        foreach (var (type, damage, extraHealth) in new[]
            { (IslandPieceType.Town, 0, 0), (IslandPieceType.Town, 1, 0), (IslandPieceType.City, 1, 0), (IslandPieceType.City, 2, 0), (IslandPieceType.Zezir, 1, 0), (IslandPieceType.Zezir, 2, 2) })
            Add(hurt, type, damage, extraHealth);

        var full = AddLand(canvas, 2);

        // The value of the type sets how many there are: a type with value 2 gets three whole and
        // three hurt ones. Explorers come only whole.
        foreach (var type in Enum.GetValues<IslandPieceType>())
            for (int damage = 0; damage < (type == IslandPieceType.Explorer ? 1 : 2); damage++)
                for (int i = 0; i <= (int)type; i++)
                    Add(full, type, damage);

        var marked = AddLand(canvas, 3);
        var town = Add(marked, IslandPieceType.Town)!;
        var city = Add(marked, IslandPieceType.City)!;
        town.AddDamageSelectionIndicator();

        for (int i = 0; i < 3; i++)
            city.AddDamageSelectionIndicator();

        var spirits = AddLand(canvas, 4);

        foreach (var presence in _game.SpiritControllers[0].PresenceControllers.Take(3))
            spirits.PresencePlacement!.AddPieceView(presence, updateCountLabel: true);

        AddLand(canvas, 5).BlightPlacement!.AddPieceView(_game.BlightCardController!.BlightLocation.AllBlightPieceControllers.First(), updateCountLabel: true);
    }

    private PieceView? Add(LandView2D land, IslandPieceType type, int damage = 0, int extraHealth = 0)
    {
        var piece = _game.CreateIslandPiece(type);
        // Before the damage, so that the Zezir with 2 damage and 2 extra health has its higher
        // maximum when it is hurt.
        piece.ModifyMaxHealth(extraHealth);
        piece.IslandPiece.SetDamageTaken(damage);
        var placement = type switch
        {
            IslandPieceType.Explorer => land.ExplorerPlacement,
            IslandPieceType.Town => land.TownPlacement,
            IslandPieceType.City => land.CityPlacement,
            _ => land.ZezirPlacement,
        };
        return placement!.AddPieceView(piece, updateCountLabel: true);
    }

    private static LandView2D AddLand(Node canvas, int number)
    {
        // Whole-number division gives the row: land 4 is in column 1 and row 1, so it lies at left
        // 40 + 600 + 20 = 660 and top 80 + 480 = 560.
        float left = Gap + number % 3 * (Width + Gap) + 20, top = 80 + number / 3 * (Height + Gap);
        var node = canvas.Box("Land", left, top, Width, Height);
        var ground = node.Add<Image>(image => (image.Color, image.CatchesPointer) = (Grounds[number], false));
        var land = node.Add<LandView2D>(view => view.ClickImage = ground);
        // The size is divided by Scale because the node with the pieces is enlarged by it below.
        // The width is 560 * 0.8 / 1.8, about 249, which comes out as 448 on the screen, four
        // fifths of the land.
        FlatPlacements.AddTo(land, node, default, new Vector2(Width, Height) * 0.8f / Scale);
        node.Find("Pieces")!.LocalScale = new(Scale);
        return land;
    }
}
