using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The light around a land: pale as long as its turn is still to come, full while something happens there, then out.</summary>
internal sealed class LandOutline : Mark
{
    private const float Pale = 0.55f;

    private readonly LandView _land;
    private readonly GroundPicture _light;
    private readonly GroundPicture? _edge;
    private float _strength;
    private float _wanted;
    private bool _isTrace;

    /// <param name="land">Around which it shines.</param>
    /// <param name="color">Tells why.</param>
    /// <param name="delay">Seconds until it comes.</param>
    public LandOutline(LandView land, Color color, float delay)
        : base(isRead: false)
    {
        _land = land;
        (_light, _edge) = GroundPicture.Around(land);
        Color = color;
        _wanted = Pale;
        Age = -delay;
        Paint();
    }

    public Color Color { get; private set; }

    /// <summary>The player looks for a land that he may choose: one that was spared must not look like it.</summary>
    public Func<bool> IsInTheWay { get; init; } = static () => false;

    /// <summary>The player has asked for it, also where he may choose.</summary>
    public bool IsSeenOnChoices { get; init; }

    /// <summary>The land's turn is still to come.</summary>
    public bool IsWaiting => _wanted == Pale;

    public bool IsLit => _wanted > 0;

    /// <summary>The land was spared, and that stays to be seen.</summary>
    public override bool IsTrace => _isTrace;

    public void Light(Color color, bool isTrace)
    {
        (Color, _isTrace) = (color, isTrace);
        _wanted = 1;
        Age = Math.Max(0, Age);
        Paint();
    }

    public void PutOut() => _wanted = 0;

    public override void Leave() => PutOut();

    public override void Remove()
    {
        _light.Node.Destroy();
        _edge?.Node.Destroy();
    }

    protected override void Show()
    {
        const float secondsToFull = 0.4f, secondsToNothing = 0.15f;

        if (Age < 0 && _wanted > 0)
            return;

        // Where the player may choose the land, he sees that and nothing else.
        float wanted = !IsSeenOnChoices && (_land.IsLit || (_isTrace && IsInTheWay())) ? 0 : _wanted;
        float seconds = GameConstants.GetAnimationDuration(_strength < wanted ? secondsToFull : secondsToNothing), step = seconds > 0 ? Clock.Delta / seconds : 1;
        float strength = _strength < wanted ? Math.Min(wanted, _strength + step) : Math.Max(wanted, _strength - step);
        IsOver = (strength == 0 && _wanted == 0) || _light.Node.IsDestroyed;

        if (strength == _strength || IsOver)
            return;

        _strength = strength;
        Paint();
    }

    private void Paint()
    {
        const float whiteInEdge = 0.62f;
        _light.Color = Color.WithAlpha(_strength);
        _edge?.Color = Color.Mix(Color, Color.White, whiteInEdge).WithAlpha(_strength);
    }
}
