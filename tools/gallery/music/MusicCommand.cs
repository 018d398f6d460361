using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Writes a minute of each phase of a game, as it sounds there, into WAV files: for listening, and for pictures of the sound.</summary>
internal static class MusicCommand
{
    private const int Well = 0, WrongUse = 2;
    private const int Seconds = 60;

    public static int Run(string[] arguments)
    {
        if (arguments is not [var folder])
        {
            Console.Error.WriteLine(GalleryOptions.Usage);
            return WrongUse;
        }

        Directory.CreateDirectory(folder);
        var stage = Stage.Stage.Start(1920, 1080);
        GameAssets.Register();
        (Sound.Mixer.HasOutput, Sound.Mixer.HasDevice) = (true, true);
        var node = new Node("Music");
        var director = node.Add<MusicSwitchPoints>();
        Scenes.Keep(node);
        stage.Advance(0);

        foreach (var (phase, begin) in Phases)
        {
            begin(director);
            WaitForStems(stage);
            Record(stage, Path.Combine(folder, phase + ".wav"));
            Console.WriteLine($"{phase,-10}{string.Join(", ", Sound.Playing(GameConstants.MusicCategory).Select(static voice => voice.Item))}");
        }

        Stage.Stage.Reset();
        return Well;
    }

    private static IReadOnlyList<(string Name, Action<MusicSwitchPoints> Begin)> Phases =>
    [
        ("menu", static _ => MusicHelper.EnsureStemsPlaying(GameConstants.MusicStemsDefault)),
        ("invaders", static director =>
        {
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
        director.UseSwitchPoints = false;
        MusicHelper.EnsureStemsPlaying([]);
        MusicHelper.EnsureMusicIsPlaying(ending);
    }

    /// <summary>The stream stands still meanwhile.</summary>
    private static void WaitForStems(Stage.Stage stage)
    {
        while (!AudioController.Instance!.Music.IsComplete)
        {
            stage.Advance(0);
            Thread.Sleep(1);
        }
    }

    private static void Record(Stage.Stage stage, string path)
    {
        const int blocks = Seconds * Mixer.Rate / Mixer.Block, blockBytes = Mixer.Block * 4;
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + blocks * blockBytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Mixer.Rate);
        file.Write(Mixer.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(blocks * blockBytes);
        byte[] block = new byte[blockBytes];

        for (int i = 0; i < blocks; i++)
        {
            stage.Advance(Mixer.Block / (float)Mixer.Rate);
            Sound.Mixer.Mix(block);
            file.Write(block);
        }
    }
}
