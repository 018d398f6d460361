using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The fear card stands large before its effect begins.</summary>
public class ResolveFearCardActionView : GameActionView<ResolveFearCardAction>;
