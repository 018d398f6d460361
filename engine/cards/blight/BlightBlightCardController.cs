using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The pool of blight of a game without a blight card. It never turns over.</summary>
public sealed class BlightBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight);
