using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces that bear more or less than usual are marked.</summary>
public class ModifyMaxHealthActionView : GameActionView<ModifyMaxHealthAction>;
