/*
 * Tests how SocialHelper signs in, reports progress and keeps it on disk. For the first two tests
 * the class itself plays the service and writes down what it is told, which lets a test answer a
 * sign-in when it likes. The others stay with the LocalGamesService from the base class and sign
 * in again to see what its file has kept.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesRecords;

/// <summary>The player is signed in once, and what the service has heard stays.</summary>
public sealed class SocialHelperTests : RecordTest, IGamesService, IAnalyticsService
{
    /// <summary>
    /// Callbacks are only collected, so a sign-in stays open until a test calls one.
    /// </summary>
    private readonly List<Action<bool, string?>> _signIns = [];
    private readonly List<(string Achievement, double Percent)> _reports = [];
    private readonly List<string?> _events = [];

    public bool HasLocalUser => true;
    public bool IsAuthenticated { get; private set; }
    public string UserID => "7";
    public string UserName => "Somebody";

    void IGamesService.Authenticate(Action<bool, string?> callback) => _signIns.Add(callback);

    /// <summary>
    /// The callback isn't called: a report is noted, but no answer ever comes.
    /// </summary>
    void IGamesService.ReportProgress(string achievement, double percent, Action<bool> callback) => _reports.Add((achievement, percent));

    public double GetProgress(string achievement) => 0;

    public AnalyticsResult Send(AnalyticsEvent kind, string? name = null, IReadOnlyDictionary<string, object>? parameters = null)
    {
        _events.Add(name);
        return AnalyticsResult.Ok;
    }

    public override void Dispose()
    {
        // One test makes this object the analytics service, which is static and would outlast it.
        AnalyticsHelper.Reset();
        base.Dispose();
    }

    [Fact]
    public void WhoeverAsksDuringASignInGetsItsAnswer()
    {
        SocialHelper.Service = this;
        var answers = new List<string>();

        for (int i = 0; i < 2; i++)
        {
            // Both callbacks would share the loop variable and say 2 when they are answered later,
            // so each gets a copy.
            int asked = i;
            SocialHelper.AuthenticateIfNecessary((success, error) => answers.Add($"{asked} {success} {error}"));
        }

        // Single proves that two requests led to one sign-in, and returns its callback, which is
        // answered here with a failure.
        Assert.Single(_signIns)(false, "offline");
        Assert.Equal(["0 False offline", "1 False offline"], answers);

        // A failed sign-in doesn't block the next: the list keeps the answered one and gains a
        // second. Asking without a callback is allowed.
        SocialHelper.AuthenticateIfNecessary(null);
        Assert.Equal(2, _signIns.Count);
    }

    /// <summary>The last part completes it silently; later ones award it again, in case that was lost.</summary>
    [Fact]
    public void ACompleteCollectionIsAwardedWheneverSomethingOfItComesAgain()
    {
        (SocialHelper.Service, IsAuthenticated) = (this, true);
        AnalyticsHelper.Reset();
        AnalyticsHelper.Service = this;
        AnalyticsHelper.Initialize(enableService: true);

        // Four letters make the collection, so each new one is worth 25 percent. The second "a"
        // adds nothing and isn't reported.
        foreach (string value in (string[])["a", "b", "a", "c"])
            SocialHelper.ReportHashsetProgress("Letters", value, 4, 2);

        SocialHelper.ReportHashsetProgress("Letters", "d", 4, 2);
        Assert.Equal([25, 50, 75, 100], _reports.Select(static report => report.Percent));
        Assert.Empty(_events);

        // The collection is full, so even a known letter reports 100 again, and this time an event
        // is sent too.
        SocialHelper.ReportHashsetProgress("Letters", "a", 4, 2);
        Assert.Equal(["Letters"], _events);
        Assert.Equal(("Letters", 100), _reports[^1]);
    }

    [Fact]
    public void ProgressNeverFallsAndADamagedFileIsSetAside()
    {
        SocialHelper.IncrementAchievement("Deed", 60);
        // The progress is a level to reach, not an amount to add: 20 after 60 leaves 60, not 80.
        SocialHelper.IncrementAchievement("Deed", 20);
        SignIn();
        Assert.Equal(60, SocialHelper.GetProgress("Deed"));

        // The text breaks off before the value, so it is no valid JSON.
        File.WriteAllText(Folder.File(LocalGamesService.FileName), "{ \"Deed\": ");
        SignIn();
        Assert.Equal(0, SocialHelper.GetProgress("Deed"));
        // The damaged file is the only one left, so it was renamed and its old name is free for
        // the next write.
        Assert.Equal([Folder.File("achievements-damaged.json")], Directory.GetFiles(Folder.Path));
        SocialHelper.IncrementAchievement("Deed", 30);
        SignIn();
        Assert.Equal(30, SocialHelper.GetProgress("Deed"));
    }

    /// <summary>The disk was full when it was earned; later there is room again.</summary>
    [Theory]
    [InlineData("Deed")]
    [InlineData("Another")]
    public void WhatCouldNotBeWrittenIsTriedAgain(string next)
    {
        using var log = new LogLines();
        string blocked = Folder.File(LocalGamesService.FileName);

        // No file can take the place of a folder that holds something.
        Directory.CreateDirectory(Path.Combine(blocked, "full"));
        SocialHelper.IncrementAchievement("Deed", 100);
        Assert.NotEmpty(log.Errors);
        Directory.Delete(blocked, recursive: true);

        // "Deed" brings no new progress the second time, and "Another" is a different achievement.
        // Either must write the earlier one as well.
        SocialHelper.IncrementAchievement(next, 100);
        SignIn();
        Assert.True(IsEarned("Deed"));
    }
}
