using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Hurries through long series of events. It sets the stage's clock and nothing else: no view and no duration knows of it.
/// </summary>
public class Pace : Component, ILateStep
{
    /// <summary>The map comes near and goes back at least so fast.</summary>
    private const float Flight = 2;

    /// <summary>Up to so many lands, a step is told at half the tempo: there is nothing to hurry through.</summary>
    private const int FewLands = 3;

    private StateController? _state;

    /// <summary>Real seconds in which the player has watched the step, without flights of the map.</summary>
    private float _told;
    private bool _hasFewLands;

    public GameViewController GameViewController = null!;

    /// <summary>Something happens that the player watches. While he reads, decides or drags, time passes as usual.</summary>
    public bool IsTelling { get; private set; }

    /// <summary>After all routines: whatever they have just opened is read at the usual pace from its first moment.</summary>
    public void LateStep()
    {
        // The state changes when its banner has left.
        if (_state != GameViewController.StateController)
            (_state, _told) = (GameViewController.StateController, 0);

        bool wasTelling = IsTelling;
        IsTelling = GameViewController.IsTelling;

        // The lands of an explore card are known when it has turned over.
        if (IsTelling && !wasTelling)
            _hasFewLands = _state?.GameController is { } rules && rules.FindLandsToActIn(_state).Count <= FewLands;

        bool isFlying = GameViewController.IslandView is { IsFlying: true };

        if (IsTelling && !isFlying)
            _told += Clock.RealDelta;

        Clock.Scale = IsTelling ? FindScale(isFlying) : 1;
    }

    protected override void OnDisabled() => Clock.Scale = 1;

    private float FindScale(bool isFlying)
    {
        var (start, growth, most) = GetTempo(_state?.StateType, _hasFewLands);
        float scale = Math.Min(most, start + growth * _told);
        return isFlying ? Math.Max(Flight, scale) : scale;
    }

    /// <summary>At first, more with each second that was told, and at most.</summary>
    private static (float Start, float Growth, float Most) GetTempo(StateType? step, bool hasFewLands) => step switch
    {
        StateType.Ravage => (1.25f, 1, 4),
        StateType.Build or StateType.HighImmigration or StateType.Explore or StateType.InvadersStartingAction when hasFewLands => (1.25f, 1.25f, 4),
        StateType.Build or StateType.HighImmigration or StateType.Explore or StateType.InvadersStartingAction => (2.5f, 2.5f, 8),
        _ => (1.5f, 0, 1.5f),
    };
}
