using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>A lasting effect gets its icon on lands and panels.</summary>
public class AddStatusEffectActionView : GameActionView<AddStatusEffectAction>;
