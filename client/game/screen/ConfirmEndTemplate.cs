using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The question whether to end a step although more could be done. It lies over the hint bar.</summary>
internal static class ConfirmEndTemplate
{
    private const float Width = 850, Height = 70, Rim = 12, Top = 10, ButtonHeight = 50;
    private const float ConfirmWidth = PromptButtonTemplate.ContinueWidth, BackWidth = 116;

    public static void Create(Node parent, ContinueActivationView view)
    {
        var root = Node.Ui("Confirm End", parent);
        root.Rect!.SizeDelta = new(Width, Height);
        root.DenseGround("frames/panel-ink");
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.PanelRim)).Color = Palette.Ember;

        float confirm = Width - Rim - ConfirmWidth, back = confirm - Rim - BackWidth;
        var texts = root.Box("Texts", 24, 0, back - 36, Height);
        texts.Add<ColumnLayout>(column => (column.Spacing, column.ChildAlignment) = (2, new(0, 0.5f)));
        view.ConfirmEndLabel = texts.Label("Warning", 0, 0, back - 36, 0, 21, Weight.SemiBold);
        view.ConfirmEndNoteLabel = texts.Label("Lost", 0, 0, back - 36, 0, Palette.SmallestRules, color: Palette.Mist);
        root.Button("Go Back", back, Top, BackWidth, ButtonHeight).Bindings.Add((view, view.HideWarning));
        view.ConfirmEndButton = root.Button("Finish Anyway", confirm, Top, ConfirmWidth, ButtonHeight, isMain: true);
        view.ConfirmEndPanel = root;
        root.SetActive(false);
    }
}
