using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Which shapes of the window suit the interface. It fits into all of them here, so nothing enforces these limits.</summary>
public sealed class AspectRatioEnforcer : Component
{
    public bool EnforceMinimum = true;
    public float MinimumAspectRatio = 1.24f;
    public bool EnforceMaximum = true;
    public float MaximumAspectRatio = 2.6f;
    public float EnforceDelay = 0.5f;
}
