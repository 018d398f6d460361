namespace Quillmarsh.Stage.Tests;

/// <summary>Opening, choosing from and closing the list of a drop-down.</summary>
public sealed class DropDownTests : StageTest
{
    private readonly List<int> _changes = [];

    private DropDown NewDropDown(int options, float y = 0)
    {
        var node = Box("levels", Root, 0, y, 300, 40);
        var caption = Node.Ui("caption", node).Add<Label>();
        var dropDown = node.Add<DropDown>(d => d.Caption = caption);

        for (int i = 0; i < options; i++)
            dropDown.Options.Add(((char)('A' + i) + " level", null));

        dropDown.Changed += _changes.Add;
        Frame();
        return dropDown;
    }

    private DropDownRow Row(int number) => Player.Find<DropDownRow>(row => row.Node.Name == "Row " + number);

    [Fact]
    public void AClickOpensTheListAndAClickOnAnOptionChoosesIt()
    {
        var dropDown = NewDropDown(4);
        Assert.Equal("A level", dropDown.Caption!.Text);
        Player.Click(dropDown);
        Frame();
        Player.Click(Row(2));
        Assert.False(dropDown.IsOpen);
        Assert.Equal("C level", dropDown.Caption.Text);

        Player.Click(dropDown);
        Frame();
        Player.Click(Row(2));
        Assert.Equal([2], _changes);
    }

    [Fact]
    public void AClickElsewhereClosesTheListAndDoesNothingElse()
    {
        var dropDown = NewDropDown(4);
        var button = Box("button", Root, 600, 0).Add<Button>();
        int clicks = 0;
        button.Clicked += () => clicks++;
        Player.Click(dropDown);
        Frame();
        Player.Click(Stage.ToScreen(new(600, 0)));
        Assert.False(dropDown.IsOpen);
        Assert.Equal(0, clicks);
        Frame();
        Player.Click(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void KeysPointAtOptionsChooseAndCloseWithoutReachingTheGame()
    {
        var dropDown = NewDropDown(6);
        Player.Click(dropDown);
        Player.Press(Key.Down);
        Player.Press(Key.Down);
        Player.Write("f");
        Player.Press(Key.Up);
        Player.Press(Key.Enter);
        Assert.Equal([4], _changes);

        Player.Click(dropDown);
        Stage.Keyboard.Press(Key.Escape);
        Frame();
        Assert.False(dropDown.IsOpen);
        Stage.Keyboard.Release(Key.Escape);
        Frame();
        Assert.False(Keys.WentUp(Key.Escape));
        Stage.Keyboard.Press(Key.Escape);
        Frame();
        Stage.Keyboard.Release(Key.Escape);
        Frame();
        Assert.True(Keys.WentUp(Key.Escape));
    }

    [Theory]
    [InlineData(300)]
    [InlineData(-400)]
    public void ALongListStaysOnTheScreenAndScrolls(float y)
    {
        var dropDown = NewDropDown(26, y);
        Player.Click(dropDown);
        Frame();
        var panel = dropDown.Node.Find("Panel")!;
        float bottom = panel.Position.Y + panel.Rect!.Local.Y, top = panel.Position.Y + panel.Rect.Local.Top;
        Assert.True(bottom > -540 && top < 540);
        Assert.True(y > 0 ? top <= y - 20 : bottom >= y + 20);

        Player.MoveTo(Row(0));
        Player.Scroll(-100);
        Player.Wait(1);
        Player.Click(Row(25));
        Assert.Equal([25], _changes);
    }
}
