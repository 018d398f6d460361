using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The rules at work; each of their actions is shown by itself.</summary>
public class RuleActionView : GameActionView<RuleAction>;
