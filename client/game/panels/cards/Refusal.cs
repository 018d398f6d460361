using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A few words over what the player has clicked in vain. They go by themselves.</summary>
public sealed class Refusal : Component
{
    private const float Width = 176, Edge = 12, Seconds = 1.8f;

    private CanvasGroup _group = null!;

    public static void Say(Node owner, string text)
    {
        // Whoever clicks again reads it again.
        foreach (var child in owner.Children.Where(static child => child.Get<Refusal>() != null).ToList())
            child.Destroy();

        var root = Node.Ui("Refusal", owner);
        root.Rect!.SizeDelta = new(Width, 0);
        root.Centered(new(0.5f));
        root.Add<Canvas>(static canvas => (canvas.OverridesOrder, canvas.Order) = (true, GameConstants.TooltipDepth + 1));
        var group = root.Add<CanvasGroup>(static group => group.BlocksPointer = false);
        root.Add<ColumnLayout>(static column => (column.FitsChildren, column.Padding) = (true, new(Edge)));
        root.DenseGround("frames/tooltip");
        var label = root.Label("Text", 0, 0, Width - 2 * Edge, 0, Palette.SmallestRules, Weight.SemiBold);
        (label.Text, label.Alignment) = (TextHelper.ReplaceTemplates(text), new(0.5f));
        root.Add<Refusal>(refusal => refusal._group = group);
    }

    /// <summary>The card may be hidden meanwhile: the words don't wait for it to come back.</summary>
    protected override void OnStarted()
    {
        Start(Place());
        Schedule(nameof(Leave), Seconds, Leave);
    }

    private Routine Place()
    {
        yield return null;
        Node.Rect!.MoveOnScreen(Camera.Interface, TooltipHelper.ScreenRim);
    }

    private void Leave() => _group.FadeTo(0, GameConstants.FadeDuration).Then(Node.Destroy);
}
