/*
 * Lists scenes that each name a kind of question, some narrowed by a condition, and the table at
 * which it is to come up: spirits, boards and, where given, turn and seed. They share ShowHints as
 * their Open step, which switches the hints on for the screen it gets.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Hints of later games at the questions that bring them up. They leave free what can be clicked.</summary>
public sealed class HintScenes : ISceneTable
{
    /// <summary>
    /// Spirits takes these names joined by spaces. They must stay constants, because the pattern
    /// for "hint-effects" compares with Shadows.
    /// </summary>
    private const string River = "RiverSurgesInSunlight", Earth = "VitalStrengthOfTheEarth", Lightning = "LightningsSwiftStrike", Thunder = "Thunderspeaker", Shadows = "ShadowsFlickerLikeFlame";

    /// <summary>
    /// Each entry names as many boards as spirits. The scenes are created anew whenever the
    /// property is read.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new QuestionScene<DealDamageActivation>("hint-damage") { Spirits = Lightning, Boards = "A", Turn = 1, Open = ShowHints },
        new QuestionScene<GatherPiecesActivation>("hint-gather") { Spirits = $"{River} {Thunder}", Boards = "A B", Turn = 1, Open = ShowHints },
        new QuestionScene<PushPiecesActivation>("hint-push") { Spirits = $"{River} {Thunder} {Earth}", Boards = "A B C", Turn = 2, Open = ShowHints },
        new QuestionScene<SelectCardActivation>("hint-major", static question => question.SelectCardReason == SelectCardReason.ForgetPower) { Spirits = River, Boards = "A", HasFixedOrder = true, Seed = 3, Open = ShowHints },
        new QuestionScene<SelectLocationActivation>("hint-blight", static question => question.SelectLocationReason == SelectLocationReason.CascadingBlight && question.LocationChoices.Any(static land => land.PresenceControllersInPlay.Any())) { Spirits = River, Boards = "A", Seed = 3, Open = ShowHints },
        new QuestionScene<SelectEffectActivation>("hint-effects", static question => question is { SourceCardController: PowerCardController, DecisionMakers: [{ Identifier: Shadows }, ..] })
        {
            // Shadows must be among the spirits, since the condition wants it as the first
            // decision maker; others may follow it.
            Spirits = $"{Lightning} {Thunder} {Earth} {Shadows}", Boards = "A B C D", Open = ShowHints,
        },
    ];

    private static void ShowHints(GameViewController screen)
    {
        // The hints must be on before the displays are updated, so that the update already finds
        // them enabled.
        screen.TutorialManager!.EnablePostTutorialHints(true);
        screen.UpdateActivationDisplays();
    }
}
