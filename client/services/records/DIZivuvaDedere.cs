using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>What this game remembers of a player: victories, numbers and achievements. The views of events tell it what happens.</summary>
public sealed partial class DIZivuvaDedere : SocialHelper
{
    public const int InitialAchievementSupportVersion = 1;

    /// <summary>The same name here and at the service.</summary>
    protected override void AddServiceAchievementMappings()
    {
        foreach (var achievement in Achievement.All)
            AddServiceMapping(achievement.Identifier, achievement.Identifier);
    }

    /// <summary>Easier games don't count, nor those that are older than the counting, nor those without the menus.</summary>
    public static bool ShouldSkipAchievementsAndStats(GameController? gameController, Game? game, bool skipIfReducedDifficulty = true)
    {
        if (!IsInitialized || (gameController?.Game ?? game) is not { } played)
            return true;

        if (played.SavedAchievementSupportVersion >= InitialAchievementSupportVersion)
            return skipIfReducedDifficulty && played.UsingReducedDifficulty;

        Log.Warning("Game version is too old for stats and achievements.");
        return true;
    }

    public static void TryIncrementStat(string identifier, int amount = 1)
    {
        IncrementStat(identifier, amount);
        AddDeed(identifier, amount);
    }
}
