using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>For windows: what the player sees fades over the picture with them, and later over the one without.</summary>
public class SoftSwitch : Component
{
    private const float Duration = 0.2f;

    /// <summary>Call it before a large part of the screen changes.</summary>
    public static void Dissolve() => Screen.Dissolve(GameConstants.GetAnimationDuration(Duration));

    protected override void OnEnabled() => Dissolve();

    protected override void OnDisabled() => Dissolve();
}
