using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Who made the game, what it stands on, and thanks: one text after the other.</summary>
public sealed class CreditsViewController : ViewController
{
    // Set by the builder.
    public ScrollView ScrollView = null!;

    /// <summary>Names of texts among the assets.</summary>
    public string[] Contents = [];

    public Label ContentLabel = null!;

    /// <summary>Only behind the first text.</summary>
    public Node[] Gradients = [];

    public Node Particles = null!;
    public Shine LogoShiny = null!;

    private int _contentIndex;

    /// <summary>Bound to a button: the next text, and after the last the first again.</summary>
    public void ToggleContents()
    {
        _contentIndex = (_contentIndex + 1) % Contents.Length;
        ShowContent();
        ScrollView.Normalized = new(0, 1);
        Array.ForEach(Gradients, gradient => gradient.SetActive(_contentIndex == 0));
    }

    protected override void OnStarted()
    {
        ShowContent();

        if (!GameConstants.UseInstantAnimations)
            return;

        Particles.SetActive(false);
        LogoShiny.Enabled = false;
    }

    private void ShowContent()
    {
        if (Assets.Text(Contents[_contentIndex]) is not { } text)
        {
            Log.Error("Could not load credits: " + Contents[_contentIndex]);
            return;
        }

        ContentLabel.Text = text.Trim();
        var room = ContentLabel.Node.Rect!;
        room.SizeDelta = room.SizeDelta with { Y = ContentLabel.PreferredSize.Y };
    }
}
