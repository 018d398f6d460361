using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What has been chosen for a push so far.</summary>
public sealed class PushActivationState
{
    public OrderedDictionary<PieceController, LocationController> SelectedPieces { get; } = [];

    /// <summary>Clicked, and waiting for its land.</summary>
    public PieceController? ClickedPiece { get; set; }
}
