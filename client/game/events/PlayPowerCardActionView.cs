using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The played card is shown by the action that moves it.</summary>
public class PlayPowerCardActionView : GameActionView<PlayPowerCardAction>;
