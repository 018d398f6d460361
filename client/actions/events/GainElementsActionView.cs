using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The elements of a spirit count up.</summary>
public class GainElementsActionView : GameActionView<GainElementsAction>;
