using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>On a tooltip that speaks of lands: as long as it is open, the island shows which ones are meant.</summary>
public class LandsAhead : Component
{
    public StateType Step;

    /// <summary>Instead of a step: a rule that may lose the game there.</summary>
    public CardView? Rule;

    private EventMarks? _marks;

    protected override void OnEnabled()
    {
        if (Node.GetInParents<GameViewController>() is not { GameController: { } rules, Marks: { } marks })
            return;

        _marks = marks;

        if (Rule != null)
            marks.ShowThreatened(this, (Rule.Card as GameModifierController)?.CountLoss()?.Lands ?? []);
        else if (rules.FindStateController(Step) is { } state)
            marks.ShowAhead(this, state);
    }

    protected override void OnDisabled()
    {
        _marks?.HideAhead(this);
        _marks = null;
    }
}
