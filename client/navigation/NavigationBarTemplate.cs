using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the bar at the top of every screen that the main menu leads to: the way back, always in the same place, the title, and at most one button more.</summary>
public static class NavigationBarTemplate
{
    /// <summary>What stands below the bar begins here, measured from the upper edge of the frame.</summary>
    public const float Height = 112;

    /// <summary>Here the title begins.</summary>
    public const float TitleLeft = Margin + BackWidth + 36;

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
        bar.BackButton = AddBackButton(node);
        bar.TitleLabel = node.Line(title, TitleLeft, Top - 4, width - 2 * TitleLeft, ButtonHeight + 8, Palette.ScreenTitle, Weight.Light, Palette.Bone, align: 0);
        bar.RightButton = node.Button(rightButton, width - Margin - RightWidth, Top, RightWidth, ButtonHeight).OnClick(bar, bar.RightButtonClicked_Internal);
        bar.RightButtonLabel = bar.RightButton.GetLabel();
        screen.NavigationBar = bar;
        return bar;
    }

    /// <summary>Leads to the screen before, as the back key does.</summary>
    private static Button AddBackButton(Node bar)
    {
        var button = bar.Button("Back", Margin, Top, BackWidth, ButtonHeight);
        button.Node.Add<BackButton>();
        button.Node.Add<PointerSFX>(s => s.PlayPointerDownEffect = PointerDownEffect.ClickBack);
        return button;
    }
}
