using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class Effect(GameController? gameController, string description, Func<Routine> method, Func<bool>? criteria = null) : BaseController(gameController)
{
    public override BaseModel? BaseModel => null;
    public override string? Identifier => Description;
    public override string? Title => Description;
    public string Description { get; } = description;
    public Func<Routine> Method { get; } = method;
    public Func<bool>? Criteria { get; } = criteria;
}
