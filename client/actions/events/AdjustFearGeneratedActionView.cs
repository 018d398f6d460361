using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Fear flies from the land to its counter.</summary>
public class AdjustFearGeneratedActionView : GameActionView<AdjustFearGeneratedAction>;
