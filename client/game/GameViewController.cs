using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The game screen: it leads the running game and knows which view shows what.</summary>
public partial class GameViewController : Component
{
    /// <summary>Panels that hold the game back while they are shown.</summary>
    public BlockingPanel[] BlockingPanels = [];

    public GameController? GameController { get; protected set; }
    public IslandView? IslandView { get; protected set; }

    /// <summary>Whether the running game is the tutorial.</summary>
    public bool IsTutorialEnabled { get; protected set; }

    /// <summary>The container of cards, or the land, that shows a location.</summary>
    public virtual LocationView? FindLocationView(LocationController location) =>
        location is LandController land ? IslandView?.FindLandView(land) : null;

    /// <summary>The panels that show a spirit now: its own and, while it is focused, the large one.</summary>
    public virtual IEnumerable<SpiritView> FindSpiritViews(SpiritController spirit) => [];
}
