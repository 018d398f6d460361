using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The landscapes behind the screens.</summary>
public static class ScreenPictures
{
    public const string Dusk = "screens/dusk", Night = "screens/night", Sea = "screens/sea", OldSea = "screens/old-sea";
    public const string Dawn = "screens/dawn", Ash = "screens/ash";

    private static readonly Vector2 Size = new(1920, 1080);

    private static readonly (string Address, string Scene)[] All =
    [
        (Dusk, "dusk ocean - ember 63 14 motes"),

        // The moon stays outside: panels would cut it to pieces.
        (Night, "night jungle - veil 110 4 motes"),
        (Sea, "dawn ocean - water 30 8 motes"),
        (OldSea, "gold sands - ember 70 5 motes"),
        (Dawn, "dawn ocean - ember 50 6 motes"),
        (Ash, "ash mountain - ember 50 6 ash"),
    ];

    /// <summary>The sky over the island when the game is over.</summary>
    public static string FindEnding(bool isVictory) => isVictory ? Dawn : Ash;

    public static void Register()
    {
        foreach (var (address, scene) in All)
            Assets.AddPicture(address, Size, canvas => CardPictures.Paint(canvas, scene, Size), PictureKind.Backdrop);
    }
}
