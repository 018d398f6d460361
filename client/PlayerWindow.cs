using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The game's window, where and as large as the player left it.</summary>
public static class PlayerWindow
{
    private const string PlaceKey = "WindowPlace";
    private const int OpenAlready = 4;

    /// <summary>Runs until the player leaves. 'start' fills the stage.</summary>
    /// <returns>An exit code for the program.</returns>
    public static int Run(Action start)
    {
        if (!OnlyCopy.TryBegin(GameSerializer.PersistentDataPath))
        {
            Terminal.Announce("Emberveil is open already.");
            return OpenAlready;
        }

        // To read the content takes as long as to open a window. An error in it comes again when the first game needs it.
        Task.Run(static () => PlayableContent.CreateGame(0, [GameConstants.AvailableBalancedBoards[0]], [PlayableContent.SpiritIdentifiers[0]]));

        return GameWindow.Run(
            new("Emberveil")
            {
                Background = Palette.Ink,
                Icon = GameAssets.Icon,
                LastPlace = WindowPlace.Parse(TypedPreferences.GetString(PlaceKey)),
                Closing = Close,
            },
            start);
    }

    private static void Close(WindowPlace place)
    {
        TypedPreferences.SetString(PlaceKey, $"{place}");
        TypedPreferences.Save();

        // What was refused is written once more when the program ends. Until then the folder is its own.
        if (!TypedPreferences.HasFailedToSave)
            OnlyCopy.End();

        // A slow disk may take longer than the patience of this one.
        ExitWatch.Begin();
    }
}
