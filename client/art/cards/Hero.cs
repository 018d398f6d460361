namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>
/// The one thing that a picture is about, 100 high with its foot at (0, 0), y down. Spirits are light and fade at the foot; mortal things are dark, with small lamps.
/// A new hero needs 5 to 25 strokes: first the outline, then two or three inner lines, one pair of eyes at most.
/// </summary>
internal abstract class Hero
{
    private readonly List<HeroPart> _parts = [];

    public virtual bool IsSpirit => true;

    /// Units above the usual place, and how much larger than usual.
    public virtual (double Up, double Size) Lift => (0, 1);

    /// Looks to one side, so it turns towards the light.
    public virtual bool HasDirection => false;

    /// Some pictures show smaller companions further off.
    public virtual bool ComesInNumbers => false;

    protected SceneRandom Random { get; private set; } = null!;

    public IReadOnlyList<HeroPart> Draw(SceneRandom random)
    {
        Random = random;
        Draw();
        return _parts;
    }

    protected abstract void Draw();

    protected void Body(Shape shape, double opacity = 1) => Add(HeroRole.Body, shape, opacity);
    protected void Core(Shape shape, double opacity = 1) => Add(HeroRole.Core, shape, opacity);
    protected void Line(Shape shape, double opacity = 1) => Add(HeroRole.Line, shape, opacity);
    protected void Dark(Shape shape, double opacity = 1) => Add(HeroRole.Dark, shape, opacity);
    protected void Shadow(Shape shape, double opacity = 1) => Add(HeroRole.Shadow, shape, opacity);
    protected void Lamp(Shape shape, double opacity = 1) => Add(HeroRole.Lamp, shape, opacity);
    protected void Sail(Shape shape, double opacity = 1) => Add(HeroRole.Sail, shape, opacity);
    protected void Vine(Shape shape, double opacity = 1) => Add(HeroRole.Vine, shape, opacity);

    protected void Add(HeroRole role, Shape shape, double opacity = 1) => _parts.Add(new(role, shape, opacity));

    /// <summary>Bright dots at random places.</summary>
    protected void Sparks(int count, double left, double right, double top, double bottom, double smallest, double largest, double opacity)
    {
        for (int i = 0; i < count; i++)
            Core(Pen.Circle(Random.Between(left, right), Random.Between(top, bottom), Random.Between(smallest, largest)), opacity);
    }
}
