using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A panel that the player reads while the game waits. It holds everything back as long as it is shown.</summary>
public abstract class BlockingPanel : Component
{
    /// <summary>The player reads or chooses something in it.</summary>
    public virtual bool IsOpen => Node.IsActive;

    protected bool IsShown => Node.IsActiveInScene;

    public virtual bool ShouldBlockGameAction(GameAction action) => IsShown;
    public virtual bool ShouldBlockIntent(Intent intent) => IsShown;
    public virtual bool ShouldBlockNextState(GameController gc) => IsShown;
    public virtual bool ShouldBlockMapInteraction() => IsShown;
}
