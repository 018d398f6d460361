using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Cheats for developers.</summary>
public class DebugPanel : Component
{
    // Set by the builder.
    public GameViewController GameViewController = null!;
    public TextField DebugInput = null!;

    public GameController? GameController { get; set; }

    /// <summary>The menu lets the game go on meanwhile.</summary>
    public bool IsDoingAction { get; private set; }

    public void Configure(GameController gameController) => GameController = gameController;
}
