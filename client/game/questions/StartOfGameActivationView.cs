/*
 * Answers the question without the player: arming starts a routine that yields once and then hands
 * the activation on, so the intent follows in a later frame.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Play begins by itself, one frame after everything stands.</summary>
public class StartOfGameActivationView : ActivationView<StartOfGameActivation>
{
    public override bool IsAnsweredByItself(Activation activation) => true;

    protected override void Arm(StartOfGameActivation activation) => Start(Proceed(activation));

    private Routine Proceed(StartOfGameActivation activation)
    {
        yield return null;
        IntendActivation(activation);
    }
}
