using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>The text field that has the keys: its frame, the selection, a text longer than the field.</summary>
public sealed class WritingScene : GalleryScene
{
    public override string Name => "controls-writing";
    public override Vector2 Size => new(960, 540);
    public override float Seconds => 0.1f;

    protected override void Build(Node canvas)
    {
        var field = ControlsScene.Field(canvas, "Whatever the tide takes, the tide brings back", 60, 60, 400, 52);
        field.Node.LocalScale = new(2);
        field.Node.Rect!.AnchoredPosition = new(700, -200);
        field.Node.Add<Starter>(s => s.Begin = field.Focus);
    }
}
