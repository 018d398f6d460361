using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the tutorial has to say in one state of one turn: one moment after the other.</summary>
public sealed class TutorialState
{
    private readonly List<TutorialMoment> _moments;

    internal TutorialState(StateType stateType, int index, JsonElement moments)
    {
        (StateType, Index) = (stateType, index);
        _moments = [.. moments.EnumerateArray().Select(moment => new TutorialMoment(moment, this))];
    }

    public StateType StateType { get; }

    /// <summary>The number of the step, for statistics.</summary>
    public int Index { get; }

    /// <summary>Otherwise it only speaks.</summary>
    public bool AsksForSomething => _moments.Exists(static moment => moment.AsksForSomething);

    internal IEnumerable<TutorialPopup> Popups => _moments.SelectMany(static moment => moment.GetPopups(all: true));

    /// <param name="gc">None looks at nothing but the use of the screen.</param>
    /// <param name="useInitial">The state has just been entered.</param>
    public TutorialMoment? GetApplicableMoment(GameController? gc, bool useInitial) => _moments.Find(moment =>
    {
        Log.Debug($"GetApplicableMoment {useInitial} checking {moment.Name}");
        return !moment.Finished && moment.ShouldStart(gc, useInitial);
    });

    public TutorialMoment? FindBefore(TutorialMoment moment) => _moments.ElementAtOrDefault(_moments.IndexOf(moment) - 1);

    public override string ToString() => string.Join(Environment.NewLine, _moments.Select(static moment => $"  ◦ {moment}"));
}
