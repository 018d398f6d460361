using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What is left of a piece that falls: light that rises.</summary>
internal sealed class Motes : FloatingMark
{
    private readonly MoteCloud _cloud;

    public Motes(MarkLayer layer, MarkPlace place, Color color)
        : base(layer, "Motes", place)
    {
        _cloud = Node.Add<MoteCloud>();
        _cloud.Color = color;
    }

    protected override void Show()
    {
        base.Show();
        _cloud.Age = Age;
        IsOver |= Age >= MoteCloud.Seconds;
    }
}
