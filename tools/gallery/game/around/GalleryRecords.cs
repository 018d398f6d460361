/*
 * Puts statistics and achievements into a known state, so that pictures of them come out the same
 * each time. Clear resets both and starts the social helper with an empty service in memory; Fill
 * does the same first and then counts up invented numbers. These come from a running index and
 * remainders instead of chance, which makes them look mixed and yet repeatable. Both replace state
 * that the whole program shares, so they have to run before the screen that reads it opens.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What players have behind them: nothing, or years.</summary>
internal static class GalleryRecords
{
    public static void Clear()
    {
        StatisticsViewController.DebugResetStats();
        StatisticsViewController.DebugResetAchievements();
        Start(new Progress());
    }

    /// <summary>Numbers as large as they may ever get.</summary>
    public static void Fill()
    {
        // IncrementStat adds to what is there, so without this a second call would double the
        // numbers.
        Clear();
        int next = 0;

        foreach (string content in (IEnumerable<string>)[.. GameConstants.AvailableSpirits, .. GameConstants.AvailableAdversaries, .. GameConstants.AvailableScenarios])
        {
            // Wins stay within 0 to 139 and losses within 0 to 109. Both lines use the same index,
            // which moves on only in the second: index 4 gives 148 % 140 = 8 wins and 212 % 110 =
            // 102 losses.
            DIZivuvaDedere.IncrementStat(DIZivuvaDedere.Stat_Wins_Prefix + content, next * 37 % 140);
            DIZivuvaDedere.IncrementStat(DIZivuvaDedere.Stat_Losses_Prefix + content, next++ * 53 % 110);
        }

        // The index runs on from the loop above. The remainder is below 99000, so each number lies
        // between 1000 and 99999 and has five digits at most.
        foreach (string number in DIZivuvaDedere.StatTitles.Keys.Concat(Constants.AllElementTypes.Select(DIZivuvaDedere.GetElementStat)))
            DIZivuvaDedere.IncrementStat(number, 1000 + next++ * 7919 % 99000);

        var all = Achievement.All;

        // Each fourth achievement, at index 3, 7 and so on, stops at 37.5 percent, so finished and
        // unfinished ones stand side by side.
        for (int i = 0; i < all.Count; i++)
            SocialHelper.IncrementAchievement(all[i].Identifier, i % 4 == 3 ? 37.5 : 100);
    }

    private static void Start(IGamesService service)
    {
        // The new service is set between the reset and InitializeStuff, so that the initialization
        // already meets it.
        SocialHelper.Reset();
        SocialHelper.Service = service;
        SocialHelper.SetInstanceIfNull(new DIZivuvaDedere());
        SocialHelper.InitializeStuff();
    }

    /// <summary>Forgets everything at the end of the scene.</summary>
    private sealed class Progress : IGamesService
    {
        private readonly Dictionary<string, double> _percents = [];

        public bool HasLocalUser => true;
        public bool IsAuthenticated => true;
        public string UserID => "gallery";
        public string UserName => "Gallery";

        public void Authenticate(Action<bool, string?> callback) => callback(true, null);

        public void ReportProgress(string achievement, double percent, Action<bool> callback) => _percents[achievement] = percent;

        /// <summary>
        /// An achievement that was never reported stands at 0, the default of a double.
        /// </summary>
        public double GetProgress(string achievement) => _percents.GetValueOrDefault(achievement);
    }
}
