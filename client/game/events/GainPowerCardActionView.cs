using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The new card is shown by the action that moves it.</summary>
public class GainPowerCardActionView : GameActionView<GainPowerCardAction>;
