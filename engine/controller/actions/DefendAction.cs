/*
 * Adds one Defend of the same amount to each listed land, straight in the model and without a
 * routine. The list is copied when the action is built, so later changes to the caller's sequence
 * don't reach it, and an empty list changes nothing.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Gives lands defence, which takes damage off their ravages until time passes.</summary>
public class DefendAction(GameController gameController, BaseController? source, IEnumerable<LandController> landsToDefend, int amount)
    : GameAction(gameController, source)
{
    public IReadOnlyList<LandController> LandsToDefend { get; } = [.. landsToDefend];
    public int Amount { get; } = amount;

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        // A land that is listed twice gets two entries: [A, A] with amount 2 adds two Defends of
        // 2.
        foreach (var land in LandsToDefend)
            land.Land.AddDefense(new Defend(SourceModel, land.Land, Amount));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"Defend {Amount} in {LandsToDefend.ToCommaList(useWordAnd: true, selectPredicate: land => land.Title)}.";

    public override string ToString() =>
        $"[{GetType().Name}: Source={SourceModel}, LandsToDefend=[{LandsToDefend.ToCommaList(selectPredicate: land => land.Title)}], Amount={Amount}]";
}
