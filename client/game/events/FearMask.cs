using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sign of fear as it rises from a land or from the counter of fear. It flies over everything that lies in between.</summary>
internal static class FearMask
{
    private const float Side = 62;

    /// <summary>It can't be seen yet.</summary>
    public static Image Create(Node parent)
    {
        var mask = Node.Ui("Mask", parent).Show(Assets.Sprite("icons/Fear"));
        mask.Node.Add<Canvas>(static canvas => (canvas.OverridesOrder, canvas.Order) = (true, BaseView.FrontSorting));
        mask.Node.Rect!.SizeDelta = new(Side);
        mask.Node.LocalScale = new(0.01f);
        mask.Color = Color.White.WithAlpha(0);
        return mask;
    }
}
