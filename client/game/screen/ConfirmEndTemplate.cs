/*
 * Builds the warning once, leaves it hidden and hands its root, labels and main button to the
 * view, which can then fill and show it. Go Back is bound here to the view's HideWarning.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The question whether to end a step although more could be done. It lies over the hint bar, and is as large: its parts keep to the corners beside the strip.</summary>
internal static class ConfirmEndTemplate
{
    private const float Rim = 12, ButtonHeight = 50;
    private const float ConfirmWidth = PromptButtonTemplate.ContinueWidth, BackWidth = 116;

    public static void Create(Node parent, ContinueActivationView view)
    {
        var root = Node.Ui("Confirm End", parent);
        root.Rect!.SizeDelta = new(HintTemplate.Width, HintTemplate.Height);
        root.DenseGround("frames/panel-ink");
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.PanelRim)).Color = Palette.Ember;

        // Keeps the texts clear of both buttons: their widths and three rims, which are 36, one at
        // the edge, one between the buttons and one before the texts.
        const float left = 24, right = BackWidth + ConfirmWidth + 3 * Rim;
        var texts = root.Box("Texts", 0, 0, -left - right, HintTemplate.Height);
        texts.Rect!.Pin(Vector2.Zero).AnchoredPosition = new(left, 0);
        texts.Add<ColumnLayout>(column => (column.Spacing, column.ChildAlignment) = (2, new(0, 0.5f)));
        view.ConfirmEndLabel = texts.Label("Warning", 0, 0, 0, 0, 21, Weight.SemiBold);
        view.ConfirmEndNoteLabel = texts.Label("Lost", 0, 0, 0, 0, Palette.SmallestRules, color: Palette.Mist);

        // Stretches the parts to the width of their parent. Only with this does the negative width
        // of the texts mean the parent's width less both margins.
        foreach (var part in new[] { texts, view.ConfirmEndLabel.Node, view.ConfirmEndNoteLabel.Node })
            part.Rect!.AnchorMax = part.Rect.AnchorMax with { X = 1 };

        AddButton(root, "Go Back", ConfirmWidth + 2 * Rim, BackWidth).Bindings.Add((view, view.HideWarning));
        view.ConfirmEndButton = AddButton(root, "Finish Anyway", Rim, ConfirmWidth, isMain: true);
        view.ConfirmEndPanel = root;
        root.SetActive(false);
    }

    private static Button AddButton(Node root, string text, float right, float width, bool isMain = false)
    {
        var button = root.Button(text, 0, 0, width, ButtonHeight, isMain);
        // The pivot is in the middle, so half the width is added: Go Back, 116 wide, has its
        // centre 58 further left than its right edge.
        button.Node.Rect!.Pin(new(1, 0), new(0.5f)).AnchoredPosition = new(-right - width / 2, HintTemplate.Height / 2);
        return button;
    }
}
