using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece travels from land to land.</summary>
public class MovePieceActionView : GameActionView<MovePieceAction>;
