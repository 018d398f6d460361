using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shares the width of a spirit panel between the cards in play and the hand, by how many there are of each.</summary>
public class SpiritCardBand : Component, ILateStep
{
    /// <summary>From one card to the next where there is room enough.</summary>
    public const float WidestStep = 130;

    private const float Gap = 36;
    private const float NarrowestName = 70;

    // Set by the builder.
    public LocationView PlayArea = null!, Hand = null!;

    /// <summary>Stand over the cards; the divider between both groups.</summary>
    public Node PlayAreaCaption = null!, HandCaption = null!, Divider = null!;
    public float Left, Width;

    private (int InPlay, int InHand) _shown = (-1, -1);

    void ILateStep.LateStep()
    {
        var cards = (Count(PlayArea), Count(Hand));

        if (_shown == cards)
            return;

        _shown = cards;
        Share(cards.Item1, cards.Item2);
    }

    /// <summary>Every frame, so without any garbage.</summary>
    private static int Count(LocationView view)
    {
        int count = 0;

        for (int i = 0; i < view.CardParent!.Children.Count; i++)
            if (view.CardParent.Children[i].IsActive)
                count++;

        return count;
    }

    private void Share(int inPlay, int inHand)
    {
        bool isPlaying = inPlay > 0;
        PlayAreaCaption.SetActive(isPlaying);
        Divider.SetActive(isPlaying);
        float free = Width - (isPlaying ? Gap : 0);
        float step = Math.Min(WidestStep, free / Math.Max(1, inPlay + inHand));
        float hand = Left + (isPlaying ? inPlay * step + Gap : 0);

        Place(PlayArea, Left, inPlay * step, step);
        Place(Hand, hand, Left + Width - hand, step);
        MoveTo(Divider, hand - Gap / 2);
        MoveTo(HandCaption, hand);
    }

    private static void Place(LocationView view, float left, float width, float step)
    {
        view.Rect!.SetSize(width, view.Rect.Size.Y);
        MoveTo(view.Node, left);
        view.CardParent!.Get<HandLayout>()!.RegularSpacing = step - 100;

        foreach (var card in view.CardParent.Children)
            if (card.Get<CardView>() is { NameLabel: { } name } shown)
                ShowName(name, shown.Card?.Title ?? "", step / view.CardScale);
    }

    private static void ShowName(Label name, string title, float room)
    {
        name.Node.SetActive(room >= NarrowestName);
        name.Node.Rect!.SetSize(room - 4, name.Node.Rect.Size.Y);
        name.Shorten(title);
    }

    private static void MoveTo(Node node, float left)
    {
        var rect = node.Rect!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = left + rect.Size.X * rect.Pivot.X };
    }
}
