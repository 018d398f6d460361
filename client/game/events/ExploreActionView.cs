using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The explorers are shown by the action that adds them.</summary>
public class ExploreActionView : GameActionView<ExploreAction>;
