using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// How an island comes onto the screen, changes its look and leaves again.
public abstract partial class IslandView
{
    /// <summary>For previews: one template serves all boards, and nothing is waited for.</summary>
    public virtual void Configure(IslandController island, BoardStyle? style, bool useAlternateMaterial)
    {
        Clear();

        foreach (var board in island.IslandBoardControllers)
        {
            Log.Debug("IslandView adding board " + board.Identifier);

            if (BoardViewPrefab == null)
                Log.Error("No prefab available for board: " + board.Identifier);
            else
                AddBoardView(board, BoardViewPrefab.Create(IslandBoardParent));
        }

        LayOutBoards(island);
        Start(UpdateBackground(island.IsThematic, useAlternateMaterial));
        ShowWholeIsland(island, previous: null);
    }

    /// <summary>For the game: each board has its own template, and everything is painted when the routine ends.</summary>
    public virtual Routine ConfigureAsync(IslandController island, BoardStyle? style, bool useAlternateMaterial, IslandView? previous)
    {
        Clear();

        foreach (var board in island.IslandBoardControllers)
        {
            Log.Debug("IslandView adding board " + board.Identifier);
            string key = BoardViewPrefix + "/" + board.Identifier;
            Log.Debug($"<color=green>Loading board view from {key}</color>");

            if (Assets.Template<IslandBoardView>(key) is { } template)
                AddBoardView(board, template.Create(IslandBoardParent));
            else
                Log.Error("No prefab available for board: " + board.Identifier);
        }

        // Boards are painted for the way they lie: mountains stand upright on a turned board, too.
        LayOutBoards(island);
        var looks = _boardViews.Select(entry => entry.Value.SetFlatMaterial(style == BoardStyle.Classic3D, entry.Key.IsThematic, useAlternateMaterial, null))
            .Append(UpdateBackground(island.IsThematic, useAlternateMaterial))
            .Select(Start)
            .ToList();

        foreach (var look in looks)
            yield return look;

        yield return Wait.EndOfFrame;
        ShowWholeIsland(island, previous);
    }

    /// <summary>Binds the boards to the lands and pieces of the game.</summary>
    public virtual void FinishConfiguration() => Log.Debug("IslandView.FinishConfiguration");

    /// <summary>The sea around the island.</summary>
    public virtual Routine UpdateBackground(bool isThematic, bool useAlternateMaterial)
    {
        yield return null;
    }

    /// <summary>Another look for the boards that are there.</summary>
    public void SetFlatMaterial(bool flat, bool isThematic, bool useAlternateMaterial)
    {
        Log.Debug($"IslandView.SetFlatMaterial: {flat} useAlternateMaterial: {useAlternateMaterial}");

        foreach (var view in _boardViews.Values)
            Start(view.SetFlatMaterial(flat, isThematic, useAlternateMaterial, null));

        Start(UpdateBackground(isThematic, useAlternateMaterial));
    }

    public void Clear()
    {
        foreach (var node in IslandBoardParent.Children.ToList())
            if (node.Get<IslandBoardView>() != null)
                node.Destroy();

        _boardViews.Clear();
    }

    /// <summary>The map animator of this kind of island. None: the map stands still.</summary>
    protected void SetMapAnimator(IMapAnimator? animator) => _mapAnimator = animator;

    private void AddBoardView(IslandBoardController board, IslandBoardView view)
    {
        view.Node.Name = board.Identifier!;
        view.SpiritHomeIndicatorPrefab = SpiritHomeIndicatorPrefab;
        view.PreConfigure();
        _boardViews[board] = view;
    }
}
