using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What only one scenario does.</summary>
public class ScenarioUniqueActionView : GameActionView<ScenarioUniqueAction>;
