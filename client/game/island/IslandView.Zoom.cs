using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The map comes nearer to what happens, as far as the player wants that.
public abstract partial class IslandView
{
    private static bool IsBoardZoomingOn => TypedPreferences.GetBool(GameConstants.BoardZoomingKey, GameConstants.BoardZoomingDefaultValue);

    /// <summary>The map comes near by itself. Off, it does so only where somebody asks for it by force.</summary>
    public bool FollowsEvents = true;

    private int _flights;

    /// <summary>The map comes near or goes back.</summary>
    public bool IsFlying => _flights > 0;

    /// <summary>A part of the island fills the screen.</summary>
    public bool IsEnlarged => _mapAnimator is { IsEnlarged: true };

    /// <param name="force">Also when the player has switched zooming off.</param>
    public bool CanZoom(bool force) =>
        _zoomAllowed && _mapAnimator != null && (force || (IsBoardZoomingOn && FollowsEvents)) && !GameConstants.UseInstantAnimations;

    public Routine ZoomToLand(LandController land, bool force)
    {
        if (CanZoom(force) && FindLandView(land) is { } view)
            yield return Start(Fly(_mapAnimator!.ZoomToLandView(view)));
    }

    public Routine ZoomToObject(Node target, bool follow)
    {
        if (CanZoom(false))
            yield return Start(Fly(_mapAnimator!.ZoomToObject(target, follow)));
    }

    public void EnableFollowing(bool isEnabled)
    {
        if (CanZoom(false))
            _mapAnimator!.EnableFollowing(isEnabled);
    }

    /// <summary>The player has moved the map, and what he is told to click may be out of sight.</summary>
    public void BringBack()
    {
        if (_mapAnimator is { IsAtStart: false } && !IsFlying)
            Start(ResetCamera(force: true));
    }

    /// <summary>Back to the whole island.</summary>
    public Routine ResetCamera(bool force)
    {
        if (_mapAnimator == null || (GameConstants.UseInstantAnimations && !force))
            yield break;

        if (force || IsBoardZoomingOn)
            yield return Start(Fly(_mapAnimator.ResetCamera(force)));
        else
            _mapAnimator.SetAnimating(false);
    }

    /// <summary>While an animation runs, the player doesn't move the map.</summary>
    public void SetAnimating(bool animating) => _mapAnimator?.SetAnimating(animating);

    public void SetBlockingPanels(IReadOnlyList<BlockingPanel> panels) => _mapAnimator?.SetBlockingPanels(panels);

    private Routine Fly(Routine flight)
    {
        _flights++;

        try
        {
            yield return Start(flight);
        }
        finally
        {
            _flights--;
        }
    }
}
