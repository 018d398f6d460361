using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Nothing to see: the game is ready.</summary>
public class CompleteSetupActionView : GameActionView<CompleteSetupAction>;
