using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// What becomes of the island when a game is over: the invaders leave it, or it is theirs. Nothing of it is part of the game.
/// All moves go on by themselves, in plain seconds.
/// </summary>
internal sealed class ClosingScene(IslandView island, GameController rules)
{
    private const float ZoomSeconds = 10, ZoomIn = 0.8f, FlatZoom = 1.2f;
    private const float Tiny = 0.01f;

    private static readonly IslandPieceType[] Invaders = [IslandPieceType.Explorer, IslandPieceType.Town, IslandPieceType.City];

    /// <summary>When the last of those who move so far stands still, in seconds.</summary>
    private float _end;

    /// <returns>Seconds until nobody moves any more.</returns>
    public float Begin(bool isVictory)
    {
        ComeNearer();

        if (isVictory)
            Free();
        else
            Overrun();

        foreach (var badge in FindAll<DefendIndicator>())
            badge.Fade(0, Between(1, 3), Between(0.5f, 2));

        return _end;
    }

    private void ComeNearer()
    {
        if (island.IslandCamera is not { } eye)
        {
            island.Node.ScaleTo(Math.Min(FlatZoom, FindFlatRoom()), ZoomSeconds);
            return;
        }

        float degrees = Math.Max(ZoomIn * eye.Camera.FieldOfView, eye.FindNarrowestField());
        eye.Camera.FieldOfViewTo(degrees, ZoomSeconds);
        eye.IndicatorCamera?.FieldOfViewTo(degrees, ZoomSeconds);
    }

    /// <summary>How much larger the flat map may get until the edge of the screen cuts it.</summary>
    private float FindFlatRoom()
    {
        var screen = Screen.Size;
        var middle = Camera.Interface.ToScreen(island.Node.Position);
        float room = FlatZoom;
        Span<Vector2> corners = stackalloc Vector2[4];

        foreach (var board in island.Boards)
        {
            board.Node.Rect!.GetScreenCorners(corners, Camera.Interface);

            foreach (var corner in corners)
            {
                var (way, free) = (corner - middle, new Vector2(corner.X > middle.X ? screen.X - middle.X : -middle.X, corner.Y > middle.Y ? screen.Y - middle.Y : -middle.Y));
                room = Math.Min(room, Math.Min(free.X / way.X, free.Y / way.Y));
            }
        }

        return Math.Max(1, room);
    }

    /// <summary>Buildings fall, and explorers run for the sea.</summary>
    private void Free()
    {
        foreach (var building in FindAll<PieceView>().Where(static view => view is TownView or CityView))
            Remove(building);

        foreach (var explorer in FindAll<ExplorerView>())
            Flee(explorer);
    }

    private void Flee(ExplorerView explorer)
    {
        var sea = explorer.FindLandView()?.Land.OwnerBoard?.LandControllers.FirstOrDefault(static land => land.LandNumber == 0);

        if (island.FindLandView(sea) is not { } shore)
        {
            Remove(explorer);
            return;
        }

        // They run to the water's edge, jump and are gone.
        const float run = 0.8f, edge = 0.9f, beyond = 1.1f;
        float seconds = Between(3, 5), delay = Between(0, 2);
        var start = explorer.Node.Position;
        var goal = Vector3.Transform(shore.GetCenterLocalPosition() + Stand(explorer), shore.Node.World);
        explorer.Node.MoveToWorld(Vector3.Lerp(start, goal, edge), run * seconds).With(Ease.CubicIn).After(delay);
        float jump = run * seconds + delay;
        explorer.Node.MoveToWorld(start + beyond * (goal - start), (1 - run) * seconds).With(Ease.CubicOut).After(jump);
        explorer.Node.ScaleTo(Tiny, (1 - run) * seconds).After(jump);
        explorer.FadeOutSlotLabel(delay, 0.5f);
        MoveUntil(delay + seconds);
    }

    /// <summary>Wherever spirits and Zezir have lived, invaders settle.</summary>
    private void Overrun()
    {
        var invaders = FindAll<PieceView>().Where(static view => view is TownView or CityView or ExplorerView).ToList();

        foreach (var lost in FindAll<PieceView>().Where(static view => view is ZezirView or PresenceView))
        {
            Remove(lost);

            if (lost.FindLandView() is { Land.IsOcean: false } land)
                Settle(land, invaders);
        }
    }

    private void Settle(LandView land, List<PieceView> invaders)
    {
        var piece = new IslandPiece(rules.Game, land.Land.Location, Pick(Invaders), maxHealth: 1);

        if (land.AddPiece(new IslandPieceController(rules, piece), updateCountLabel: false) is not { } settler)
            return;

        const float growth = 0.5f;
        float delay = Between(0.5f, 5), scale = settler.Node.LocalScale.X;
        var place = settler.Node.Position;

        // The last invaders may be gone, too: then they come out of nowhere.
        if (invaders.Count > 0)
        {
            var origin = Pick(invaders);
            settler.Node.Position = origin.Node.Position + Stand(settler) - Stand(origin);
        }

        settler.Node.LocalScale = new(Tiny);
        settler.Node.ScaleTo(scale, growth).After(delay);
        float way = Between(1, 3);
        settler.Node.MoveToWorld(place, way).After(delay);
        MoveUntil(delay + way);
    }

    /// <summary>The view runs its own removal: it ends with the island.</summary>
    private void Remove(PieceView view)
    {
        view.Start(view.AnimateEndOfGameRemoval());
        MoveUntil(PieceView.LongestEndOfGameRemoval);
    }

    private void MoveUntil(float second) => _end = Math.Max(_end, second);

    private static Vector3 Stand(PieceView view) => new(0, 0, view.ZOffset);

    private List<T> FindAll<T>()
        where T : class
    {
        var found = new List<T>();
        island.Node.GetInChildren(found);
        return found;
    }

    private static T Pick<T>(IReadOnlyList<T> choices) => choices[Random.Shared.Next(choices.Count)];

    private static float Between(float least, float most) => least + (most - least) * Random.Shared.NextSingle();
}
