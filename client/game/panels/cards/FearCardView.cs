using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The face of a fear card: one effect for each terror level, with the one that counts marked.</summary>
public class FearCardView : CardView
{
    private const int HighestLevel = 3;

    /// <summary>Of the lines that don't count.</summary>
    private const float PassiveAlpha = 0.45f;

    // Set by the builder.
    public Label[] TerrorLevelLabels = [];
    public Image[] TerrorLevelActiveImages = [];

    /// <summary>Behind the sign of each level.</summary>
    public Glow[] TerrorLevelLights = [];
    public Image? TerrorLevelFearImage, TerrorLevelSmokeImage;
    public Label? TerrorLevelLabel, CurrentEffectLabel;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);
        int current = FindCurrentLevel(card) - 1;
        var body = (card as FearCardController)?.Body ?? [];

        for (int i = 0; i < TerrorLevelLabels.Length; i++)
        {
            TerrorLevelLabels[i].Text = TextHelper.FormatRules(body.ElementAtOrDefault(i));
            TerrorLevelLabels[i].Node.Get<CanvasGroup>()?.Alpha = i == current ? 1 : PassiveAlpha;
        }

        for (int i = 0; i < TerrorLevelActiveImages.Length; i++)
            TerrorLevelActiveImages[i].Enabled = TerrorLevelLights[i].Enabled = i == current;

        if (TerrorLevelLabel != null)
            TerrorLevelLabel.Text = GameConstants.TerrorLevelNames[current];

        if (CurrentEffectLabel != null)
            CurrentEffectLabel.Text = TextHelper.FormatRules(body.ElementAtOrDefault(current));

        if (TerrorLevelFearImage != null)
            TerrorLevelFearImage.Color = GameConstants.TerrorLevelFearColors[current];

        if (TerrorLevelSmokeImage != null)
            TerrorLevelSmokeImage.Color = GameConstants.TerrorLevelSmokeColors[current];
    }

    public override string? GetCardImageSpriteName(CardController? card, bool frontSide) => "FearCardFront";

    /// <summary>
    /// The terror level at which the card was resolved or will be: for a card in the deck, the dividers before and behind it tell.
    /// </summary>
    public static int FindCurrentLevel(CardController card) =>
        Math.Min(HighestLevel, (card as FearCardController)?.ResolvedAtTerrorLevel ?? FindLevelByPlace(card) ?? card.GameController?.TerrorLevel ?? 1);

    private static int? FindLevelByPlace(CardController card)
    {
        var location = card.OwnerLocationController;

        if (location?.LocationType == LocationType.FearEarned)
            return (card.GameController!.FearDeck.TopCard as TerrorLevelCardController)?.TerrorLevel;

        if (location?.LocationType != LocationType.Deck)
            return null;

        var cards = location.CardControllers.ToList();
        int place = cards.IndexOf(card);

        if (cards.ElementAtOrDefault(place - 1) is TerrorLevelCardController before)
            return before.TerrorLevel;

        return cards.Skip(place).OfType<TerrorLevelCardController>().FirstOrDefault()?.TerrorLevel;
    }
}
