using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The end: banner, closing scene, and the way to the last screen.</summary>
public class GameOverActionView : GameActionView<GameOverAction>;
