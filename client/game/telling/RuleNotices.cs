using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Names the rules behind what happens, each once in a step, while the game goes on. There are two places, on both sides of the hints. A third
/// rule waits until one of them has been read.
/// </summary>
public class RuleNotices : Component, ILateStep
{
    // Set by the builder.
    /// <summary>Beside the plates of kingdom and scenario, and on the other side.</summary>
    public RuleNotice PlateSide = null!, FarSide = null!;
    public HUDView HUDView = null!;

    /// <summary>The places lie beside it.</summary>
    public HintPanel? HintPanel;

    private readonly HashSet<NamedRule> _told = [];

    /// <summary>How often each was told in this step.</summary>
    private readonly Dictionary<NamedRule, int> _times = [];
    private readonly HashSet<string> _messages = [];
    private readonly List<(NamedRule Rule, bool IsRightTaken)> _waiting = [];

    /// <summary>Where each rule has acted in this step.</summary>
    private readonly Dictionary<NamedRule, HashSet<LandController>> _lands = [];

    /// <summary>For whoever compares it with what happens.</summary>
    internal event Action<NamedRule, IReadOnlyList<LandController>>? Told, TakenBack;

    /// <param name="rule">To be read as soon as there is room.</param>
    /// <param name="isRightTaken">The player watches a land there.</param>
    /// <param name="lands">It acts there.</param>
    public void Tell(NamedRule rule, bool isRightTaken = false, IEnumerable<LandController>? lands = null)
    {
        // The player reads of it elsewhere.
        if (_told.Contains(rule) && !_times.ContainsKey(rule))
            return;

        if (!_lands.TryGetValue(rule, out var known))
            _lands[rule] = known = [];

        IReadOnlyList<LandController> acted = [.. lands ?? []];
        known.UnionWith(acted);
        _times[rule] = _times.GetValueOrDefault(rule) + 1;
        Told?.Invoke(rule, acted);

        if (_told.Add(rule) && PlateSide.Rule != rule && FarSide.Rule != rule && !_waiting.Any(waiting => waiting.Rule == rule))
            _waiting.Add((rule, isRightTaken));
    }

    /// <summary>What the rule was told for doesn't happen after all.</summary>
    /// <param name="rule">Has perhaps acted elsewhere in this step: then it can still be read.</param>
    /// <param name="lands">It doesn't act there.</param>
    public void TakeBack(NamedRule rule, IEnumerable<LandController> lands)
    {
        if (!_times.TryGetValue(rule, out int times))
            return;

        IReadOnlyList<LandController> idle = [.. lands];
        _times[rule] = times - 1;
        _lands[rule].ExceptWith(idle);
        TakenBack?.Invoke(rule, idle);

        if (times > 1)
        {
            FindPlaceOf(rule)?.ForgetLands();
            return;
        }

        _told.Remove(rule);
        Withdraw(rule);
    }

    /// <summary>Answers what the player has just done, however often he does it.</summary>
    public void Answer(NamedRule rule)
    {
        _told.Remove(rule);
        Tell(rule);
    }

    /// <summary>It isn't true any more.</summary>
    public void Withdraw(NamedRule rule)
    {
        _waiting.RemoveAll(waiting => waiting.Rule == rule);
        FindPlaceOf(rule)?.Clear();
    }

    /// <summary>The player reads of it elsewhere.</summary>
    public void TakeAsTold(NamedRule rule) => _told.Add(rule);

    /// <summary>What was named before may be named again. It can still be read.</summary>
    public void BeginStep()
    {
        _told.Clear();
        _lands.Clear();
        _times.Clear();
        _messages.Clear();
    }

    /// <summary>A rule may have the same to say in several lands. Once in a step is enough.</summary>
    /// <returns>Whether it is the first time.</returns>
    public bool TakeAsSaid(string message) => _messages.Add(message);

    /// <summary>For another game.</summary>
    public void Clear()
    {
        BeginStep();
        _waiting.Clear();
        PlateSide.Clear();
        FarSide.Clear();
    }

    /// <summary>For a strip at the upper edge.</summary>
    public void Mirror()
    {
        PlateSide.Node.Rect!.Mirror();
        FarSide.Node.Rect!.Mirror();
    }

    void ILateStep.LateStep()
    {
        float hints = HintPanel?.Node.Rect!.SizeDelta.X ?? HintTemplate.Width;
        bool isHidden = HUDView.GameViewController is { IsStripHidden: true };
        PlateSide.Advance(hints, _waiting.Count > 0, isHidden, HUDView.IsBelowWindow(PlateSide.Node));
        FarSide.Advance(hints, _waiting.Count > 0, isHidden, HUDView.IsBelowWindow(FarSide.Node));

        if (!isHidden && _waiting is [var next, ..] && FindPlace(next.Rule, next.IsRightTaken) is { } place)
        {
            place.Show(next.Rule, HUDView.FindPlate(next.Rule.Owner));
            _waiting.RemoveAt(0);
        }

        ShowLands(PlateSide);
        ShowLands(FarSide);
    }

    /// <summary>The rule may act in more lands while it is being read.</summary>
    private void ShowLands(RuleNotice place)
    {
        if (place.Rule is not { } rule || !_lands.TryGetValue(rule, out var lands))
            return;

        foreach (var land in lands)
            place.ShowLand(land, HUDView.GameViewController?.Marks);
    }

    private RuleNotice? FindPlaceOf(NamedRule rule) => PlateSide.Rule == rule ? PlateSide : FarSide.Rule == rule ? FarSide : null;

    private RuleNotice? FindPlace(NamedRule rule, bool isRightTaken)
    {
        var (first, second) = rule.Owner is GameModifierController && !isRightTaken ? (PlateSide, FarSide) : (FarSide, PlateSide);
        return first.Rule == null ? first : second.Rule == null ? second : null;
    }
}
