using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Sapling;

/// <summary>A spirit whose growth the tests make up. It knows no land that is out of play, so it may live in an ocean.</summary>
public sealed class SaplingSpiritController : SpiritController
{
    public SaplingSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.LandInPlay);

    public override bool? AskIfLandIsInPlay(BaseController? source, LandController land) => true;

    public override bool ShouldSpecialRuleActivationBeEnabled(SpecialRuleActivation activation) => true;

    public override Routine Setup() => GameController!.DoNothing();
}
