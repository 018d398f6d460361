using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The energy of a spirit counts up.</summary>
public class GainEnergyActionView : GameActionView<GainEnergyAction>;
