namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>What a step does loses the game by a rule of the scenario or the adversary, unless something prevents it.</summary>
/// <param name="End">The step in which the game is lost: the same one, or a later one.</param>
/// <param name="Lands">There it happens. One of them alone may not be enough.</param>
/// <param name="Text">What will be there then, in one sentence.</param>
public sealed record LossAhead(StateController End, IReadOnlyList<LandController> Lands, string Text);
