using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes the game's pictures and texts known to the stage, once after it has started.</summary>
public static class GameAssets
{
    /// <summary>The game's own emblem, for its window.</summary>
    public const string Icon = "emblems/Emberveil";

    public static void Register()
    {
        // Beside the program, wherever it was started from.
        Assets.AddFolder(Path.Combine(AppContext.BaseDirectory, "assets"));
        Assets.AddAtlas("Support", "icons", "emblems", "frames");
        CardPictures.Register();
        UiPictures.Register();
        IslandTemplates.Register();
        MarkPictures.Register();
    }
}
