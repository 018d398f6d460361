using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The blight card stands large before its effect begins.</summary>
public class ResolveBlightCardEffectActionView : GameActionView<ResolveBlightCardEffectAction>;
