using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One of the options of a "choose one" rule. It is on offer while its criterion holds.</summary>
public class Effect(GameController? gameController, string description, Func<Routine> method, Func<bool>? criteria = null) : BaseController(gameController)
{
    public override BaseModel? BaseModel => null;
    public override string Identifier => Description;
    public override string Title => Description;
    public string Description { get; } = description;

    /// <summary>Builds the routine that carries the option out.</summary>
    public Func<Routine> Method { get; } = method;
    public Func<bool>? Criteria { get; } = criteria;
}
