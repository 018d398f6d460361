using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The icon of an effect that has ended vanishes.</summary>
public class ExpireStatusEffectActionView : GameActionView<ExpireStatusEffectAction>;
