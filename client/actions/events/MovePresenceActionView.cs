using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Presence flies from its track to a land, or from land to land.</summary>
public class MovePresenceActionView : GameActionView<MovePresenceAction>;
