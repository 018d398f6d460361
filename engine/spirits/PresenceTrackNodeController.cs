using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PresenceTrackNodeController(GameController g, PresenceTrackNode node) : LocationController(g, node)
{
    public PresenceTrackNode PresenceTrackNode => (PresenceTrackNode)Location;
    public int? Number => throw new NotImplementedException();
    public TrackNodeType TrackNodeType => throw new NotImplementedException();
    public bool IsEnergyPerTurn => throw new NotImplementedException();
    public bool IsCardPlaysPerTurn => throw new NotImplementedException();
    public IEnumerable<ElementType>? ElementTypes => throw new NotImplementedException();
    public SpiritController OwnerSpiritController => throw new NotImplementedException();
    public PresenceController? PresenceController => throw new NotImplementedException();
    public bool IsCovered => throw new NotImplementedException();
    public bool IsUncovered => throw new NotImplementedException();
    public IEnumerable<PresenceTrackNodeController>? NextNodes => throw new NotImplementedException();
    public IEnumerable<string>? RequiredNodeIdentifiers => throw new NotImplementedException();
    public IEnumerable<PresenceTrackNodeController>? RequiredNodes => throw new NotImplementedException();
    public bool CanNodeBeUncovered => throw new NotImplementedException();
}
