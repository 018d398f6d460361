using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells the player in plain words what is wrong with saved games and settings.</summary>
public static class PlayerFiles
{
    private const string TestFile = "write-test";

    /// <summary>None if all is well.</summary>
    /// <param name="isContinueDamaged">There is a game to continue, and it can't be read.</param>
    /// <param name="hasGameFailed">The player comes from a game that an error has ended.</param>
    public static string? FindProblem(bool isContinueDamaged, bool hasGameFailed)
    {
        if (FindWriteProblem() is { } problem)
            return $"Games and options can't be saved: {problem} The folder is {GameSerializer.PersistentDataPath}";

        if (isContinueDamaged)
            return $"Your last game can't be read. {GameSerializer.LastLoadGameException?.Message} Your next new game will replace it.";

        if (!hasGameFailed)
            return null;

        return "An error stopped your game. " + (GameSerializer.HasContinue() ? "Your last save is safe: choose Continue to go on from there." : "It hadn't been saved yet.");
    }

    private static string? FindWriteProblem()
    {
        string file = Path.Combine(GameSerializer.PersistentDataPath, TestFile);

        try
        {
            Directory.CreateDirectory(GameSerializer.PersistentDataPath);
            File.WriteAllBytes(file, [0]);
            File.Delete(file);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            Log.Error($"The player's folder can't be written. {error.Message}");
            return error.Message;
        }
    }
}
