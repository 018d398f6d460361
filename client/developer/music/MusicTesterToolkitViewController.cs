using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>For listening to the director with one of two spirits in the lead. A new lead comes at the next switch point, as in a game.</summary>
public sealed class MusicTesterToolkitViewController : ViewController
{
    private const string River = "RiverSurgesInSunlight", Earth = "VitalStrengthOfTheEarth";

    // Set by the builder.
    public MusicSwitchPoints MusicSwitchPoints = null!;
    public Button StartButton = null!;
    public Toggle RiverToggle = null!;
    public Toggle EarthToggle = null!;

    public void StartMusic()
    {
        MusicSwitchPoints.SetSpirits([River, Earth]);
        MusicSwitchPoints.SetSupportSpirit(River);
        SetNextLeadSpirit();
        MusicSwitchPoints.ConfigureForSpiritsActing();
        MusicSwitchPoints.UpdateMusic();
    }

    public void SetNextLeadSpirit() => MusicSwitchPoints.SetLeadSpirit(EarthToggle.IsOn ? Earth : River);

    public void StopMusic()
    {
        Log.Debug("STOP MUSIC");
        AudioHelper.FadeOutMusicAndEffects();
    }

    public void SetRiverToggle(bool isOn) => Choose(isOn, EarthToggle);

    public void SetEarthToggle(bool isOn) => Choose(isOn, RiverToggle);

    private void Choose(bool isOn, Toggle other)
    {
        if (!isOn)
            return;

        other.IsOn = false;
        SetNextLeadSpirit();
    }
}
