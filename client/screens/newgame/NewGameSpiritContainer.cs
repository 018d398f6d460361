using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The shelf of spirits. Each has its fixed place, which shows when the spirit is on the island.</summary>
public sealed class NewGameSpiritContainer : Component
{
    // Set by the builder.
    public Node ItemParent = null!;
    public Template<NewGameSpiritItemView> SpiritItemPrefab = null!;

    /// <summary>Below the tiles: makes the empty place of a spirit.</summary>
    public Action<Node, string, Vector2> AddPlace = null!;
    public Node PlaceParent = null!;

    public NewGameViewController NewGameViewController { get; set; } = null!;

    /// <summary>Of all spirits that have rules, on the shelf or on the island: so the player leafs through their enlarged panels.</summary>
    public IReadOnlyList<SpiritController> Controllers { get; private set; } = [];

    private IReadOnlyList<string> Spirits => NewGameViewController.Content.Spirits;

    /// <param name="games">There are more spirits than fit into one.</param>
    public void Configure(IEnumerable<GameController> games)
    {
        ItemParent.DestroyAllChildren();
        PlaceParent.DestroyAllChildren();
        ItemParent.LocalScale = PlaceParent.LocalScale = new(NewGameTemplates.FindShelfScale(Spirits.Count));

        var all = games.ToList();
        Controllers = [.. all.SelectMany(static game => game.SpiritControllers)];

        foreach (var spirit in all.SelectMany(static game => game.Game.Spirits))
            Add(spirit);

        Sort();
    }

    /// <summary>None if the spirit is on the island.</summary>
    public NewGameSpiritItemView? GetSpiritView(string identifier) => ItemParent.Children.FirstOrDefault(node => node.Name == identifier)?.Get<NewGameSpiritItemView>();

    /// <summary>A spirit comes back from the island.</summary>
    public void Take(NewGameSpiritItemView view)
    {
        view.Node.SetParent(ItemParent);
        view.ShowOnIsland(false);
        Sort();
    }

    public void Remove(IEnumerable<string> spirits)
    {
        foreach (string spirit in spirits)
            GetSpiritView(spirit)?.Node.Destroy();
    }

    /// <summary>In the order in which the game lists them.</summary>
    public void Sort()
    {
        foreach (string spirit in Spirits)
        {
            if (GetSpiritView(spirit) is not { } view)
                continue;

            view.Node.ToLast();

            // One that the player has just let go finds its way by itself.
            if (view.OverrideCanvas != null || view.Rect!.AnchoredPosition == FindPlace(spirit))
                continue;

            view.Node.ScaleTo(1, GameConstants.CardMoveDuration);
            view.Rect.AnchorTo(FindPlace(spirit), GameConstants.CardMoveDuration);
        }
    }

    private void Add(Spirit spirit)
    {
        var view = SpiritItemPrefab.Create(ItemParent);
        view.Node.Name = spirit.Identifier!;
        view.Configure(spirit, NewGameViewController);
        view.ShowOnIsland(false);
        view.Rect!.AnchoredPosition = FindPlace(spirit.Identifier!);
        AddPlace(PlaceParent, spirit.Identifier!, FindPlace(spirit.Identifier!));
    }

    private Vector2 FindPlace(string spirit) => NewGameTemplates.FindTilePlace(Spirits.IndexOf(spirit) ?? 0);
}
