using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Blight breaks out of the ground of a land.</summary>
public class AddBlightActionView : GameActionView<AddBlightAction>;
