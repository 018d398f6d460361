using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The buttons of small cards by which prompts are answered.</summary>
internal static class CardChoices
{
    private const float TextWidth = 300, Gap = 8, EmblemSide = 34;
    private static readonly Vector4 Padding = new(18, 11, 18, 11);

    public static readonly Template<SelectEffectButton> Effect = new("Effect", root =>
    {
        var view = root.Add<SelectEffectButton>();
        view.Button = root.MakeButton();
        view.Button.Bindings.Add((view, view.Clicked));
        root.Add<RowLayout>(r =>
        {
            r.FitsChildren = true;
            r.Padding = Padding;
            r.Spacing = Gap;
            r.ChildAlignment = new(0, 0.5f);
        });
        view.SpiritImages = [.. Enumerable.Range(0, HintTemplate.MostSpirits).Select(_ => root.Image("Spirit", (Sprite?)null, 0, 0, EmblemSide, EmblemSide))];

        foreach (var image in view.SpiritImages)
            image.Node.SetActive(false);

        view.Label = root.Label("Text", 0, 0, TextWidth, 28, Palette.Rules, Weight.SemiBold);
        view.Label.Leading = 1.3f;
        view.TutorialEffects = [root.TutorialLight(UiPictures.CellHighlight)];
        return view;
    });

    /// <summary>The answer that a click would give, over the whole face; its words appear under the pointer. Between cost and elements they hide neither.</summary>
    public static void AddButton(Node root, CardView view, float left = -18, float top = 37, float scale = 1)
    {
        const float width = 136, height = 30;
        var node = root.Cover("Activation Button");
        node.Add<Image>(i => i.Color = Color.Clear);
        var chip = node.Box("Words", left, top, width * scale, height * scale);

        PinchableScrollRect.SetPivot(chip, new(0.5f));
        chip.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Tide;
        chip.Cover("Rim").Show(Assets.Sprite(UiPictures.ChipRim)).Color = Palette.Veil;
        var label = LiftedHint.AddWords(chip, LiftedHint.TextSize * scale);

        // In a full hand the next card would cut them.
        view.AnswerWords = chip.Add<LiftedHint>(hint => (hint.Words, hint.ReadableOn) = (label, scale > 1 ? null : root));
        var button = node.Add<ActivationButton>();
        button.Label = label;
        button.Button = node.Add<Button>(b => b.Bindings.Add((button, button.Clicked)));
        node.Add<HoverHint>(h => h.Hint = chip);
        node.SetActive(false);
        view.ActivationButton = button;
    }

    /// <summary>One button for each effect that the player can choose, in a column beside the small card.</summary>
    public static void AddEffects(Node root, CardView view, bool showSpirit)
    {
        // Some room to the edge of the screen.
        float width = TextWidth + Padding.X + Padding.Z + (showSpirit ? EmblemSide + Gap : 0) + 2 * Gap;
        view.SelectEffectButtonParent = root.Box("Effects", 0, 0, width, 0);
        view.SelectEffectButtonParent.Add<LayoutItem>(i => i.Preferred = new(width, 0));
        view.SelectEffectButtonParent.Add<ColumnLayout>(c =>
        {
            c.Spacing = Gap;
            c.FitsChildren = true;
            c.Padding = new(Gap, 0, Gap, 0);
        });
        view.SelectEffectButtonTemplate = Effect;
        view.SelectEffectShowSpirit = showSpirit;
    }
}
