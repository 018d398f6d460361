using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>On a tooltip that speaks of lands: as long as it is open, the island shows which ones are meant.</summary>
public class LandsAhead : Component
{
    public StateType Step;

    private EventMarks? _marks;

    protected override void OnEnabled()
    {
        if (Node.GetInParents<GameViewController>() is not { GameController: { } rules, Marks: { } marks } || rules.FindStateController(Step) is not { } state)
            return;

        _marks = marks;
        marks.ShowAhead(this, state);
    }

    protected override void OnDisabled()
    {
        _marks?.HideAhead(this);
        _marks = null;
    }
}
