using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The island that the player is building. It is always drawn from a game that was set up like the coming one.</summary>
public partial class NewGameIslandView : IslandView, ILateStep
{
    // Set by the builder.
    public Template<NewGameSpiritItemView> SpiritItemPrefab = null!;

    /// <summary>The light of the shallows, under the boards.</summary>
    public Image Halo = null!;

    /// <summary>Outlines that show where boards would lie; as many as there can be boards.</summary>
    public Image[] Previews = [];

    /// <summary>The outline of a board, as long as there is none.</summary>
    public Image EmptyPlace = null!;

    /// <summary>Between the panels, in canvas units.</summary>
    public Vector2 Room = new(950, 610);

    public const float LargestZoom = 2.4f;

    /// <summary>What stands on the boards has its natural size at this zoom. It shrinks and grows less than the boards: it must be read.</summary>
    private const float MedalZoom = 1.6f;
    private const float SmallestMedal = 0.9f, LargestMedal = 1.25f;

    private const float MakingRoomSeconds = 0.2f;

    private Vector2 _size;
    private float _medalZoom;

    /// <summary>In the player's hand.</summary>
    private NewGameBoardItemView? _lifted;

    /// <summary>The screen on which the island is built.</summary>
    public NewGameViewController NewGameViewController { get; set; } = null!;

    public IEnumerable<NewGameBoardItemView> BoardItems => Boards.OfType<NewGameBoardItemView>();

    /// <summary>Of the boards on the screen.</summary>
    public float Zoom => IslandBoardParent.LocalScale.X;

    /// <summary>The island as it lies.</summary>
    public List<PlacedBoard> PlacedBoards => [.. BoardItems.Select(view => new PlacedBoard(view.Node.Name, view.Pose))];

    public override void Configure(IslandController island, BoardStyle? style, bool useAlternateMaterial)
    {
        base.Configure(island, style, useAlternateMaterial);
        var game = island.GameController!.Game;

        foreach (var (view, spirit) in BoardItems.Zip(game.Spirits))
        {
            var item = SpiritItemPrefab.Create(view.SpiritParent);
            item.Node.Name = spirit.Identifier!;
            item.Configure(spirit, NewGameViewController);
            item.ShowOnIsland(true);
            view.SpiritItemView = item;
        }
    }

    public override void FinishConfiguration()
    {
        base.FinishConfiguration();

        foreach (var (board, view) in BoardViews)
        {
            var item = (NewGameBoardItemView)view;
            item.SetScreen(NewGameViewController);
            item.Configure(board);
            item.ShowOnIsland();
        }
    }

    /// <summary>The first board may lie either way up.</summary>
    public void ShowEmptyPlace(bool isThematic)
    {
        EmptyPlace.Sprite = Assets.Sprite(NewGamePictures.GetEmptyPlace(isThematic));
        EmptyPlace.Node.Rect!.SizeDelta = NewGamePictures.GetPlaceSize(isThematic) * NewGameTemplates.UnitsPerLength * LargestZoom;
    }

    /// <summary>Each board comes from where it lay on the old island, or from the player's hand.</summary>
    public void AnimateFromIsland(NewGameIslandView islandView, NewGameBoardItemView? addedBoardView)
    {
        float duration = GameConstants.NewGameBoardChangeAnimationDuration, zoom = Zoom;
        IslandBoardParent.LocalScale = new(islandView.Zoom);
        IslandBoardParent.ScaleTo(zoom, duration);
        ShowHalo(duration);

        foreach (var view in BoardItems)
        {
            var source = islandView.BoardItems.FirstOrDefault(old => old.Node.Name == view.Node.Name);

            // A board in the hand lies where the hand holds it.
            if (addedBoardView?.Node.Name == view.Node.Name)
                source = addedBoardView;

            if (source == null)
                continue;

            var (position, rotation) = (view.Node.LocalPosition, view.Node.LocalRotation);
            view.Node.Position = source.Node.Position;
            view.Node.Rotation = source.Node.Rotation;
            view.Node.MoveTo(position, duration);
            view.Node.TurnTo(rotation, duration);
        }

        // What lies before a name is known when all boards have come to rest.
        Schedule(nameof(FindNameRoom), duration, () => _medalZoom = 0);
    }

    /// <summary>While a board is in the hand, all places beside the island are seen.</summary>
    public void MakeRoom(bool isRoomy)
    {
        float zoom = FindZoom(isRoomy);

        if (GameConstants.UseInstantAnimations)
            IslandBoardParent.LocalScale = new(zoom);
        else
            IslandBoardParent.ScaleTo(zoom, MakingRoomSeconds);
    }

    /// <summary>Where it lay there is open sea, until it comes back: none for a board that is down again.</summary>
    public void LiftBoard(NewGameBoardItemView? board)
    {
        if (_lifted == board)
            return;

        _lifted = board;
        ShowHalo(0);
    }

    void ILateStep.LateStep()
    {
        if (_medalZoom == Zoom)
            return;

        _medalZoom = Zoom;
        float scale = Math.Clamp(Zoom / MedalZoom, SmallestMedal, LargestMedal);

        foreach (var view in BoardItems)
        {
            view.SpiritParent.LocalScale = view.RotateButton.Node.LocalScale = new(scale / Zoom);
            view.SpiritItemView?.FitName(FindNameRoom(view) * Zoom / scale);
        }
    }

    protected override void OnShown()
    {
        EmptyPlace.Node.SetActive(false);
        var corners = Boards.SelectMany(static view => view.FindCorners()).ToList();
        var size = corners.Aggregate(Vector3.Max) - corners.Aggregate(Vector3.Min);
        _size = new(size.X, size.Y);
        IslandBoardParent.LocalScale = new(FindZoom(isRoomy: false));

        // Mountains at the far side of a board lean over the one behind it.
        foreach (var view in Boards.OrderByDescending(view => view.Node.LocalPosition.Y))
            view.Node.ToLast();

        foreach (var preview in Previews)
            preview.Node.ToLast();

        ShowHalo(0);
    }

    private float FindZoom(bool isRoomy)
    {
        const float side = NewGameTemplates.SideLength;
        var needed = _size + (isRoomy && Boards.Count > 0 ? new Vector2(2 * side, 2 * side * MathF.Sqrt(3) / 2) : Vector2.Zero);
        return Math.Min(LargestZoom, Math.Min(Room.X / Math.Max(1, needed.X), Room.Y / Math.Max(1, needed.Y)));
    }

    /// <summary>As wide as the board, but nowhere under another one that lies before it.</summary>
    private float FindNameRoom(NewGameBoardItemView board)
    {
        float half = NewGameTemplates.SideLength / 2;

        if (board.SpiritItemView is not { } spirit || !Matrix4x4.Invert(IslandBoardParent.World, out var toIsland))
            return 2 * half;

        var name = Vector3.Transform(spirit.MedalLabel.Node.Position, toIsland);

        foreach (var other in BoardItems.Where(other => other.Node.SiblingIndex > board.Node.SiblingIndex))
        {
            Vector3[] corners = [.. other.FindCorners()];

            for (int i = 0; i < corners.Length; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);

                if (from.Y > name.Y != to.Y > name.Y)
                    half = Math.Min(half, Math.Abs(from.X + (to.X - from.X) * (name.Y - from.Y) / (to.Y - from.Y) - name.X));
            }
        }

        return 2 * half;
    }

    private void ShowHalo(float seconds)
    {
        if (!Boards.Any(board => board != _lifted))
        {
            Halo.Enabled = false;
            return;
        }

        var painter = new HaloPainter(FindShape(_lifted), BoardPalette.Get(BoardItems.Any(view => view.Node.Name.Length > 1)));
        painter.AddPicture(NewGamePictures.IslandHalo, pixelsPerUnit: 1);
        (Halo.Sprite, Halo.Enabled) = (Assets.Sprite(NewGamePictures.IslandHalo), true);
        Halo.Node.Rect!.SizeDelta = painter.Area.Size * NewGameTemplates.UnitsPerLength;
        Halo.Node.LocalPosition = new(painter.Area.Center * NewGameTemplates.UnitsPerLength, 0);
        Halo.Color = Color.White.WithAlpha(seconds > 0 ? 0 : 1);

        if (seconds > 0)
            Halo.ColorTo(Color.White, seconds);
    }
}
