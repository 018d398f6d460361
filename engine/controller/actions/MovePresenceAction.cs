using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MovePresenceAction(GameController g, BaseController? source, IEnumerable<PresenceController> presences, LocationController destination, bool isSpiritHome) : MovePiecesAction(g, source, presences, destination, false, false)
{
    public OrderedDictionary<SpiritController, int> NumberOfCardPlaysBeforeMovingPresence => throw new NotImplementedException();
    public List<(LandController Land, SpiritController Spirit)> AffectedSacredSitesBeforeAction => throw new NotImplementedException();
    public List<(LandController Land, SpiritController Spirit)>? AffectedSacredSitesAfterAction => throw new NotImplementedException();
    public bool IsSpiritHome => isSpiritHome;
    public IEnumerable<PresenceController> PresenceControllers => throw new NotImplementedException();
    public IEnumerable<SpiritController> SpiritsMovingPresence => throw new NotImplementedException();
}
