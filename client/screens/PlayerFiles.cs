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
            return $"{problem}Games and options can't be saved in {GameSerializer.PersistentDataPath}";

        // There may be room by now.
        if (TypedPreferences.HasFailedToSave)
            TypedPreferences.Save();

        if (TypedPreferences.HasFailedToSave)
            return $"Your options and statistics can't be saved in {Path.Combine(GameSerializer.PersistentDataPath, PreferenceStore.FileName)}";

        if (isContinueDamaged)
            return $"Your last game can't be read. {GameSerializer.LastLoadGameException?.Message} Your next new game will replace it.";

        if (hasGameFailed)
            return "An error stopped your game. " + (GameSerializer.HasContinue() ? "Your last save is kept, so try Continue. If that fails again, start a new game." : "It hadn't been saved yet.");

        if (TypedPreferences.WereDamaged)
            return TellOfDamage("options and statistics", PreferenceStore.DamagedFileName);

        return SocialHelper.Service is LocalGamesService { WasDamaged: true } ? TellOfDamage("achievements", LocalGamesService.DamagedFileName) : null;
    }

    private static string TellOfDamage(string what, string file) =>
        $"Your {what} can't be read, so they start over. The old file is kept as {file} in {GameSerializer.PersistentDataPath}";

    /// <summary>None if all is well; empty if nothing more can be said about it.</summary>
    private static string? FindWriteProblem()
    {
        string file = Path.Combine(GameSerializer.PersistentDataPath, TestFile);

        try
        {
            Directory.CreateDirectory(GameSerializer.PersistentDataPath);

            try
            {
                File.WriteAllBytes(file, [0]);
            }
            finally
            {
                // A full disk takes the name, but not the content.
                SafeFile.Delete(file);
            }

            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            Log.Error($"The player's folder can't be written. {error.Message}");

            // Without its path it may still name one: the folder, or a file that the player doesn't know.
            string reason = error.Message.Replace($" : '{file}'", "").TrimEnd('.');
            return reason.Contains(GameSerializer.PersistentDataPath) ? "" : $"{reason}. ";
        }
    }
}
