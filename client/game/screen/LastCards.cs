using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Counts the last invader cards on their slot, in time: when there is none to turn over, the game is lost.</summary>
public sealed class LastCards : Component, IStep
{
    private const int Few = 3;

    // Set by the builder.
    public HUDView HUDView = null!;

    /// <summary>On its sign.</summary>
    public Label CountLabel = null!;

    private int? _count;

    void IStep.Step()
    {
        // An open card is being explored.
        int? count = HUDView.GameController?.ExploreSlot is { TopCard: not { IsFlipped: true }, NumberOfCards: <= Few and var left } ? left : null;

        if (count == _count)
            return;

        _count = count;
        CountLabel.Text = $"{count} left";
        CountLabel.Node.Parent!.SetActive(count != null);
    }
}
