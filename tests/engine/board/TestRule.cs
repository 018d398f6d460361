/*
 * Stands in for a card or power that interferes with the rules. The constructor stores one answer
 * and registers for the given questions, after which the game calls the matching override when it
 * asks. An answer of another type than the question wants turns into null, which means no opinion.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>A rule that changes other rules: it gives one answer to everything it is asked.</summary>
internal sealed class TestRule : BaseController
{
    /// <summary>
    /// Kept as an object so that one class can serve yes or no, number and terrain questions.
    /// </summary>
    private readonly object? _answer;

    public TestRule(GameController game, object? answer, params AskType[] questions)
        : base(game)
    {
        _answer = answer;

        // A question that is named twice is registered twice, and the answer is already stored by
        // then.
        foreach (var question in questions)
            AddToAskList(question);
    }

    public override BaseModel? BaseModel => null;

    /// <summary>
    /// The cast with "as" doesn't throw: an answer of 2 gives 2 for the power range, but null here.
    /// </summary>
    public override bool? AskIfLandIsInPlay(BaseController? source, LandController land) => _answer as bool?;

    public override bool? AskIfLandCanBeRavaged(LandController landController) => _answer as bool?;

    public override bool? AskIfShouldReplaceEnding(EndingResult endingResult) => _answer as bool?;

    public override bool? AskIfPowerMeetsElementalThreshold(PowerController power) => _answer as bool?;

    public override bool? AskIfContainsSacredSite(SpiritController spirit, LandController land, bool forPowerTargeting) => _answer as bool?;

    public override LandType? AskForLandType(LandController land) => _answer as LandType?;

    public override int? AskPowerRange(BaseController? source, PowerController power) => _answer as int?;

    public override int? AskForDefenseValueAdjustment(LandController land) => _answer as int?;

    public override int? AskForSpiritEnergyPerTurnAdjustment() => _answer as int?;
}
