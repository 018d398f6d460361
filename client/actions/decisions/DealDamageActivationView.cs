using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player spreads damage over pieces, point by point.</summary>
public class DealDamageActivationView : ActivationView<DealDamageActivation, OrderedDictionary<DamageTargetController, int>>;
