using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Hurries through long series of events. It sets the stage's clock and nothing else: no view and no duration knows of it.
/// </summary>
public class Pace : Component, IStep
{
    public GameViewController GameViewController = null!;

    /// <summary>Something happens that the player watches. While he reads, decides or drags, time passes as usual.</summary>
    public bool IsTelling;

    public void Step()
    {
    }

    protected override void OnDestroyed() => Clock.Scale = 1;
}
