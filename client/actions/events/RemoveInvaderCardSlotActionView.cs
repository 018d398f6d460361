using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip loses a place for invader cards.</summary>
public class RemoveInvaderCardSlotActionView : GameActionView<RemoveInvaderCardSlotAction>;
