using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invaders are more afraid: a new card stands for it.</summary>
public class SetTerrorLevelCardActionView : GameActionView<SetTerrorLevelCardAction>;
