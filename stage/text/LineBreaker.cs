using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>Puts pieces of a text into lines. A line ends at a blank, and inside a word only if the word alone is too long.</summary>
internal sealed class LineBreaker(Typefaces typefaces)
{
    /// <summary>Of an icon, as a multiple of the text's size.</summary>
    public const float IconSize = 1.32f;

    private const float Tolerance = 0.01f;

    private readonly List<TextSign> _signs = [];
    private readonly List<TextLine> _lines = [];
    private float _size, _tracking, _leading, _limit;
    private float _x, _end, _indent, _largest, _top;
    private int _firstSign, _firstCharacter;
    private bool _isEmpty;

    public List<TextSign> Signs => _signs;
    public List<TextLine> Lines => _lines;

    /// <summary>The widest line, and all lines together.</summary>
    public float Width { get; private set; }
    public float Height => _top;

    /// <param name="pieces">Of the whole text.</param>
    /// <param name="length">Number of characters of the text.</param>
    /// <param name="size">Canvas units.</param>
    /// <param name="tracking">Added after each sign.</param>
    /// <param name="leading">Height of a line as a multiple of its largest size.</param>
    /// <param name="limit">Width of the lines.</param>
    public void Lay(List<TextPiece> pieces, int length, float size, float tracking, float leading, float limit)
    {
        _size = size;
        _tracking = tracking;
        _leading = leading;
        _limit = limit;
        _signs.Clear();
        _lines.Clear();
        _top = _indent = Width = 0;
        BeginLine(0);

        for (int i = 0; i < pieces.Count;)
        {
            var piece = pieces[i];

            switch (piece.Kind)
            {
                case TextPieceKind.LineEnd:
                    // Only an empty line is as high as the text around it.
                    _largest = _largest > 0 ? _largest : piece.Style.Size;
                    EndLine(piece.Start);
                    BeginLine(piece.Start + 1);
                    i++;
                    break;
                case TextPieceKind.Indent:
                    _indent = piece.Length.At(_size);
                    _x = _isEmpty ? _indent : Math.Max(_x, _indent);
                    i++;
                    break;
                case TextPieceKind.Blank:
                    // Stands only if something follows on the same line.
                    Place(piece);
                    i++;
                    break;
                default:
                    i = Unit(pieces, i);
                    break;
            }
        }

        EndLine(length);
    }

    /// <summary>Everything up to the next blank stays together: icons and punctuation stick to their neighbours.</summary>
    private int Unit(List<TextPiece> pieces, int first)
    {
        float width = 0;
        int end = first;

        for (; end < pieces.Count && pieces[end].Kind is TextPieceKind.Word or TextPieceKind.Icon or TextPieceKind.Move; end++)
            width += WidthOf(pieces[end]);

        if (!_isEmpty && _x + width - _tracking > _limit + Tolerance)
            Wrap(pieces[first].Start);

        for (int i = first; i < end; i++)
        {
            Place(pieces[i]);
            _end = _x;
        }

        _isEmpty = false;
        return end;
    }

    private float WidthOf(in TextPiece piece)
    {
        float size = _size * piece.Style.Size;
        return piece.Kind switch
        {
            TextPieceKind.Move => piece.Length.At(size),
            TextPieceKind.Icon => IconWidth(piece.Icon!, size) + _tracking,
            _ => piece.Shape!.Width * size + _tracking * piece.Shape.Glyphs.Length
        };
    }

    private static float IconWidth(Sprite icon, float size) => size * IconSize * icon.Size.X / icon.Size.Y;

    private void Place(in TextPiece piece)
    {
        var style = piece.Style;
        float size = _size * style.Size;

        if (piece.Kind == TextPieceKind.Move)
        {
            _x += piece.Length.At(size);
            return;
        }

        _largest = Math.Max(_largest, style.Size);
        float rise = style.Rise.At(_size);

        if (piece.Icon is { } icon)
        {
            float width = IconWidth(icon, size);
            _signs.Add(new() { Icon = icon, X = _x, Baseline = -rise, Size = size * IconSize, Width = width, Color = style.Color, Character = piece.Start });
            _x += width + _tracking;
            return;
        }

        var (face, shape) = (typefaces[style.Weight], piece.Shape!);

        for (int i = 0; i < shape.Glyphs.Length; i++)
        {
            float advance = shape.Advances[i] * size;

            if (piece.Kind == TextPieceKind.Word && _x > _indent && _x + advance > _limit + Tolerance && _isEmpty)
                Wrap(piece.Start + shape.Characters[i]);

            _signs.Add(new()
            {
                Face = face,
                Glyph = shape.Glyphs[i],
                IsSlanted = style.IsSlanted,
                X = _x,
                Baseline = -rise,
                Size = size,
                Width = advance,
                Color = style.Color,
                Character = piece.Start + shape.Characters[i]
            });
            _x += advance + _tracking;
            _end = piece.Kind == TextPieceKind.Word ? _x : _end;
        }
    }

    private void Wrap(int character)
    {
        EndLine(character);
        BeginLine(character);
    }

    private void BeginLine(int character)
    {
        _x = _indent;
        _end = 0;
        _largest = 0;
        _isEmpty = true;
        (_firstSign, _firstCharacter) = (_signs.Count, character);
    }

    private void EndLine(int character)
    {
        float size = _size * (_largest > 0 ? _largest : 1);
        float height = size * _leading;
        float baseline = _top + (height - size * Face.Height) / 2 + size * Face.Ascent;

        foreach (ref var sign in CollectionsMarshal.AsSpan(_signs)[_firstSign..])
            sign.Baseline += baseline;

        float width = Math.Max(0, _end - _tracking);
        _lines.Add(new(_firstSign, _signs.Count - _firstSign, _firstCharacter, character, width, _top, height, baseline));
        Width = Math.Max(Width, width);
        _top += height;
    }
}
