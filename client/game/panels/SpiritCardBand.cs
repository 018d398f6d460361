using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shares the width of a spirit panel between the cards in play and the hand, by how many there are of each.</summary>
public class SpiritCardBand : Component, ILateStep
{
    private const float Gap = 48;

    /// <summary>Of a column below each card. In less room only the card under the pointer says its name.</summary>
    private const float NarrowestName = 60;

    /// <summary>In less room names are smaller: long words would break.</summary>
    private const float ComfortableName = 112, UsualName = 15, SmallName = 14;

    /// <summary>From one card to the next: where there is room enough, and at least.</summary>
    private const float WidestStep = 136, SmallestStep = 8;

    /// <summary>As small cards are made.</summary>
    private const float CardSide = 100;

    /// <summary>In a full row cards are smaller rather than hidden behind each other: pictures and elements keep their places, and names stay below their cards.</summary>
    private const float SmallestScale = 0.7f, SmallestGap = 6;

    /// <summary>Of a card at least, so that its elements needn't give way.</summary>
    private const float Seen = 0.88f;

    /// <summary>From the upper end of the cards to the lower end of their names.</summary>
    private const float Height = 153;

    /// <summary>A hand that has gone to another card since then has seen where it is.</summary>
    private const float TimeToAim = 0.65f;

    private const char Ellipsis = '…';

    // Set by the builder.
    public LocationView PlayArea = null!, Hand = null!;

    /// <summary>Stand over the cards where there is room.</summary>
    public Node? PlayAreaCaption, HandCaption;

    /// <summary>Between both groups.</summary>
    public Node Divider = null!;
    public float Left, Width;

    /// <summary>Where a sheet doesn't cover the cards, they move together.</summary>
    public SpiritSheets? Sheets;
    public float WidthBesideSheet;

    /// <summary>In narrow panels the hand lies below the cards in play, and there is no room for names.</summary>
    public bool IsStacked;

    /// <summary>Those in play first: as they are now, and as they were when the room was shared. The lists are kept, since they are filled every frame.</summary>
    private List<Node> _cards = [], _sharedCards = [];
    private int _sharedInPlay = -1;
    private float _sharedWidth;
    private bool _isShown;

    /// <summary>Of the cards: as the builder made them, and as there is room.</summary>
    private float? _fullScale;
    private float _scale;

    /// <summary>Where the cards were before they began to move up, on the screen.</summary>
    private readonly List<(CardView Card, LocationView? Group, Box Place)> _before = [];
    private float _movedAt = float.MinValue;

    /// <summary>The pointer has clicked away what lay there.</summary>
    private Vector2 _clicked;

    /// <summary>Until the player has seen where the cards are now.</summary>
    public bool HasJustMoved => Clock.Now - _movedAt < (HasHandMoved ? TimeToAim : CardView.TimeToNotice);

    private bool HasHandMoved => Vector2.Distance(_clicked, Pointer.Position) > GameConstants.MouseClickDriftThreshold;

    /// <summary>
    /// Right after the cards have moved up, a click on one of them is meant for what lay there before. Where nothing lies any more, it means the card,
    /// unless the hand rests: then it is the second half of a double click.
    /// </summary>
    public bool IsMeant(CardView card) => FindMeantCard() is { } before ? before == card : HasHandMoved;

    /// <summary>Which card was at the pointer before. None where none was, or one that has gone since then.</summary>
    private CardView? FindMeantCard() =>
        _before.FindLast(static before => before.Place.Contains(Pointer.Position)) is { Card: { Node.IsDestroyed: false } card, Group: var group }
            && card.FindLocationView() == group && !IsOnItsWay(card.Node) ? card : null;

    /// <summary>
    /// A quick click was aimed before the cards moved up. A later one may mean either, and does nothing.
    /// False when there was no card for a while: who looks for one doesn't want to read the spirit.
    /// </summary>
    public bool AnswerMeantCard()
    {
        const float seconds = 1.5f;

        if (Clock.Now - _movedAt < 2 * GameConstants.CardMoveDuration && FindMeantCard()?.ActivationButton is { Node.IsActiveInScene: true } button)
            button.Clicked();

        return Clock.Now - _movedAt < seconds && _before.Exists(static before => before.Place.Contains(Pointer.Position));
    }

    void ILateStep.LateStep()
    {
        _cards.Clear();
        int inPlay = Collect(PlayArea), inHand = Collect(Hand);

        float width = Sheets is { IsOpen: true } ? WidthBesideSheet : Width;

        // New views need their places and names, also when there are as many as before.
        if (inPlay == _sharedInPlay && width == _sharedWidth && _cards.SequenceEqual(_sharedCards))
            return;

        if (_isShown && !HasJustMoved)
            RememberPlaces();

        (_cards, _sharedCards, _sharedInPlay, _sharedWidth) = (_sharedCards, _cards, inPlay, width);
        Share(inPlay, inHand, width);
        _isShown = true;
    }

    /// <summary>What is there from the beginning doesn't come from elsewhere.</summary>
    protected override void OnDisabled() => _isShown = false;

    private void RememberPlaces()
    {
        (_movedAt, _clicked) = (Clock.Now, Pointer.Position);
        _before.Clear();

        foreach (var node in _sharedCards)
            if (!node.IsDestroyed && node.Get<CardView>() is { } card)
                _before.Add((card, card.FindLocationView(), FindPlace(node)));
    }

    private Box FindPlace(Node card)
    {
        var reach = new Vector3(ShownSide / 2, ShownSide / 2, 0);
        var (from, to) = (Camera.Interface.ToScreen(card.Position - reach), Camera.Interface.ToScreen(card.Position + reach));
        return new(from.X, MathF.Min(from.Y, to.Y), to.X - from.X, MathF.Abs(to.Y - from.Y));
    }

    /// <summary>Returns how many cards the view shows.</summary>
    private int Collect(LocationView view)
    {
        int before = _cards.Count;

        for (int i = 0; i < view.CardParent!.Children.Count; i++)
            if (view.CardParent.Children[i].IsActive && !IsOnItsWay(view.CardParent.Children[i]))
                _cards.Add(view.CardParent.Children[i]);

        return _cards.Count - before;
    }

    /// <summary>To or from another place: it needs no room here any more.</summary>
    private static bool IsOnItsWay(Node card) => card.Get<LayoutItem>() is { IsLive: true, Ignore: true };

    private void Share(int inPlay, int inHand, float room)
    {
        bool isPlaying = inPlay > 0;
        _scale = _fullScale ??= Hand.CardScale;
        PlayAreaCaption?.SetActive(isPlaying);
        HandCaption?.SetActive(inHand > 0);
        Divider.SetActive(isPlaying && !IsStacked);

        if (IsStacked)
        {
            Place(PlayArea, Left, room, FindStep(room, inPlay, groups: 1));
            Place(Hand, Left, room, FindStep(room, inHand, groups: 1));
            return;
        }

        int groups = Math.Min(1, inPlay) + Math.Min(1, inHand);
        float free = room - (isPlaying ? Gap : 0);
        _scale = FindScale(free, inPlay + inHand, groups);
        float step = FindStep(free, inPlay + inHand, groups);
        float played = isPlaying ? (inPlay - 1) * step + ShownSide : 0;
        float hand = Left + (isPlaying ? played + Gap : 0);
        Place(PlayArea, Left, played, step);
        Place(Hand, hand, Left + room - hand, step);
        MoveTo(Divider, hand - Gap / 2);

        if (HandCaption != null)
            MoveTo(HandCaption, hand);
    }

    private float ShownSide => CardSide * _scale;

    private float FindScale(float width, int cards, int groups) =>
        Math.Clamp((width - (cards - groups) * SmallestGap) / (Math.Max(1, cards) * CardSide), Math.Min(SmallestScale, _fullScale!.Value), _fullScale.Value);

    /// <summary>The last card of each group is seen whole.</summary>
    private float FindStep(float width, int cards, int groups) =>
        Math.Clamp((width - groups * ShownSide) / Math.Max(1, cards - groups), SmallestStep, IsStacked ? ShownSide + SmallestStep : WidestStep);

    private void Place(LocationView view, float left, float width, float step)
    {
        var leaving = view.CardParent!.Children.Where(IsOnItsWay).Select(static card => (Card: card, card.Position)).ToList();

        // Whoever wasn't there before doesn't come from another place in the row.
        view.CardParent.Get<HandLayout>()!.Slide(view.CardParent.Children.Intersect(_cards), _isShown ? GameConstants.CardMoveDuration : 0);

        // Scaled cards reach beyond their places, or leave a rim.
        float rim = (ShownSide - CardSide) / 2;
        Resize(view.Rect!, width - 2 * rim, ShownSide);
        MoveTo(view.Node, left + rim);
        view.CardScale = _scale;
        var row = view.CardParent.Get<HandLayout>()!;
        (row.RegularSpacing, row.CardScale) = (step - CardSide, _scale);

        foreach (var (card, place) in leaving)
            card.Position = place;

        foreach (var card in view.CardParent.Children)
        {
            if (card.Get<PowerCardView>() is { } powerCard)
                powerCard.IsCovered = step < Seen * ShownSide;

            if (card.Get<CardView>() is { NameLabel: { } cardName } cardView)
            {
                ShowName(cardName, cardView.Card?.Title, step);
                cardName.Node.Rect!.AnchoredPosition -= new Vector2(0, ((cardView as PowerCardView)?.Lift ?? 0) / _scale);
            }
            else if (card.Get<InnatePowerView>() is { } powerView)
            {
                ShowName(powerView.NameLabel, powerView.Power?.Title, step);
            }
        }
    }

    private void ShowName(Label name, string? title, float room)
    {
        const float gap = 4;
        name.Node.SetActive(!IsStacked && room >= NarrowestName);
        CardParts.PlaceName(name, (room - gap) / _scale, Height / _scale);
        name.Size = (room < ComfortableName ? SmallName : UsualName) / _scale;
        name.Shorten(FitWords(name, title ?? ""));

        if (name.Node.Parent!.Get<WholeName>() is { } whole)
            whole.Title = name.Node.IsActive && !name.Text.Contains(Ellipsis, StringComparison.Ordinal) ? null : title;
    }

    private static string FitWords(Label name, string title) => string.Join(' ', title.Split(' ').Select(word => FitWord(name, word)));

    /// <summary>A word that is too long for its line isn't torn anywhere.</summary>
    private static string FitWord(Label name, string word)
    {
        if (Fits(word))
            return word;

        if (word.Contains('-', StringComparison.Ordinal))
            return word.Replace("-", "-\n", StringComparison.Ordinal);

        int length = word.Length - 1;

        while (length > 1 && !Fits(word[..length] + Ellipsis))
            length--;

        return word[..length] + Ellipsis;

        bool Fits(string text)
        {
            name.Text = text;
            return name.PreferredSize.X <= name.Node.Rect!.Size.X;
        }
    }

    private static void Resize(Rect rect, float width, float height)
    {
        float top = rect.AnchoredPosition.Y + rect.Size.Y * (1 - rect.Pivot.Y);
        rect.SetSize(width, height);
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = top - height * (1 - rect.Pivot.Y) };
    }

    private static void MoveTo(Node node, float left)
    {
        var rect = node.Rect!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = left + rect.Size.X * rect.Pivot.X };
    }
}
