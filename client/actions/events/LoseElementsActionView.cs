using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The elements of a spirit count down.</summary>
public class LoseElementsActionView : GameActionView<LoseElementsAction>;
