using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The card is shown by the action that moves it back.</summary>
public class UnplayPowerCardActionView : GameActionView<UnplayPowerCardAction>;
