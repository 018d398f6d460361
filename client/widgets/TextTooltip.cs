using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A few words that appear while the pointer rests on a part of the screen. They are written only when they are read.</summary>
public class TextTooltip : Component, IStep
{
    /// <summary>After a click, for something may have opened in its place.</summary>
    private const float PauseAfterClick = 1.5f;
    private const float Width = 340, Edge = 20, Gap = 12;

    // Set by the builder.
    public Func<(string Title, string Text)> Describe = null!;
    public Label TitleLabel = null!, BodyLabel = null!;

    private float _gap;

    /// <param name="owner">Shows the tooltip above itself, or below when the screen ends there.</param>
    /// <param name="describe">The text may hold tokens like {Town}.</param>
    /// <param name="gap">From the owner; more where its caption stands in between.</param>
    /// <param name="width">More for many words.</param>
    public static TextTooltip Add(Node owner, Func<(string Title, string Text)> describe, float gap = Gap, float width = Width)
    {
        var root = Node.Ui("Tooltip", owner);
        owner.AddTooltip(root);
        root.Rect!.SizeDelta = new(width, 0);
        root.HangOn(below: false, gap);
        root.Add<ColumnLayout>(column =>
        {
            column.FitsChildren = true;
            column.Padding = new(Edge, 16, Edge, 18);
            column.Spacing = 6;
        });
        root.DenseGround("frames/tooltip");
        var view = root.Add<TextTooltip>();
        (view.Describe, view._gap) = (describe, gap);
        view.TitleLabel = root.Label("Title", 0, 0, width - 2 * Edge, 26, Palette.Rules, Weight.SemiBold);
        view.BodyLabel = root.Label("Text", 0, 0, width - 2 * Edge, 26, Palette.SmallestRules, color: Palette.Mist);
        view.BodyLabel.Leading = 1.35f;
        return view;
    }

    void IStep.Step()
    {
        if (Pointer.WentDown(0))
            Node.Parent!.Get<TooltipHelper>()!.Suppress(PauseAfterClick);
    }

    protected override void OnEnabled()
    {
        (string title, string text) = Describe();
        (TitleLabel.Text, BodyLabel.Text) = (TextHelper.ReplaceTemplates(title), TextHelper.ReplaceTemplates(text));
        Node.HangOn(below: Node.Parent!.Position.Y > 0, _gap);
    }
}
