using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the bar at the top of a screen that one looks things up in: the way back, the title, and at most one button more.</summary>
public static class NavigationBarTemplate
{
    /// <summary>What stands below the bar begins here, measured from the upper edge of the frame.</summary>
    public const float Height = 112;

    private const float Margin = 48, Top = 34, ButtonHeight = 52, BackWidth = 150, RightWidth = 280;

    /// <param name="frame">As wide as the window shows for sure: <see cref="ScreenBuilder.AddFrame"/>.</param>
    /// <param name="screen">Gets the bar.</param>
    /// <param name="title">May change later: <see cref="NavigationBar.SetTitle"/>.</param>
    /// <param name="rightButton">None if empty. Whoever wants its clicks listens to <see cref="NavigationBar.RightButtonClicked"/>.</param>
    public static NavigationBar AddNavigationBar(this Node frame, ViewController screen, string title, string rightButton = "")
    {
        float width = frame.Rect!.Size.X;
        var node = frame.Box("Navigation Bar", 0, 0, width, Height);
        var bar = node.Add<NavigationBar>(b => (b.Title, b.ShowRightButton, b.RightButtonTitle) = (title, rightButton.Length > 0, rightButton));
        bar.BackButton = node.AddBackButton(Margin, Top, BackWidth, ButtonHeight);
        float left = Margin + BackWidth + 36;
        bar.TitleLabel = node.Line(title, left, Top - 4, width - 2 * left, ButtonHeight + 8, Palette.ScreenTitle, Weight.Light, Palette.Bone, align: 0);
        bar.RightButton = node.Button(rightButton, width - Margin - RightWidth, Top, RightWidth, ButtonHeight).OnClick(bar, bar.RightButtonClicked_Internal);
        bar.RightButtonLabel = bar.RightButton.GetLabel();
        screen.NavigationBar = bar;
        return bar;
    }
}
