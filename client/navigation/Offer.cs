using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What there is to choose besides spirits and boards. Screens and sounds that are still to come are offered as soon as they exist.</summary>
public static class Offer
{
    public static bool HasMusic => Sound.Has(GameConstants.MusicBedIsland);
    public static bool HasHelp => Scenes.IsRegistered(AppScreens.Help);
}
