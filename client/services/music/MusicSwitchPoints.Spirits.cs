using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Who has the lead, and who accompanies.
public sealed partial class MusicSwitchPoints
{
    /// <summary>What each decision counted when it was offered.</summary>
    private readonly Dictionary<Activation, int> _activations = [];

    private readonly GameRandom _random = new(unchecked((int)DateTime.Now.ToFileTime()));

    /// <summary>One counter for each spirit, in the game's order.</summary>
    public List<SpiritActivity> SpiritActivity { get; private set; } = [];

    public void HandleActivation(Activation activation)
    {
        if (_activations.TryAdd(activation, WeighActivity(activation)))
            AdjustActivity(activation, _activations[activation]);
    }

    public void HandleActivations(IEnumerable<Activation> activations)
    {
        foreach (var activation in activations)
            HandleActivation(activation);
    }

    public void HandleDeactivation(Activation activation)
    {
        if (_activations.Remove(activation, out int activity))
            AdjustActivity(activation, -activity);
    }

    /// <param name="delaySwitching">The lead stays for a moment: after an undo the same spirit will have the same decisions.</param>
    public void ResetSpiritActivity(bool delaySwitching)
    {
        DelaySwitching = delaySwitching && Lead != null ? 1 : null;

        foreach (var spirit in SpiritActivity)
            spirit.AdjustActivityLevel(-spirit.activityLevel);

        if (DelaySwitching == null)
            UpdateLeadIfInSpiritPhase();

        if (ShowDebug)
            DebugText?.Text = "";
    }

    /// <summary>None silences the lead; who had it last is remembered.</summary>
    public void SetLeadSpirit(string? spiritIdentifier)
    {
        CurrentLeadSpirit = spiritIdentifier ?? CurrentLeadSpirit;
        Lead = spiritIdentifier == null ? null : FindLead(spiritIdentifier);
    }

    public void SetSupportSpirit(string spiritIdentifier)
    {
        CurrentSupportSpirit = spiritIdentifier;
        Support = FindSupport(spiritIdentifier);
        ExpectMusic();
    }

    public void SetLead(string? stem) => Lead = stem;
    public void SetSupport(string stem) => Support = stem;
    public void SetLeadToMostActiveSpirit() => SetLeadSpirit(GetMostActiveSpirit());

    /// <summary>None while nobody can do anything. Among equals the one who leads goes on.</summary>
    public string? GetMostActiveSpirit()
    {
        int most = 0;

        foreach (var spirit in SpiritActivity)
            most = Math.Max(most, spirit.activityLevel);

        if (most == 0)
            return null;

        var spirits = SpiritActivity.Where(spirit => spirit.activityLevel == most).Select(static spirit => spirit.spiritIdentifier).ToList();
        return CurrentLeadSpirit != null && spirits.Contains(CurrentLeadSpirit) ? CurrentLeadSpirit : spirits.TakeRandomFirstOrDefault(_random);
    }

    public int GetSpiritActivityLevel(string? spiritIdentifier)
    {
        foreach (var spirit in SpiritActivity)
            if (spirit.spiritIdentifier == spiritIdentifier)
                return spirit.activityLevel;

        return 0;
    }

    /// <summary>While events are shown nobody can decide anything: who leads goes on, or no phrase would come to its end.</summary>
    public void UpdateLeadIfInSpiritPhase()
    {
        if (Configuration == MusicConfiguration.SpiritPhase
            && (Lead == null || GetSpiritActivityLevel(CurrentLeadSpirit) == 0)
            && GetMostActiveSpirit() is { } spirit)
            SetLeadSpirit(spirit);
    }

    private static int WeighActivity(Activation activation)
    {
        if (!activation.DoesAffectIsland || !activation.IsEnabled)
            return 0;

        return activation.IsExclusive ? GameConstants.LargeSpiritActivity : GameConstants.SmallSpiritActivity;
    }

    private static string FindStem(string role, string spiritIdentifier, IReadOnlyList<string> own, string common) =>
        own.Contains(role + spiritIdentifier) ? role + spiritIdentifier : common;

    private static string FindLead(string spiritIdentifier) =>
        FindStem("Lead-", spiritIdentifier, GameConstants.MusicLeadIdentifiers, GameConstants.MusicLeadSpirits);

    private static string FindSupport(string spiritIdentifier) =>
        FindStem("Support-", spiritIdentifier, GameConstants.MusicSupportIdentifiers, GameConstants.MusicSupportSpirits);

    private void AdjustActivity(Activation activation, int amount)
    {
        if (amount == 0 || SpiritActivity.Count == 0)
            return;

        foreach (var decider in activation.DecisionMakers)
            SpiritActivity.Find(spirit => spirit.spiritIdentifier == decider.Identifier)?.AdjustActivityLevel(amount);

        if (Configuration == MusicConfiguration.SpiritPhase)
            UpdateMusic();
    }

    private void FollowMusic()
    {
        if (MusicHelper.GetAudioTime() is { } music)
        {
            double time = music % Round;

            // It has begun again.
            if (time < _previousTime)
                (SwitchPointIndex, NextSwitchPoint) = (0, SwitchPoints[0]);

            if (NextSwitchPoint >= 0 && time >= NextSwitchPoint - Ahead)
                PassSwitchPoint(isMissed: time > NextSwitchPoint);
            else if (DelaySwitching == null)
                FollowActivity();

            _previousTime = time;
        }

        DelaySwitching = DelaySwitching > Clock.Delta ? DelaySwitching - Clock.Delta : null;
    }

    /// <param name="isMissed">A game may begin anywhere in the music of the menus: what lies behind is only counted.</param>
    private void PassSwitchPoint(bool isMissed)
    {
        if (!isMissed && NextSwitchPoint > 0 && Configuration != MusicConfiguration.SpiritPhase && DelaySwitching == null)
        {
            SetLeadSpirit(LeadSwitchPolicy == SwitchPolicy.AlwaysSwitch ? FindSpiritAfter(CurrentLeadSpirit ?? "") : GetMostActiveSpirit() ?? CurrentLeadSpirit);
            UpdateMusic();
        }

        SwitchPointIndex++;
        NextSwitchPoint = SwitchPointIndex < SwitchPoints.Count ? SwitchPoints[SwitchPointIndex] : -1;

        if (!isMissed && NextSwitchPoint < 0)
            SetSupportSpirit(FindSpiritAfter(CurrentSupportSpirit));
    }

    /// <summary>In their own phase the spirits don't wait for a switch point.</summary>
    private void FollowActivity()
    {
        UpdateLeadIfInSpiritPhase();

        if (Configuration == MusicConfiguration.SpiritPhase && _asked != (Lead, Support))
            UpdateMusic();
    }

    /// <summary>The first one follows the last one, and a stranger.</summary>
    private string FindSpiritAfter(string spiritIdentifier) =>
        _spiritIdentifiers.Count == 0 ? spiritIdentifier : _spiritIdentifiers[(_spiritIdentifiers.IndexOf(spiritIdentifier) + 1) % _spiritIdentifiers.Count];

    /// <summary>Everybody may get the lead at any moment, but only one can be the next to accompany.</summary>
    private void ExpectMusic() => MusicHelper.Expect(
    [
        BedIsland,
        BedInvaders,
        Support,
        .. _spiritIdentifiers.Select(FindLead),
        BedZezir,
        FindSupport(FindSpiritAfter(CurrentSupportSpirit)),
        GameConstants.MusicEndGameVictory,
        GameConstants.MusicEndGameDefeat,
    ]);
}
