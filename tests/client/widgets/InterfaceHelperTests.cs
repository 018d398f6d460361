/*
 * Tests helpers for labels, colours, tooltips and toggles on a stage whose window is smaller than
 * the interface is designed for. Simple conversions are called directly, while animations and
 * clicks run through Player, which also lets the time pass.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;
using Quillmarsh.Stage.Tests;

namespace Quillmarsh.Emberveil.Tests.Client.Widgets;

/// <summary>Small helpers of the interface.</summary>
[Collection("Stage")]
public sealed class InterfaceHelperTests : StageTest
{
    public InterfaceHelperTests()
    {
        // This is two thirds of 1920 by 1080, yet the tooltip rows below still count in units of
        // the full size.
        Stage.Resize(1280, 720);
        Frame();
    }

    public override void Dispose()
    {
        // The flag is static and would turn the following tests into phone tests.
        Platform.IsMobilePlatform = false;
        base.Dispose();
    }

    [Theory]
    [InlineData("3", 2, 0, 5, "5")]
    [InlineData("3", -5, 0, 0, "0")]
    [InlineData("x", 1, 0, 0, "x")]
    public void ALabelCounts(string text, int adjustment, int minimum, int result, string shown)
    {
        var label = AddLabel(text);
        // The sum is kept from falling below the minimum: 3 - 5 = -2 becomes 0. A text that is no
        // number gives 0 and stays as it is.
        Assert.Equal(result, label.AdjustNumber(adjustment, minimum));
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void ALabelCountsStepByStepAndKeepsItsSize()
    {
        var label = AddLabel("2");
        label.Node.LocalScale = new(2);
        var counting = label.Start(label.SetNumberAnimated(5, 0.3f, 1.1f));
        Player.Wait(0.4f);
        // The label counts 3, 4, 5 at 0.3 seconds a step, so after 0.4 seconds it has changed
        // once.
        Assert.Equal("3", label.Text);
        Player.Until(() => counting.IsDone, 1);
        Assert.Equal(("5", new Vector3(2)), (label.Text, label.Node.LocalScale));

        counting = label.Start(label.SetNumberAnimated(0, 0.3f, 1.1f));
        Player.Wait(0.2f);
        // Stopped in the middle of a step, the label keeps the 4 it has reached, goes no further
        // and must still return to its own scale of 2.
        counting.Stop();
        Player.Wait(0.2f);
        Assert.Equal(("4", new Vector3(2)), (label.Text, label.Node.LocalScale));
    }

    /// <summary>
    /// Channels are limited to 0 to 1 and then rounded: 0.5 * 255 = 127.5 becomes 128, which is 80
    /// in hexadecimal, 2 becomes FF and -1 becomes 00. Alpha is left out.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5f, 0, "FF8000")]
    [InlineData(32 / 255f, 2, -1, "20FF00")]
    public void ColorsBecomeDigits(float r, float g, float b, string digits) => Assert.Equal(digits, HexColor.RGBToHex(new(r, g, b, 0.5f)));

    /// <summary>
    /// Upper and lower case are both read, and digits after the sixth are ignored. Fewer than six
    /// give white.
    /// </summary>
    [Theory]
    [InlineData("ff8000", 1, 128 / 255f, 0)]
    [InlineData("FF8000aa", 1, 128 / 255f, 0)]
    [InlineData("", 1, 1, 1)]
    [InlineData("12345", 1, 1, 1)]
    public void DigitsBecomeColors(string digits, float r, float g, float b) => Assert.Equal(new Color(r, g, b), HexColor.HexToRGB(digits));

    /// <summary>Also inside a parent of another size, in a window that shows the interface smaller.</summary>
    [Theory]
    [InlineData(-980, 0, 0, -910, 0)]
    [InlineData(960, 600, 0, 910, 515)]
    [InlineData(960, 600, 12, 898, 503)]
    [InlineData(-910, -515, 12, -898, -503)]
    [InlineData(100, -100, 12, 100, -100)]
    public void ATooltipMovesOntoTheScreen(float x, float y, float distance, float expectedX, float expectedY)
    {
        var parent = Node.Ui("Parent", Root);
        parent.LocalScale = new(0.5f);
        var tooltip = Node.Ui("Tooltip", parent);
        tooltip.Rect!.SizeDelta = new(200, 100);
        // The parent halves everything, so the position is doubled to land at x and y, and the
        // tooltip appears as 100 by 50. At the right edge its middle may then be at 960 - 50 = 910
        // at most, or 898 with a distance of 12.
        tooltip.Rect.AnchoredPosition = new Vector2(x, y) * 2;
        tooltip.Rect.MoveOnScreen(Camera.Interface, distance);
        var moved = tooltip.Position;
        Assert.Equal(new Vector2(expectedX, expectedY), new(MathF.Round(moved.X), MathF.Round(moved.Y)));
    }

    [Theory]
    [InlineData(true, 0.1f, false, 1)]
    [InlineData(true, 0.5f, false, 0)]
    [InlineData(false, 0.1f, false, 0)]
    public void ADoubleClickDoesNotSwitch(bool isPhone, float pause, bool isOn, int doubleClicks)
    {
        Platform.IsMobilePlatform = isPhone;
        int count = 0;
        var toggle = AddBox("Toggle").Add<DoubleClickToggle>();
        toggle.OnDoubleClick += () => count++;
        Player.Click(toggle);
        Player.Wait(pause);
        Player.Click(toggle);
        // A single click may take effect only after a pause, so the last one gets time for it. The
        // toggle ends up off in each row: a double click doesn't switch it, and two single clicks
        // switch it on and off again.
        Player.Wait(0.5f);
        Assert.Equal((isOn, doubleClicks), (toggle.IsOn, count));
    }

    /// <summary>
    /// The text is set while the label is being added, so no test sees it without one.
    /// </summary>
    private Label AddLabel(string text) => AddBox("Label").Add<Label>(label => label.Text = text);

    private Node AddBox(string name)
    {
        var node = Node.Ui(name, Root);
        node.Add<Image>();
        return node;
    }
}
