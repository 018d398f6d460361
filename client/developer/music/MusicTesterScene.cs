/*
 * Builds a screen with two buttons and two toggles for trying out the music. Build creates the
 * controls and wires them to the controller's methods, which do the actual work on the switch
 * points; Run opens the scene through TestScenes.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The scene in which developers listen to the music. The program opens on it when its argument says so.</summary>
public static class MusicTesterScene
{
    public const string Name = "MusicTester", Argument = "--music";

    /// <returns>An exit code for the program.</returns>
    public static int Run() => TestScenes.Open(Name, Build, LogLevel.Warning);

    public static void Build(Scene scene)
    {
        var tester = scene.AddScreen<MusicTesterToolkitViewController>(ScreenPictures.Night);
        tester.MusicSwitchPoints = tester.Node.Add<MusicSwitchPoints>();
        var frame = tester.Node.AddFrame();
        tester.StartButton = frame.Button("Start", 700, 380, 240, 60, isMain: true).OnClick(tester, tester.StartMusic);
        frame.Button("Stop", 980, 380, 240, 60).OnClick(tester, tester.StopMusic);
        tester.RiverToggle = AddToggle(frame, "River leads", 480, tester.SetRiverToggle);
        tester.EarthToggle = AddToggle(frame, "Earth leads", 550, tester.SetEarthToggle);
        // Comes after both toggles and the switch points are assigned: SetRiverToggle switches the
        // Earth toggle off and sets the lead spirit, so it needs all of them.
        tester.RiverToggle.IsOn = true;
    }

    private static Toggle AddToggle(Node frame, string text, float top, Action<bool> choose)
    {
        frame.Line(text, 700, top, 300, 50, 24, Weight.Medium, Palette.Bone, align: 0);
        var toggle = frame.Switch(1130, top);
        toggle.Changed += choose;
        return toggle;
    }
}
