using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The energy of a spirit counts down.</summary>
public class PayEnergyActionView : GameActionView<PayEnergyAction>;
