using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lights, rings and signs on the island that say where something happens and what has changed. They never outlive their step.</summary>
public class EventMarks : Component
{
    public IslandView IslandView = null!;

    /// <summary>A state begins: the traces of the last one go, and the lands that it concerns light up one after another.</summary>
    public void BeginStep(StateController state)
    {
    }

    public void SetActive(LandController land)
    {
    }

    public void SetDone(LandController land)
    {
    }

    public void SetHeldOff(LandController land)
    {
    }

    public void MarkArrival(PieceView view)
    {
    }

    /// <summary>Call it before the piece view goes.</summary>
    public void MarkLoss(PieceView view)
    {
    }
}
