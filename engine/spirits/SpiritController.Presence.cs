namespace Quillmarsh.Emberveil.Engine.Controller;

// The presence of a spirit, and the track that it uncovers as it leaves for the island.
public abstract partial class SpiritController
{
    /// <summary>Wherever it lies.</summary>
    public IEnumerable<PresenceController> PresenceControllers => Spirit.Presence.Select(FindPieceController).OfType<PresenceController>();
    public IEnumerable<PresenceController> PresenceOnTracks =>
        PresenceControllers.Where(presence => presence.OwnerLocationController is PresenceTrackNodeController);
    public IEnumerable<PresenceController> PresenceOnIsland => PresenceControllers.Where(presence => presence.IsOnIsland);

    /// <summary>How many presence the spirit may have on the island; none without a limit.</summary>
    public virtual int? PresenceLimit => null;

    public IReadOnlyList<PresenceTrackNodeController> PresenceTrackNodeControllers { get; }

    public IEnumerable<PresenceTrackNodeController> GetAllUncoveredNodesOnTracks(Func<PresenceTrackNodeController, bool> criteria) =>
        PresenceTrackNodeControllers.Where(node => criteria(node) && node.IsUncovered);

    public int GetEnergyPerTurn() => Rules.GetSpiritEnergyPerTurn(this);

    public int GetCardPlaysPerTurn() => Rules.GetSpritCardPlaysPerTurn(this);

    /// <summary>The presence that may leave the track now: a track is uncovered from its front.</summary>
    public virtual IEnumerable<PresenceController> GetAddablePresence(BaseController? source) =>
        PresenceTrackNodeControllers.Where(node => node.IsCovered && node.CanNodeBeUncovered).Select(node => node.PresenceController!);

    /// <summary>Only powers bring presence into an ocean. Whoever ignores the restrictions has seen to that before.</summary>
    public virtual bool CanMovePresenceToLand(BaseController? source, LandController land, bool ignoreLandTypeRestrictions) =>
        !land.IsOcean || source is UsePowerAction or BaseControllerSourced { SourceUsePowerAction: not null };
}
