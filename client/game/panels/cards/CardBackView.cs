using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The back of a card tells from which deck it comes, and of an invader card also the stage.</summary>
public class CardBackView : CardView
{
    // Set by the builder.
    public Label? InvaderStageLabel;

    /// <summary>Begins the names of the pictures; small cards have their own.</summary>
    public string PictureKind = "DeckBack-";

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);

        if (InvaderStageLabel != null && card is InvaderCardController invader)
            InvaderStageLabel.Text = GameConstants.TerrorLevelNames[invader.Stage - 1];
    }

    public override string? GetCardImageSpriteName(CardController? card, bool frontSide) => PictureKind + card switch
    {
        PowerCardController { IsUnique: true } power => power.OwnerSpiritController?.Identifier,
        PowerCardController power => power.PowerType.ToString(),
        FearCardController => "Fear",
        InvaderCardController => "Invader",
        _ => "",
    };
}
