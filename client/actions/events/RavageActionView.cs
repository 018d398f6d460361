using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The map comes near, and a badge counts what the invaders do.</summary>
public class RavageActionView : GameActionView<RavageAction>;
