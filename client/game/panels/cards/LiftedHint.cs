using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A few words on a card that lie above the neighbours as long as they are shown. They hide no more of these than they must, and stay within the panel.</summary>
public class LiftedHint : BaseView, ILateStep
{
    public const float TextSize = 14;

    /// <summary>Between the words and the edge.</summary>
    private const float Rim = 4;

    /// <summary>Into the gaps between the cards.</summary>
    private const float Overhang = 6;

    /// <summary>Narrow panels have smaller cards. These words stay as large as they were made.</summary>
    public Node? ReadableOn;

    /// <summary>Fills the hint but for the rim.</summary>
    public Label Words = null!;

    /// <summary>Of the card: what stands there stays in sight.</summary>
    public float FreeLeft;

    private Vector2? _home;

    /// <summary>Of the card and of the words, when they were fitted.</summary>
    private float _scale;
    private string _text = "";

    public static Label AddWords(Node hint, float size) => hint.Cover("Text", Rim).Add<Label>(label =>
    {
        (label.Size, label.Weight, label.Color, label.CatchesPointer) = (size, Weight.SemiBold, Palette.Bone, false);
        (label.Alignment, label.Leading) = (new(0.5f), 1.05f);
    });

    protected override void OnEnabled()
    {
        SetInFront(true);

        if (ReadableOn is { } card)
            Fit(card);
    }

    /// <summary>The row may fill up, or find its scale only now.</summary>
    void ILateStep.LateStep()
    {
        if (ReadableOn is { } card && (card.LocalScale.X != _scale || Words.Text != _text))
            Fit(card);
    }

    private void Fit(Node card)
    {
        (_scale, _text) = (card.LocalScale.X, Words.Text);
        Rect!.AnchoredPosition = _home ??= Rect.AnchoredPosition;
        bool isSmall = _scale is > 0 and < 1;
        float scale = isSmall ? 1 / _scale : 1;
        Node.LocalScale = new(scale);
        FitWords(CardParts.Small.Width / scale + Overhang);

        if (FreeLeft > 0)
            Rect.AnchoredPosition = Rect.AnchoredPosition with { X = FreeLeft + Rect.Size.X * scale * Rect.Pivot.X };

        if (FindRoom(card) is { } room)
            Rect.MoveInto(room, Camera.Interface);
        else if (isSmall)
            Rect.MoveOnScreen(Camera.Interface);
    }

    /// <summary>The panel of the spirit. Where the hand lies below the cards in play, only the row: the words then stand on the card.</summary>
    private static Rect? FindRoom(Node card) =>
        card.GetInParents<SpiritCardBand>() is { IsStacked: true } ? card.GetInParents<LocationView>()?.Rect : card.GetInParents<SpiritView>()?.Rect;

    /// <summary>In more lines rather than wider, but no word is torn.</summary>
    private void FitWords(float room)
    {
        float width = Measure(_text);

        if (width + 2 * Rim > room)
            width = Math.Max(room - 2 * Rim, _text.Split(' ').Max(Measure));

        // Rounded up, so that the last letter doesn't begin a line of its own.
        width = MathF.Ceiling(width) + 2 * Rim;
        Words.Text = _text;
        Rect!.SetSize(width, Rect.Size.Y);
        Rect.SetSize(width, Words.PreferredSize.Y + 2 * Rim);
    }

    private float Measure(string words)
    {
        Words.Text = words;
        return Words.PreferredSize.X;
    }
}
