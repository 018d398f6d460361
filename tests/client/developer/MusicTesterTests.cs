/*
 * Loads the music tester's scene with silent stems, picks another lead by pointer and lets time
 * pass to hear when the change comes. SilentMusic tells which stems sound at a given moment, so
 * the test needs no audio.
 */
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Developer;

/// <summary>Developers listen to the director.</summary>
public sealed class MusicTesterTests : ViewTest
{
    /// <summary>The new lead waits until its phrase begins, in the second half of the stems as in the first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(96)]
    public void TheLeadChangesAtTheNextSwitchPoint(int secondsBefore)
    {
        const string river = "Lead-RiverSurgesInSunlight", earth = "Lead-VitalStrengthOfTheEarth";
        SilentMusic.Add(river, earth, "Support-RiverSurgesInSunlight", GameConstants.MusicBedIsland);
        Scenes.Register(MusicTesterScene.Name, MusicTesterScene.Build);
        Scenes.Load(MusicTesterScene.Name);
        Frame();
        var tester = Player.Find<MusicTesterToolkitViewController>();

        Player.Click(tester.StartButton);
        Wait(secondsBefore);
        Player.Click(tester.EarthToggle);
        Wait(20);
        // After 20 seconds the old lead still sounds although its toggle is already off: the
        // toggles show the choice, not the sound. The switch point lies within the 4 seconds that
        // follow.
        Assert.Contains(river, SilentMusic.Sounding);
        Assert.False(tester.RiverToggle.IsOn);
        Wait(4);
        Assert.Contains(earth, SilentMusic.Sounding);
        Assert.DoesNotContain(river, SilentMusic.Sounding);
        SilentMusic.AssertInStep();

        tester.StopMusic();
        // The stems needn't fall silent at once, but must have done so after 2.1 seconds.
        Wait(2.1f);
        Assert.Empty(SilentMusic.Sounding);
    }
}
