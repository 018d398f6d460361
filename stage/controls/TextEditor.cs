/*
 * Holds the text, caret and selection of a TextField and changes them without drawing or reporting
 * anything. Caret and Anchor are places from 0 to the text's length; when they are equal, nothing
 * is selected. Typing and deleting both end in Insert, which puts text in place of the selection
 * and leaves the caret behind it.
 */
using System.Globalization;

namespace Quillmarsh.Stage;

/// <summary>A text with a caret and a selection. Places lie between characters; what looks like one sign is never cut.</summary>
internal sealed class TextEditor
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void Replace(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);

        if (!selects)
            Anchor = Caret;
    }

    /// <summary>Without selecting, a selection ends at its near side first.</summary>
    public void Step(bool forward, bool byWord, bool selects)
    {
        if (!selects && !byWord && Start != End)
            MoveTo(forward ? End : Start, selects: false);
        else
            MoveTo(Neighbour(forward, byWord), selects);
    }

    public void Insert(string text)
    {
        int start = Start;
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(End));
        Caret = Anchor = start + text.Length;
    }

    /// <summary>The selection, or what lies beside the caret.</summary>
    public void Delete(bool forward, bool byWord)
    {
        // Selecting the neighbour first lets Insert remove it; where the text ends in that
        // direction, the neighbour is the caret itself and nothing changes.
        if (Start == End)
            Anchor = Neighbour(forward, byWord);

        Insert("");
    }

    /// <summary>
    /// Expects a place from 0 to the text's length; between two signs that belong to no word, the
    /// selection is empty.
    /// </summary>
    public void SelectWordAt(int place)
    {
        int start = place, end = place;

        while (start > 0 && IsWord(Text[start - 1]))
            start--;

        while (end < Text.Length && IsWord(Text[end]))
            end++;

        (Anchor, Caret) = (start, end);
    }

    private int Neighbour(bool forward, bool byWord)
    {
        if (byWord)
            return forward ? NextWord() : PreviousWord();

        return forward ? Caret + StringInfo.GetNextTextElementLength(Text, Caret) : PreviousSign();
    }

    private int PreviousSign()
    {
        // Text elements are measured forwards, so it walks from the beginning and keeps the last
        // start before the caret.
        int before = 0;

        for (int place = 0; place < Caret; place += StringInfo.GetNextTextElementLength(Text, place))
            before = place;

        return before;
    }

    /// <summary>
    /// Skips the rest of the word, then the gap: from 0 in "one two" to 4.
    /// </summary>
    private int NextWord()
    {
        int place = Caret;

        while (place < Text.Length && IsWord(Text[place]))
            place++;

        while (place < Text.Length && !IsWord(Text[place]))
            place++;

        return place;
    }

    private int PreviousWord()
    {
        int place = Caret;

        while (place > 0 && !IsWord(Text[place - 1]))
            place--;

        while (place > 0 && IsWord(Text[place - 1]))
            place--;

        return place;
    }

    /// <summary>
    /// Surrogates count as word characters, so that no step by word stops inside a pair.
    /// </summary>
    private static bool IsWord(char c) => char.IsLetterOrDigit(c) || c == '_' || char.IsSurrogate(c);
}
