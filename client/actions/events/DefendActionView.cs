using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The badge of a land shows its new defence.</summary>
public class DefendActionView : GameActionView<DefendAction>;
