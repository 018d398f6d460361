/*
 * Fills the face of a blight card for whichever side is asked for. Configure lets the base class
 * store the card, load the picture and fill the common labels, then overwrites the title and fills
 * the parts that this template has. The base calls back into GetBodyText and
 * GetCardImageSpriteName, so body, tooltip and picture follow the same side.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The blight card with its healthy side and its blighted one.</summary>
public class BlightCardView : CardView
{
    // Set by the builder.
    public Color BlightedTitleColor = Color.White, HealthyTitleColor = Color.White;
    public Label? BlightedTitleLabel, BlightedEffectLabel;
    public bool UseShortTitle;

    /// <summary>The name of the card, the blight for each player and the rules apart, where the face has a place for each.</summary>
    public Label? CardTitleLabel, NumberLabel, RulesLabel;

    /// <summary>The card's ground and sign for each side.</summary>
    public Image? FrameImage;
    public Sprite? HealthyFrame, BlightedFrame;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        // Must come first: it stores the card that GetBodyText reads, and writes the card's own
        // title into TitleLabel, which is replaced below.
        base.Configure(card, frontSide, loadImage, callback);
        var blight = (BlightCardController)card;

        if (TitleLabel != null)
        {
            TitleLabel.Color = frontSide ? HealthyTitleColor : BlightedTitleColor;
            // The blighted side reads "Blighted Island", or just "Blighted" with UseShortTitle.
            TitleLabel.Text = (frontSide ? "Healthy" : "Blighted") + (UseShortTitle ? "" : " Island");
        }

        // The healthy side empties this label and the next, so a view configured again keeps no
        // words of the blighted side.
        if (BlightedTitleLabel != null)
            BlightedTitleLabel.Text = frontSide ? "" : TextHelper.ReplaceTemplates(blight.BlightedIslandEffectTitle?.ToUpperInvariant());

        if (BlightedEffectLabel != null)
            BlightedEffectLabel.Text = frontSide ? "" : TextHelper.FormatRules(blight.BlightedIslandEffectBody);

        if (FrameImage != null)
            FrameImage.Sprite = frontSide ? HealthyFrame : BlightedFrame;

        if (CardTitleLabel != null)
            CardTitleLabel.Text = blight.Title ?? "";

        if (NumberLabel != null)
            NumberLabel.Text = GetNumberPerPlayer(blight, frontSide)?.ToString() ?? "";

        if (RulesLabel != null)
            RulesLabel.Text = TextHelper.FormatRules(GetRules(blight, frontSide));
    }

    public override string GetBodyText(bool frontSide)
    {
        // Needs a card from Configure; before that, Card is null and reading its numbers would
        // throw.
        var card = (BlightCardController)Card!;
        // Doubled braces leave a literal {Blight} for FormatRules: a number of 2 gives "2 {Blight}
        // per player" in larger type, then a blank line and the rules.
        return TextHelper.FormatRules($"<size=150%>{GetNumberPerPlayer(card, frontSide)} {{Blight}} per player</size>\n\n{GetRules(card, frontSide)}");
    }

    public override string? GetCardImageSpriteName(CardController? card, bool frontSide) => frontSide ? "BlightCardHealthy" : "BlightCardBlighted";

    /// <summary>
    /// Null leaves NumberLabel empty, and the body text then has no figure before the sign.
    /// </summary>
    private static int? GetNumberPerPlayer(BlightCardController card, bool frontSide) =>
        frontSide ? card.HealthyIslandNumberPerPlayer : card.BlightedIslandNumberPerPlayer;

    private static string GetRules(BlightCardController card, bool frontSide) =>
        string.Join('\n', frontSide ? card.HealthyIslandBody : card.BlightedIslandBody);
}
