/*
 * Describes four card backs through one Build, which draws its differences from two arguments: the
 * size decides picture kind, form and highlight, and hasStage adds a label for the stage of an
 * invader card. Each template passes its own pair.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The backs of cards that lie face down.</summary>
internal static class BackTemplates
{
    public static readonly Template<CardView> Full = new("FullCardBack", root => Build(root, CardParts.Full));
    public static readonly Template<CardView> Small = new("SmallCardBack", root => Build(root, CardParts.Small));
    public static readonly Template<CardView> InvaderFull = new("InvaderCardBack", root => Build(root, CardParts.Full, hasStage: true));
    public static readonly Template<CardView> InvaderSmall = new("InvaderSmallCardBack", root => Build(root, CardParts.Small, hasStage: true));

    private static CardBackView Build(Node root, (float Width, float Height) size, bool hasStage = false)
    {
        // Tuples compare by value, so a size other than CardParts.Small gets the full form and
        // highlight.
        bool isSmall = size == CardParts.Small;
        var view = CardParts.Begin<CardBackView>(root, size);
        view.CardImageAtlasPath = "frames";
        view.CardImage = CardParts.Frame(root);

        if (isSmall)
            view.PictureKind = "DeckBackSmall-";

        // The small back shares its stage number with the event cards, while the full one gets a
        // line of its own. Other backs leave the label unset.
        if (hasStage)
            view.InvaderStageLabel = isSmall
                ? EventCardTemplates.AddStageNumber(root)
                : root.Line("", 0, 560, 500, 80, 56, Weight.SemiBold, Palette.Bone);

        return CardParts.End(
            root, view, isSmall ? UiPictures.SmallCardForm : UiPictures.FullCardForm, isSmall ? UiPictures.SmallCardHighlight : UiPictures.FullCardHighlight);
    }
}
