using System.Text;

namespace Quillmarsh.Stage;

/// <summary>Cuts a text with tags into pieces. Tags that it doesn't know stay text.</summary>
internal sealed class Markup(Typefaces typefaces)
{
    private const float SmallCapitals = 0.8f;
    private const float Subscript = 0.7f;

    private static readonly TextLength SubscriptDrop = new(0, -0.16f);

    private readonly List<TextPiece> _pieces = [];
    private readonly List<(string Tag, Func<TextStyle, TextStyle> Change)> _open = [];
    private readonly StringBuilder _word = new();
    private Func<string, Sprite?> _icons = null!;
    private Weight _weight;
    private TextStyle _style;
    private int _wordStart;

    /// <summary>Number of pieces after the last blank that follows a number.</summary>
    private int _afterNumber;

    public List<TextPiece> Pieces => _pieces;

    public void Read(string text, Weight weight, Func<string, Sprite?> icons, bool isPlain)
    {
        _pieces.Clear();
        _open.Clear();
        _icons = icons;
        _weight = weight;
        _style = new(weight);
        _afterNumber = 0;

        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && !isPlain && TagEnd(text, i) is var end and > 0 && Apply(text.AsSpan(i + 1, end - i - 1), i))
                i = end;
            else
                Add(text[i], i);
        }

        EndWord();
    }

    private static int TagEnd(string text, int start)
    {
        int end = text.IndexOf('>', start);
        return end > start + 1 ? end : -1;
    }

    private void Add(char letter, int at)
    {
        switch (letter)
        {
            case '\r':
                break;
            case '\n':
                Add(TextPieceKind.LineEnd, at);
                break;
            case Label.Joint:
                EndWord();
                _pieces.Add(new(TextPieceKind.Blank, _style, at, typefaces[_style.Weight].Shape("")));
                break;
            case ' ' or '\t':
                bool followsNumber = _word.Length > 0 && char.IsDigit(_word[^1]);
                EndWord();
                _pieces.Add(new(TextPieceKind.Blank, _style, at, typefaces[_style.Weight].Shape(" ")));
                _afterNumber = followsNumber ? _pieces.Count : _afterNumber;
                break;
            default:
                if (_word.Length == 0)
                    _wordStart = at;

                _word.Append(letter);
                break;
        }
    }

    private bool Add(TextPieceKind kind, int at, TextLength length = default)
    {
        EndWord();
        _pieces.Add(new(kind, _style, at, Length: length));
        return true;
    }

    private void EndWord()
    {
        if (_word.Length == 0)
            return;

        string word = _word.ToString();
        _word.Clear();

        if (_style.IsSmallCaps)
            AddSmallCapitals(word);
        else
            AddWord(word, _style, _wordStart);
    }

    private void AddWord(string word, TextStyle style, int start) => _pieces.Add(new(TextPieceKind.Word, style, start, typefaces[style.Weight].Shape(word)));

    /// <summary>Small letters become capitals of lesser size; the others stay.</summary>
    private void AddSmallCapitals(string word)
    {
        for (int start = 0, end; start < word.Length; start = end)
        {
            bool isSmall = char.IsLower(word[start]);

            for (end = start + 1; end < word.Length && char.IsLower(word[end]) == isSmall;)
                end++;

            AddWord(word[start..end].ToUpperInvariant(), isSmall ? _style with { Size = _style.Size * SmallCapitals } : _style, _wordStart + start);
        }
    }

    /// <summary>False when the tag is unknown and stays text.</summary>
    private bool Apply(ReadOnlySpan<char> tag, int at)
    {
        if (tag[0] == '/')
            return Close(tag[1..], at);

        int sign = tag.IndexOfAny('=', ' ');
        var name = sign < 0 ? tag : tag[..sign];
        var value = sign < 0 ? [] : tag[(sign + 1)..].Trim('"');

        switch (name)
        {
            case "b":
                return Open("b", style => style with { Weight = Weight.Bold });
            case "i":
                return Open("i", style => style with { IsSlanted = true });
            case "sub":
                return Open("sub", style => style with { Size = style.Size * Subscript, Rise = style.Rise + SubscriptDrop });
            case "smallcaps":
                return Open("smallcaps", style => style with { IsSmallCaps = true });
            case "style":
                return Open("style", Named(value));
            case "size" when value.EndsWith("%") && float.TryParse(value[..^1], out float percent) && percent > 0:
                return Open("size", style => style with { Size = style.Size * percent / 100 });
            case "color" when Color.TryHex(value, out var color):
                return Open("color", style => style with { Color = color });
            case "voffset" when TextLength.TryRead(value, out var rise):
                return Open("voffset", style => style with { Rise = style.Rise + rise });
            case "space" when TextLength.TryRead(value, out var space):
                return Add(TextPieceKind.Move, at, space);
            case "indent" when TextLength.TryRead(value, out var indent):
                return Add(TextPieceKind.Indent, at, indent);
            case "br":
                return Add(TextPieceKind.LineEnd, at);
            case "sprite":
                return Icon(tag, at);
            default:
                return false;
        }
    }

    /// <summary>S1 = heading inside a text.</summary>
    private static Func<TextStyle, TextStyle> Named(ReadOnlySpan<char> name) =>
        name is "S1" ? style => style with { Weight = Weight.Bold, Size = style.Size * 1.1f } : style => style;

    private bool Open(string tag, Func<TextStyle, TextStyle> change)
    {
        EndWord();
        _open.Add((tag, change));
        _style = change(_style);
        return true;
    }

    /// <summary>Tags may end in another order than they began: only what the ended one changed is taken back.</summary>
    private bool Close(ReadOnlySpan<char> tag, int at)
    {
        if (tag is "indent")
            return Add(TextPieceKind.Indent, at);

        for (int i = _open.Count - 1; i >= 0; i--)
        {
            if (!tag.SequenceEqual(_open[i].Tag))
                continue;

            EndWord();
            _open.RemoveAt(i);
            _style = _open.Aggregate(new TextStyle(_weight), (style, open) => open.Change(style));
            return true;
        }

        // Ended without a beginning: nothing to show.
        return tag is "b" or "i" or "sub" or "smallcaps" or "style" or "size" or "color" or "voffset";
    }

    /// <summary>sprite name="Town" color=#RRGGBB</summary>
    private bool Icon(ReadOnlySpan<char> tag, int at)
    {
        string? name = Attribute(tag, "name=")?.Trim('"');

        if (string.IsNullOrEmpty(name))
            return false;

        EndWord();

        // "2 towns": no line ends between a number and what it counts.
        if (_pieces.Count > 0 && _pieces.Count == _afterNumber)
            _pieces[^1] = _pieces[^1] with { Kind = TextPieceKind.Word };

        if (_icons(name) is not { } sprite)
        {
            AddWord(name, _style, at);
            return true;
        }

        // An icon has colours of its own: the text's colour doesn't tint it.
        var tint = Attribute(tag, "color=") is { } digits && Color.TryHex(digits, out var color) ? color : Color.White;
        _pieces.Add(new(TextPieceKind.Icon, _style with { Color = tint }, at, Icon: sprite));
        return true;
    }

    private static string? Attribute(ReadOnlySpan<char> tag, string name)
    {
        int start = tag.IndexOf(name);

        if (start < 0)
            return null;

        var rest = tag[(start + name.Length)..];
        int end = rest.Length > 0 && rest[0] == '"' ? rest[1..].IndexOf('"') + 2 : rest.IndexOf(' ');
        return rest[..(end < 0 || end > rest.Length ? rest.Length : end)].ToString();
    }
}
