using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Nothing to see: the prompts show how far a spirit is.</summary>
public class ChangeSpiritPhaseStatusActionView : GameActionView<ChangeSpiritPhaseStatusAction>;
