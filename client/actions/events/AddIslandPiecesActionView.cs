using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Explorers land, buildings rise, Zezir come.</summary>
public class AddIslandPiecesActionView : GameActionView<AddIslandPiecesAction>;
