/*
 * Records music from a stage into WAV files. Run takes either a folder alone, for one file per
 * phase, or a folder with a number of spirits, for one whole game. Record prepares the stage and
 * the sound, hands the stage to the chosen recording and resets it afterwards. The phases share
 * one director and follow each other in the order of the list, so each starts from the state that
 * the one before has left.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Writes a minute of each phase of a game, or a whole short game, as it sounds there, into WAV files: for listening, and for pictures of the sound.</summary>
internal static class MusicCommand
{
    private const int Well = 0, WrongUse = 2;
    private const int Seconds = 60;
    private const string SpiritsArgument = "--spirits";

    public static int Run(string[] arguments)
    {
        if (arguments is [var name])
            return Record(name, stage => RecordPhases(stage, name));

        // The number must lie between 1 and the count of balanced boards. The arguments "out
        // --spirits 2" write game-2.wav into the folder out; anything else prints the usage and
        // returns 2.
        if (arguments is [var folder, SpiritsArgument, var number] && int.TryParse(number, out int spirits) && spirits >= 1 && spirits <= GameConstants.AvailableBalancedBoards.Count)
            return Record(folder, stage => RecordGame(stage, folder, spirits));

        Console.Error.WriteLine(GalleryOptions.Usage);
        return WrongUse;
    }

    private static int Record(string folder, Action<Stage.Stage> record)
    {
        Directory.CreateDirectory(folder);
        var stage = Stage.Stage.Start(1920, 1080);
        GameAssets.Register();
        (Sound.Mixer.HasOutput, Sound.Mixer.HasDevice) = (true, true);
        // Both recordings dispose of their recorders before they return, so no recorder outlives
        // the stage that is reset next.
        record(stage);
        Stage.Stage.Reset();
        return Well;
    }

    private static void RecordGame(Stage.Stage stage, string folder, int spirits)
    {
        using var recorder = new WaveRecorder(stage, Path.Combine(folder, $"game-{spirits}.wav"));
        new RecordedGame(recorder).Play(spirits);
    }

    private static void RecordPhases(Stage.Stage stage, string folder)
    {
        var node = new Node("Music");
        var director = node.Add<MusicSwitchPoints>();
        Scenes.Keep(node);
        stage.Advance(0);

        foreach (var (phase, begin) in Phases)
        {
            // The phase begins before its recorder is made. The recorder is disposed of at the end
            // of each round, so one file is finished before the next phase changes the music.
            begin(director);
            using var recorder = new WaveRecorder(stage, Path.Combine(folder, phase + ".wav"));
            recorder.Record(Seconds);
            Console.WriteLine($"{phase,-10}{string.Join(", ", Sound.Playing(GameConstants.MusicCategory).Select(static voice => voice.Item))}");
        }
    }

    private static IReadOnlyList<(string Name, Action<MusicSwitchPoints> Begin)> Phases =>
    [
        ("menu", static _ => MusicHelper.EnsureStemsPlaying(GameConstants.MusicStemsDefault)),
        ("invaders", static director =>
        {
            // The spirits are set only here, on the director that the later phases use as well, so
            // moving this entry would change what those start from.
            director.SetSpirits(["RiverSurgesInSunlight", "Thunderspeaker"]);
            director.ConfigureForInvaders();
        }),
        ("spirits", static director => director.ConfigureForSpiritsActing()),
        ("zezir", static director => director.StartBedZezir(director)),
        ("victory", static director => End(director, GameConstants.MusicEndGameVictory)),
        ("defeat", static director => End(director, GameConstants.MusicEndGameDefeat)),
    ];

    private static void End(MusicSwitchPoints director, string ending)
    {
        // Switch points are turned off before the stems are emptied and the ending starts. Nothing
        // turns them on again here, which is why the two endings stand last in the list.
        director.UseSwitchPoints = false;
        MusicHelper.EnsureStemsPlaying([]);
        MusicHelper.EnsureMusicIsPlaying(ending);
    }
}
