using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces leave the island alive.</summary>
public class RemoveIslandPiecesActionView : GameActionView<RemoveIslandPiecesAction>;
