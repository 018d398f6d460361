using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The face of an invader card: the terrains where the invaders act.</summary>
public class InvaderCardView : CardView
{
    // Set by the builder.
    public Label? StageLabel;
    public Image? EscalationImage;

    /// <summary>The card's ground, one for each stage.</summary>
    public Image? FrameImage;
    public Sprite?[] StageFrames = [];

    /// <summary>One sign for each terrain, as many as a card can have, and what is hidden with it.</summary>
    public Image[] LandImages = [];
    public Node[] LandSlots = [];

    /// <summary>The terrains in words.</summary>
    public Label? LandsLabel;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);
        var invader = (InvaderCardController)card;

        if (StageLabel != null)
            StageLabel.Text = GameConstants.TerrorLevelNames[invader.Stage - 1];

        EscalationImage?.Node.SetActive(invader.Escalation && (card.GameController == null || card.GameController.AdversaryController != null));

        if (FrameImage != null)
            FrameImage.Sprite = StageFrames[invader.Stage - 1];

        if (LandsLabel != null)
            LandsLabel.Text = string.Join(" or ", invader.LandTypes.Select(land => GameConstants.LandText[land]));

        for (int i = 0; i < LandImages.Length; i++)
        {
            bool isUsed = i < invader.LandTypes.Count;
            LandSlots[i].SetActive(isUsed);

            if (isUsed)
                LandImages[i].Sprite = Assets.Sprite("icons/" + invader.LandTypes[i]);
        }
    }

    public override string? GetCardImageSpriteName(CardController? card, bool frontSide) =>
        card is InvaderCardController invader ? string.Concat(invader.LandTypes) : null;
}
