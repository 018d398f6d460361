using System.Globalization;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The program in the hands of a script that moves the real pointer: through the menus, through a whole game, and into the next one.
/// It keeps away from the saved games and options of whoever starts it.
/// </summary>
public static class PlayedProgram
{
    public const string Argument = "--play";

    private const string SeedArgument = "--seed", GamesArgument = "--games", BoardsArgument = "--boards";
    private const int Broken = 1, WrongUse = 2;

    /// <returns>An exit code for the program.</returns>
    public static int Run(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2 || !TryReadNumbers([.. arguments.Skip(2)], out int seed, out int games, out int boards))
        {
            Terminal.Complain($"Emberveil {Argument} <folder for pictures> [{SeedArgument} 7] [{GamesArgument} 10] [{BoardsArgument} 4]");
            return WrongUse;
        }

        string folder = Path.GetFullPath(arguments[1]), player = Path.Combine(folder, "player");

        if (Directory.Exists(player))
            Directory.Delete(player, recursive: true);

        Directory.CreateDirectory(player);
        GameSerializer.PersistentDataPath = player;
        ChooseOptions();
        Log.Level = LogLevel.Warning;
        PlayedCourse? course = null;
        int code = PlayerWindow.Run(() =>
        {
            GameStart.Begin();
            var node = new Node("Script");
            course = node.Add<PlayedCourse>(course => (course.Folder, course.Seed, course.Games, course.Boards) = (folder, seed, games, boards));
            Scenes.Keep(node);
        });
        return code != GameWindow.Ended || course is { IsWell: true } ? code : Broken;
    }

    private static bool TryReadNumbers(string[] options, out int seed, out int games, out int boards)
    {
        (seed, games, boards) = (1, 1, 1);

        foreach (string[] option in options.Chunk(2))
        {
            if (option.Length < 2 || !int.TryParse(option[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
                return false;

            if (option[0] == SeedArgument)
                seed = number;
            else if (option[0] == GamesArgument && number > 0)
                games = number;
            else if (option[0] == BoardsArgument && number > 0 && number <= GameConstants.AvailableBalancedBoards.Count)
                boards = number;
            else
                return false;
        }

        return true;
    }

    /// <summary>Somebody who has been here before and is in a hurry.</summary>
    private static void ChooseOptions()
    {
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        MainMenuViewController.StartupAnimationHasBeenShown = true;
    }
}
