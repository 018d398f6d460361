using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class MovePresenceActivation(GameController g, BaseController? source, SpiritController spiritMovingPresence, bool isGrowthIcon, int? range, Func<LandController, bool>? landCriteria, bool ignoreLandTypeRestrictions, Func<PresenceController, bool>? presenceCriteria, bool isOptional, bool allowRepositioning, IEnumerable<LocationController>? overrideDestinationChoices) : Activation(g, source, [spiritMovingPresence], false, false, isOptional, isGrowthIcon, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public SpiritController SpiritMovingPresence => spiritMovingPresence;
    public IReadOnlyList<PresenceController> PresenceChoices => throw new NotImplementedException();
    public IReadOnlyList<LocationController> DestinationChoices => throw new NotImplementedException();
    public PresenceController? SelectedPresence => throw new NotImplementedException();
    public LocationController? SelectedDestination => throw new NotImplementedException();
    public int? Range => range;
    public Func<LandController, bool>? LandCriteria => landCriteria;
    public bool IgnoreLandTypeRestrictions => ignoreLandTypeRestrictions;
    public bool AllowUpdatedDestinations => overrideDestinationChoices == null;
    public Func<PresenceController, bool>? PresenceCriteria => presenceCriteria;
    public bool AllowRepositioning => allowRepositioning;
    public void GiveInfo(PresenceController? presenceToMove, LocationController? destination) => throw new NotImplementedException();
    public void UpdateChoices() => throw new NotImplementedException();
    public bool CanPresenceBeMovedToDestination(PresenceController presence, LocationController destination) => throw new NotImplementedException();
}
