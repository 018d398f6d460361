using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The fear deck, its discard pile and what has been earned.</summary>
public class FearInspectorPanel : MultiInspectorPanel
{
    public override void Configure(GameController gc) => base.Configure(gc);
}
