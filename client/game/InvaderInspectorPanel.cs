using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invader cards of all slots and their discard pile.</summary>
public class InvaderInspectorPanel : MultiInspectorPanel
{
    public override void Configure(GameController gc) => base.Configure(gc);
}
