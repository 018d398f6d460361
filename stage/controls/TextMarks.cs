/*
 * Keeps the last selection and caret it was given and draws them from the label's line and caret
 * geometry. Show stores the state and reports a change; Emit later reads it, one rectangle per
 * selected line, then the caret.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Caret and selection over the label of a <see cref="TextField"/>.</summary>
internal sealed class TextMarks : Graphic
{
    private const float CaretWidth = 2;

    private (int Start, int End, int Caret, bool IsCaretShown) _shown;

    public TextMarks() => CatchesPointer = false;

    public Label Label = null!;
    public Color SelectionColor;

    public void Show(int start, int end, int caret, bool isCaretShown)
    {
        if (_shown == (start, end, caret, isCaretShown))
            return;

        // Compared before _shown is overwritten; equal states have already returned, so here only
        // the caret's visibility differs.
        bool onlyBlinks = (_shown.Start, _shown.End, _shown.Caret) == (start, end, caret);
        _shown = (start, end, caret, isCaretShown);

        if (onlyBlinks)
            MarkPulsing();
        else
            MarkChanged();
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (_shown.Start < _shown.End)
            foreach (var line in Label.Lines)
                EmitSelection(list, toScreen, alpha, line);

        if (!_shown.IsCaretShown)
            return;

        var caret = Label.CaretAt(_shown.Caret);
        // Centred on the character boundary: X 10 gives 9 to 11.
        list.Rectangle(toScreen, caret with { X = caret.X - CaretWidth / 2, Width = CaretWidth }, Color, alpha);
    }

    private void EmitSelection(DrawList list, in Matrix3x2 toScreen, float alpha, in TextLine line)
    {
        int start = Math.Max(_shown.Start, line.FirstCharacter), end = Math.Min(_shown.End, line.EndCharacter);

        if (start >= end)
            return;

        var first = Label.CaretAt(line.FirstCharacter);
        float left = Label.CaretAt(start).X;
        // At the line's end its own width sets the edge, whichever line CaretAt assigns that index
        // to.
        float right = end == line.EndCharacter ? first.X + line.Width : Label.CaretAt(end).X;
        list.Rectangle(toScreen, first with { X = left, Width = right - left }, SelectionColor, alpha);
    }
}
