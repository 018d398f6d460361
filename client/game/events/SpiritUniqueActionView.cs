using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What only one spirit does; each of its actions is shown by itself.</summary>
public class SpiritUniqueActionView : GameActionView<SpiritUniqueAction>;
