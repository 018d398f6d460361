using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Gives its node more height when the text in it would get too small to read.</summary>
public class GrowingText : Component, ILateStep
{
    /// <summary>Fills the node. Its smallest size is the smallest that can be read.</summary>
    public Label Label = null!;

    void ILateStep.LateStep()
    {
        float missing = Label.PreferredSize.Y - Label.Node.Rect!.Size.Y;

        if (missing > 0.5f)
            Node.Rect!.SizeDelta += new System.Numerics.Vector2(0, missing);
    }
}
