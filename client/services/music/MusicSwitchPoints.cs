using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Directs the music of a game: the state of the game decides which roles play, the spirits' open decisions who has the lead.
/// At fixed points of the music the lead may pass to another spirit without cutting a phrase.
/// </summary>
public sealed partial class MusicSwitchPoints : Component, IStep
{
    /// <summary>Seconds before a switch point: there the leads are silent, and the next one is fully there when its phrase begins.</summary>
    private const float Ahead = 1;

    /// <summary>Seconds until the switch points come again. Leads and supports last twice as long.</summary>
    private const float Round = 96;

    private readonly List<object> _zezirPlayers = [];
    private List<string> _spiritIdentifiers = [];
    private (string? Lead, string Support) _asked;
    private double _previousTime;

    /// <summary>Where the music begins if there was silence: an index of the switch points.</summary>
    public int StartMusicAtSwitchPoint { get; set; }

    /// <summary>Seconds within the music: it has four parts.</summary>
    public IReadOnlyList<float> SwitchPoints { get; set; } = [0, 24, 48, 72];

    public bool UseSwitchPoints { get; set; } = true;
    public SwitchPolicy LeadSwitchPolicy { get; set; } = SwitchPolicy.SpiritActivity;

    /// <summary>Shows developers the counters.</summary>
    public Label? DebugText { get; set; }

    public bool ShowDebug { get; set; }

    /// <summary>−1 when the last one has passed and the music hasn't begun again.</summary>
    public float NextSwitchPoint { get; private set; }

    public int SwitchPointIndex { get; private set; }

    /// <summary>Seconds in which the lead stays as it is; none when it may change.</summary>
    public float? DelaySwitching { get; private set; }

    public MusicConfiguration Configuration { get; private set; }

    // The stem of each role.
    public string? Lead { get; private set; }
    public string Support { get; private set; } = GameConstants.MusicSupportSpirits;
    public string BedInvaders { get; } = GameConstants.MusicBedInvaders;
    public string BedIsland { get; } = GameConstants.MusicBedIsland;
    public string BedZezir { get; } = GameConstants.MusicBedZezir;

    public string? CurrentLeadSpirit { get; private set; }
    public string CurrentSupportSpirit { get; private set; } = "";

    public bool PlayLead => Configuration is MusicConfiguration.SpiritPhase or MusicConfiguration.SpiritsActing;
    public bool PlaySupport => PlayLead;
    public bool PlayInvaders => Configuration == MusicConfiguration.Invaders;
    public bool PlayIsland => Configuration != MusicConfiguration.GameOver;
    public bool PlayZezir => _zezirPlayers.Count > 0;

    void IStep.Step()
    {
        if (UseSwitchPoints && LeadSwitchPolicy != SwitchPolicy.NeverSwitch && SpiritActivity.Count > 0 && MusicHelper.IsPlayingMusic())
            FollowMusic();

        if (ShowDebug && DebugText != null)
            DebugText.Text = string.Concat(SpiritActivity.Select(static spirit => $"{spirit.spiritIdentifier}: {spirit.activityLevel}\n"));

        DebugText?.Node.SetActive(ShowDebug);
    }

    /// <summary>The game that is shown now.</summary>
    public void SetSpirits(IEnumerable<string> spiritIdentifiers)
    {
        var spirits = spiritIdentifiers.ToList();
        bool isSameGame = spirits.SequenceEqual(_spiritIdentifiers);
        _spiritIdentifiers = spirits;
        SpiritActivity = [.. spirits.Select(static spirit => new SpiritActivity(spirit))];
        UseSwitchPoints = true;

        // After an undo the music goes on as if nothing had happened.
        if (!isSameGame)
        {
            SetLeadSpirit(spirits[0]);
            SetSupportSpirit(spirits[^1]);
        }

        // Events of the game before may have been interrupted.
        if (PlayZezir)
            ResetBedZezir();
    }

    public void ConfigureForState(StateController? state)
    {
        if (state == null || state.IsState(StateType.PlayerSetup))
            ConfigureForOtherSituation();
        else if (state.IsInvaderState)
            ConfigureForInvaders();
        else if (state.PhaseType == PhaseType.Spirit)
            ConfigureForSpiritPhase();
        else
            ConfigureForSpiritsActing();
    }

    public void ConfigureForOtherSituation() => Configure(MusicConfiguration.Other);
    public void ConfigureForTutorial() => Configure(MusicConfiguration.Tutorial);
    public void ConfigureForInvaders() => Configure(MusicConfiguration.Invaders);
    public void ConfigureForSpiritPhase() => Configure(MusicConfiguration.SpiritPhase);

    public void ConfigureForSpiritsActing()
    {
        if (Configuration != MusicConfiguration.SpiritsActing)
            SetLeadSpirit(CurrentLeadSpirit);

        Configure(MusicConfiguration.SpiritsActing);
    }

    /// <summary>The ending stands alone: nobody takes back the Zezir's music after the last event.</summary>
    public void ConfigureForGameOver(GameOverAction gameOver)
    {
        if (Configuration == MusicConfiguration.GameOver)
            return;

        UseSwitchPoints = false;
        Configuration = MusicConfiguration.GameOver;
        MusicHelper.EnsureStemsPlaying([]);
        MusicHelper.EnsureMusicIsPlaying(gameOver.IsVictory ? GameConstants.MusicEndGameVictory : GameConstants.MusicEndGameDefeat);
    }

    /// <summary>The Zezir's music plays as long as somebody asks for it.</summary>
    public void StartBedZezir(object player)
    {
        Log.Debug($"MusicSwitchPoints.StartBedZezir(): {player}");
        _zezirPlayers.Add(player);
        UpdateMusic();
    }

    public void StopBedZezir(object player)
    {
        Log.Debug($"MusicSwitchPoints.StopBedZezir(): {player}");

        if (_zezirPlayers.Remove(player))
            UpdateMusic();
    }

    public void ResetBedZezir()
    {
        _zezirPlayers.Clear();
        UpdateMusic();
    }

    /// <summary>Asks for exactly those stems that belong to the present situation.</summary>
    public void UpdateMusic()
    {
        // The ending is no stem and would be stopped.
        if (Configuration == MusicConfiguration.GameOver)
            return;

        _asked = (Lead, Support);

        if (!MusicHelper.IsPlayingMusic())
            SwitchPointIndex = StartMusicAtSwitchPoint;

        MusicHelper.EnsureStemsPlaying([.. ChooseStems()], SwitchPoints[StartMusicAtSwitchPoint]);
    }

    protected override void OnCreated() => NextSwitchPoint = SwitchPoints[0];

    /// <summary>After the game come the menus.</summary>
    protected override void OnDestroyed() => AudioController.Instance?.Music.Expect(GameConstants.MusicStemsDefault);

    private void Configure(MusicConfiguration configuration)
    {
        if (Configuration == configuration)
            return;

        Configuration = configuration;
        UpdateMusic();
    }

    private IEnumerable<string> ChooseStems()
    {
        if (PlayLead && Lead != null)
            yield return Lead;

        if (PlaySupport && !PlayZezir)
            yield return Support;

        if (PlayInvaders)
            yield return BedInvaders;

        if (PlayIsland)
            yield return BedIsland;

        if (PlayZezir)
            yield return BedZezir;
    }
}
