namespace Quillmarsh.Stage.Tests;

/// <summary>Writing, selecting and moving the caret.</summary>
public sealed class TextFieldTests : StageTest
{
    private TextField NewField(string text = "", bool multiLine = false, float y = 0)
    {
        var node = Box("field", Root, 0, y, 300, multiLine ? 200 : 40);
        return node.Add<TextField>(field => (field.Text, field.MultiLine) = (text, multiLine));
    }

    private void Chord(Key modifier, params Key[] keys)
    {
        Stage.Keyboard.Press(modifier);

        foreach (var key in keys)
            Player.Press(key);

        Stage.Keyboard.Release(modifier);
        Frame();
    }

    private static Key Command => OperatingSystem.IsMacOS() ? Key.LeftCommand : Key.LeftControl;

    [Fact]
    public void WritingReplacesTheSelectionAndTheClipboardCarriesItOn()
    {
        var field = NewField("river and stone");
        var changes = new List<string>();
        field.Changed += changes.Add;
        field.Focus();
        Player.Write("a <b>tree</b>");
        Assert.Equal("a <b>tree</b>", field.Text);

        Player.Press(Key.Home);
        Chord(Key.LeftShift, Key.Right, Key.Right);
        Chord(Command, Key.X);
        Assert.Equal("<b>tree</b>", field.Text);
        Player.Press(Key.End);
        Chord(Command, Key.V, Key.V);
        Assert.Equal("<b>tree</b>a a ", field.Text);
        Player.Press(Key.Backspace);
        Chord(Command, Key.Backspace);
        Assert.Equal("<b>tree</b>a ", field.Text);
        Assert.Equal(6, changes.Count);
    }

    /// <summary>With a selection an arrow key goes to that end of it to which it points, however it was made.</summary>
    [Theory]
    [InlineData(Key.Left, "r|iver")]
    [InlineData(Key.Right, "riv|er")]
    public void AnArrowLeavesTheSelectionAtItsNearerEnd(Key arrow, string expected)
    {
        var field = NewField("river");
        field.Focus();
        Player.Press(Key.Home);
        Player.Press(Key.Right);
        Chord(Key.LeftShift, Key.Right, Key.Right);
        Player.Press(arrow);
        Player.Write("|");
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void ASignOfSeveralCharactersIsNeverCut()
    {
        var field = NewField();
        field.Focus();
        Player.Write("e\u0301🌿x");
        Player.Press(Key.Left);
        Player.Press(Key.Backspace);
        Assert.Equal("e\u0301x", field.Text);
        Player.Press(Key.Left);
        Player.Press(Key.Delete);
        Assert.Equal("x", field.Text);
    }

    [Fact]
    public void TheMouseSetsTheCaretSelectsByDraggingAndADoubleClickTakesTheWord()
    {
        var field = NewField("moss fern");
        Frame();
        var label = field.Label!;

        System.Numerics.Vector2 Before(int character)
        {
            var caret = label.CaretAt(character);
            var place = label.Node.Position;
            return Stage.ToScreen(new(place.X + caret.X, place.Y + caret.Center.Y));
        }

        Player.Click(Before(4));
        Player.Write("y");
        Assert.Equal("mossy fern", field.Text);

        Player.Wait(1);
        Stage.Pointer.Move(Before(0));
        Stage.Pointer.Press(0);
        Frame();
        Stage.Pointer.Move(Before(6));
        Frame();
        Stage.Pointer.Release(0);
        Frame();
        Player.Write("a ");
        Assert.Equal("a fern", field.Text);

        Player.Wait(1);
        Player.Click(Before(4));
        Player.Click(Before(4));
        Player.Write("tree");
        Assert.Equal("a tree", field.Text);
    }

    [Fact]
    public void AHeldKeyRepeatsAfterAWhile()
    {
        var field = NewField("0123456789");
        field.Focus();
        Player.Press(Key.End);
        Stage.Keyboard.Press(Key.Backspace);
        Player.Wait(0.3f);
        Assert.Equal(9, field.Text.Length);
        Player.Wait(0.3f);
        Assert.InRange(field.Text.Length, 2, 7);
    }

    [Fact]
    public void TheGameGetsNoKeysWhileThePlayerWrites()
    {
        var field = NewField();
        int submitted = 0;
        field.Submitted += () => submitted++;
        Player.Click(field);
        Stage.Keyboard.Press(Key.D);
        Frame();
        Assert.Equal(0, Keys.Axis("MapHorizontal"));
        Stage.Keyboard.Release(Key.D);
        Player.Press(Key.Enter);
        Assert.Equal(1, submitted);
        Assert.False(field.HasFocus);
        Stage.Keyboard.Press(Key.D);
        Frame();
        Assert.Equal(1, Keys.Axis("MapHorizontal"));
    }

    [Fact]
    public void InSeveralLinesTheCaretGoesUpAndDownAndEnterBeginsANewOne()
    {
        var field = NewField("", multiLine: true);
        field.Focus();
        Player.Write("first");
        Player.Press(Key.Enter);
        Player.Write("second");
        Player.Press(Key.Up);
        Player.Write("!");
        Assert.Equal("first!\nsecond", field.Text);
        Player.Press(Key.Home);
        Player.Press(Key.Down);
        Player.Write("2");
        Assert.Equal("first!\n2second", field.Text);
    }

    [Fact]
    public void TheCaretOfALongTextStaysInSightAndTabGoesToTheNextField()
    {
        var field = NewField(new string('w', 80));
        var next = NewField("next", y: -100);
        field.Focus();
        Player.Press(Key.End);

        float CaretPlace() => field.Label!.CaretAt(field.Text.Length).X + field.Label.Node.LocalPosition.X;
        Assert.InRange(CaretPlace(), -140, 140.1f);
        Player.Press(Key.Home);
        Assert.Equal(0, field.Label!.Node.LocalPosition.X, 0.01f);

        Player.Press(Key.Tab);
        Assert.True(next.HasFocus);
        Player.Write("x");
        Assert.Equal("x", next.Text);
    }
}
