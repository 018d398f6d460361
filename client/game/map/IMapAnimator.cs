using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What moves the map: the camera over the solid island, or the scroll view of the flat one.</summary>
public interface IMapAnimator
{
    /// <summary>Nobody has moved the map, or it is back.</summary>
    bool IsAtStart { get; }

    /// <summary>Somebody has come nearer than the whole island allows.</summary>
    bool IsEnlarged { get; }

    bool IsRendering();
    void EnableRendering(bool render);

    /// <summary>While one of them blocks the map, the player can't move it.</summary>
    void SetBlockingPanels(IReadOnlyList<BlockingPanel> panels);

    void SetAnimating(bool animating);
    Routine ZoomToLandView(LandView landView);
    Routine ZoomToObject(Node target, bool follow);
    void EnableFollowing(bool isEnabled);
    Routine ResetCamera(bool force);

    /// <summary>The present view becomes the one to which <see cref="ResetCamera"/> returns.</summary>
    void RecordInitialSettings(float baseFOV);
}
