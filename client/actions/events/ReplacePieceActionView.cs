using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece leaves, and another takes its place.</summary>
public class ReplacePieceActionView : GameActionView<ReplacePieceAction>;
