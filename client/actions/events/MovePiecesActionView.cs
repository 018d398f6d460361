using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces travel from land to land, one after another.</summary>
public class MovePiecesActionView : GameActionView<MovePiecesAction>;
