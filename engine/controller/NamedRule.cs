namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A rule that players know by its name.</summary>
/// <param name="Owner">On whose card or panel it stands.</param>
/// <param name="Title">Its name there.</param>
/// <param name="Text">What it does. May hold tokens like {Town}.</param>
public sealed record NamedRule(BaseController Owner, string Title, string Text);
