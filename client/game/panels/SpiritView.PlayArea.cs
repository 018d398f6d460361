using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// For templates whose cards in play take all of the screen that other panels leave.
public partial class SpiritView
{
    /// <summary>Set by the builder. Without it the template shares the room.</summary>
    public bool AdjustPlayAreaSize;

    private int _lastScreenWidth;

    public void UpdatePlayAreaLayout()
    {
        _lastScreenWidth = (int)Screen.Size.X;

        if (!AdjustPlayAreaSize || PlayAreaView?.Rect is not { } area || SpiritController?.GameController is not { } rules)
            return;

        Span<Vector2> corners = stackalloc Vector2[4];
        area.GetScreenCorners(corners, Camera.Interface);
        float margin = Math.Min(corners[0].X, _lastScreenWidth - corners[2].X);

        // Of three panels the second has a row of its own.
        bool isAlone = rules.NumberOfSpirits < 3 || rules.NumberOfSpirits == 3 && rules.SpiritControllers[1] == SpiritController;
        area.SetSize((_lastScreenWidth * (isAlone ? 1 : 0.5f) - margin) / PlayAreaView.Node.GetInParents<Canvas>()!.Scale, area.Size.Y);
    }

    private void FollowScreenWidth()
    {
        if (AdjustPlayAreaSize && (_resizing is { IsDone: false } || _lastScreenWidth != (int)Screen.Size.X))
            UpdatePlayAreaLayout();
    }
}
