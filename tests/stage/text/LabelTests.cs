using System.Numerics;
using Quillmarsh.Emberveil.Common;

namespace Quillmarsh.Stage.Tests;

/// <summary>How texts are cut into lines, and where their icons stand.</summary>
public sealed class LabelTests : StageTest
{
    /// <summary>Square; the name is its only property.</summary>
    private static readonly HashSet<string> KnownIcons = ["Town", "Sun"];

    public LabelTests()
    {
        foreach (string name in KnownIcons)
            Assets.AddPicture("icons/" + name, new(64), _ => { });
    }

    [Theory]
    [InlineData("one two three", 1000, "one two three")]
    [InlineData("one two three", 80, "one two|three")]
    [InlineData("one two three", 52, "one|two|three")]
    [InlineData("one\ntwo<br>three", 1000, "one|two|three")]
    [InlineData("one\n\ntwo", 1000, "one||two")]
    [InlineData("one two  \nthree", 80, "one two|three")]
    [InlineData("unbreakable", 70, "unbrea|kable")]
    [InlineData("un\u200Bbreakable", 100, "un|breakable")]
    [InlineData("a <b>bold</b>, word", 66, "a bold,|word")]
    [InlineData("see <unknown> tags", 1000, "see <unknown> tags")]
    [InlineData("1 < 2 > 0", 1000, "1 < 2 > 0")]
    [InlineData("<b>a</i> <i>b</b> c</i>", 1000, "a b c")]
    [InlineData("to each <sprite name=\"Nobody\">.", 1000, "to each Nobody.")]
    public void BreaksLines(string text, float width, string expected)
    {
        var label = Label(text, width);

        Assert.Equal(expected, string.Join('|', Enumerable.Range(0, label.Lines.Count).Select(i => Shown(label, i))));
    }

    [Theory]
    [InlineData("take one", "take one|□, then|rest")]
    [InlineData("take 12", "take|12 □,|then rest")]
    public void NumbersAndPunctuationStickToTheirIcon(string before, string expected)
    {
        var label = Label(before + " <sprite name=\"Town\">, then rest", before.Length * 14);

        Assert.Equal(expected, string.Join('|', Enumerable.Range(0, label.Lines.Count).Select(i => Shown(label, i))));
    }

    /// <summary>Such as a blank on macOS.</summary>
    [Fact]
    public void ASignWithoutAnOutlineLeavesNothing()
    {
        const ushort beyondTheFont = ushort.MaxValue;
        Assert.Null(Label("a", 100).Signs[0].Face!.Raster(beyondTheFont, 20, 0, isSlanted: false).Patch.Surface);
    }

    [Fact]
    public void IconsStandOnTheMiddleOfSmallLetters()
    {
        var label = Label("ab<sprite name=\"Town\">", 400);
        var (letter, icon) = (label.Signs[1], label.Signs[2]);

        Assert.Equal(20 * 1.32f, icon.Size, 3);
        Assert.Equal(letter.X + letter.Width, icon.X, 3);
        Assert.Equal(icon.X + icon.Width, label.PreferredSize.X, 3);
        Assert.Equal(20 * 1.42f, label.PreferredSize.Y, 3);
    }

    [Fact]
    public void TagsChangeSizeAndPlace()
    {
        var plain = Label("mm", 400).Signs;
        var tagged = Label("<size=50%>m</size><space=10><voffset=0.2em>m</voffset>", 400).Signs;

        Assert.Equal(plain[0].Width / 2, tagged[0].Width, 3);
        Assert.Equal(tagged[0].Width + 10, tagged[1].X, 3);
        Assert.Equal(tagged[0].Baseline - 4, tagged[1].Baseline, 3);
    }

    [Fact]
    public void IndentedLinesBeginBelowEachOther()
    {
        var label = Label("•<indent=30>one two three</indent>\nend", 100);

        Assert.Equal([30f, 30f, 0f], new[] { label.Signs[1].X, label.Signs[label.Lines[1].FirstSign].X, label.Signs[label.Lines[^1].FirstSign].X });
    }

    [Fact]
    public void ShrinksUntilItFitsButStaysReadable()
    {
        var label = Label("one two three four five six seven", 120, 44);
        Assert.Equal(20, label.UsedSize);

        label.MinimumSize = 8;
        Assert.True(label.PreferredSize.Y <= 44.5f, "It should fit.");

        label.Text += " " + label.Text;
        Assert.Equal(12, label.UsedSize);

        label.Enlargement = 1.2f;
        Assert.Equal(10, label.UsedSize);
    }

    [Fact]
    public void AnUnknownIconIsReportedOnce()
    {
        var lines = new List<string>();
        LoggerDelegate handler = lines.Add;
        Log.WarningDelegate += handler;

        try
        {
            Label("<sprite name=\"Nobody\"> <sprite name=\"Nobody\">", 400);
            Label("<sprite name=\"Nobody\">", 400);
        }
        finally
        {
            Log.WarningDelegate -= handler;
        }

        Assert.Contains("Nobody", Assert.Single(lines));
    }

    [Fact]
    public void TheCaretStandsBetweenTheLetters()
    {
        var label = Label("one two three", 80);
        label.IsPlain = true;

        for (int character = 0; character <= label.Text.Length; character++)
        {
            var caret = label.CaretAt(character);
            // Between "two" and "three" the line ends: the blank belongs to the first line.
            Assert.Equal(character, label.CharacterAt(new(caret.X, caret.Y + caret.Height / 2)));
        }
    }

    private Label Label(string text, float width, float height = 400)
    {
        var node = Node.Ui("Label", Root);
        node.Rect!.SizeDelta = new(width, height);
        var label = node.Add<Label>(l => (l.Text, l.Alignment) = (text, new Vector2(0, 1)));
        _ = label.PreferredSize;
        return label;
    }

    /// <summary>The visible characters of a line, an icon as a square.</summary>
    private static string Shown(Label label, int line)
    {
        var (first, count) = (label.Lines[line].FirstSign, label.Lines[line].SignCount);
        return string.Concat(label.Signs.Skip(first).Take(count).Select(s => s.Icon != null ? '□' : Letter(s))).TrimEnd();
    }

    private static char Letter(TextSign sign) =>
        Enumerable.Range(' ', 95).Select(c => (char)c).First(c => sign.Face!.Shape(c.ToString()).Glyphs[0] == sign.Glyph);
}
