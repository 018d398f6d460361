/*
 * Puts on one picture what drawing a card and its surroundings can demand: large and small scales,
 * tilt, highlights, transparency, a mask, and a panel with text and buttons. Build makes one
 * set-up game, picks five cards from it and hands them to the methods below, each of which fills
 * its own region. All positions are fixed numbers on the same canvas, so moving one group may
 * cover another.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Cards in all sizes, highlighted, tilted, fading and cut, beside a panel with text and buttons.</summary>
public sealed class CardsScene : CardScene
{
    public override string Name => "cards";

    protected override void Build(Node canvas)
    {
        var all = new GalleryCards();
        List<CardController> cards = [all["FlashFloods"], all["RiversBounty"], all["CallToTend"], all["Drought"], all["UncannyMelting"]];

        // Draw also puts the card into the spirit's hand and grants elements, which the indexer
        // used for the other cards doesn't do.
        Show(canvas, all.Draw("VengeanceOfTheDead"), CardViewType.FullCardFront, 12, 12, 1.2f);
        Show(canvas, cards[1], CardViewType.FullCardFront, 640, 80, 0.8f);
        Show(canvas, cards[0], CardViewType.FullCardFront, 1010, 120, 0.45f);
        Show(canvas, cards[0], CardViewType.FullCardFront, 1060, 470, 0.25f);

        // Five cards held like a fan. From left to right they turn by 8, 4, 0, -4 and -8 degrees,
        // and their tops lie at 792, 786, 780, 786 and 792, so the middle one stands highest.
        for (int i = 0; i < 5; i++)
            Show(canvas, cards[i], CardViewType.SmallCardFront, 590 + i * 118, 780 + MathF.Abs(i - 2) * 6).Node.LocalEuler = new(0, 0, 8 - 4 * i);

        ShowHighlights(canvas, cards);
        ShowPanel(canvas);
        ShowFading(canvas, cards[0]);
        ShowMask(canvas, cards);
    }

    private static void ShowHighlights(Node canvas, List<CardController> cards)
    {
        // One scale for each card, so there may be no more of them than cards in the list.
        float[] scales = [1.2f, 1.2f, 0.75f, 0.55f, 0.36f];

        float left = 590;

        // The step to the next card uses the scale of the one just shown and moves the index too.
        // The left edges are 590, 738, 886, 989 and 1072. Only the second and third card are
        // highlighted, each in another way.
        for (int i = 0; i < scales.Length; left += scales[i++] * 100 + 28)
            Show(canvas, cards[i], CardViewType.SmallCardFront, left, 930, scales[i]).SetHighlighted(i is 1 or 2, i == 1 ? CardView.MainHighlightIndex : CardView.ReclaimHighlightIndex);
    }

    private static void ShowPanel(Node canvas)
    {
        // What follows is added to the panel, so its positions count from the panel's corner and
        // not from the screen's.
        var panel = canvas.Image("Panel", "frames/panel-deep", 1260, 60, 620, 480).Node;
        panel.Line("River Surges in Sunlight", 40, 24, 540, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        var text = panel.Label("Text", 40, 84, 540, 100, Palette.Rules);
        // The names in braces are replaced before the label gets the text; the marks for colour
        // and bold are left for the label to read.
        text.Text = TextHelper.ReplaceTemplates("One {Presence} in a {Wetland} counts as a {SacredSite} for you. <color=#FFD27A>Gold</color> and <b>bold</b>.");
        panel.Caption("Energy per turn", 40, 200, 400);
        panel.Line("Growth", 40, 224, 300, 54, Palette.PhaseLabel, Weight.Light, Palette.Bone, align: 0);
        panel.Button("Undo", 40, 300, 130, 52);
        panel.Button("Continue", 190, 300, 200, 56, isMain: true, Palette.MainButtonText);
        panel.Button("Locked", 410, 300, 130, 52).Interactable = false;
    }

    /// <summary>Half transparent: as one picture, and with its parts shining through each other.</summary>
    private static void ShowFading(Node canvas, CardController card)
    {
        Show(canvas, card, CardViewType.FullCardFront, 1200, 620, 0.42f).Fade(0.5f, 0);
        var loose = Show(canvas, card, CardViewType.FullCardFront, 1430, 620, 0.42f);
        // This is the only difference between the two cards: without flattening, the parts fade
        // one by one and show through each other.
        loose.Node.Get<CanvasGroup>()!.Flatten = false;
        loose.Fade(0.5f, 0);
    }

    private static void ShowMask(Node canvas, List<CardController> cards)
    {
        var window = canvas.Image("Window", "frames/panel-ink", 1670, 600, 230, 300).Node;
        window.Add<Mask>();

        // The cards are children of the window and stick out on purpose. They start at -30, 85 and
        // 200 in a window 230 wide, and 20 above its top, so the mask has something to cut on
        // three sides.
        for (int i = 0; i < 3; i++)
            Show(window, cards[i], CardViewType.SmallCardFront, -30 + i * 115, -20);

        // At 400 the line is wider than the window as well, so text is cut along with the cards.
        window.Line("A mask cuts the cards and the text", 20, 120, 400, 40, Palette.Rules, Weight.Regular, Palette.Bone, align: 0);
    }
}
