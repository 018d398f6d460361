using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A sign on powers and their thresholds that tells whether the player has ever had them. It is seen in the card library only.</summary>
internal static class AchievementMark
{
    private const string Unearned = "_Unearned";

    public static Atlas? Pictures => Assets.Atlas("Support");

    /// <param name="parent">The view that gets the sign.</param>
    /// <param name="anchor">Its middle lies on this point of the view …</param>
    /// <param name="offset">… or so far beside it.</param>
    /// <param name="size">Of the sign.</param>
    public static Image Add(Node parent, Vector2 anchor, Vector2 offset, float size)
    {
        var node = Node.Ui("Achievement", parent).Centered(anchor, offset);
        node.Rect!.SizeDelta = new(size);
        node.Add<LayoutItem>(item => item.Ignore = true);
        node.SetActive(false);
        return node.Show(null);
    }

    /// <summary>Powers of the expansion belong to no achievement.</summary>
    public static void Update(Image? image, Atlas? pictures, string name, PowerController power, Func<bool> isEarned)
    {
        if (image == null)
            return;

        bool isShown = power.Expansion == null && image.Node.Scene?.Name == AppScreens.CardBrowser && image.Node.GetInParents<CardViewTooltip>() == null;
        image.Node.SetActive(isShown);

        if (isShown)
            image.Sprite = pictures?[isEarned() ? name : name + Unearned];
    }
}
