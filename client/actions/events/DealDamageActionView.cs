using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Those who are hurt reel.</summary>
public class DealDamageActionView : GameActionView<DealDamageAction>;
