using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces are destroyed one after another.</summary>
public class DestroyPiecesActionView : GameActionView<DestroyPiecesAction>;
