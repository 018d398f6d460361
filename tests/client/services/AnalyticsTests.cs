/*
 * Checks which events AnalyticsHelper passes on to its service, how a game is summed up as
 * parameters, and how LocalAnalytics limits its file. The test class is itself the service: the
 * constructor puts it into the static helper, Send notes what arrives, and the tests compare that
 * list. The helper's state outlives a test, so it is reset before and after. The file test goes
 * past the helper and writes into a temporary folder.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What is reported, and that it stays on this machine within its limits.</summary>
[Collection("Stage")]
public sealed class AnalyticsTests : IDisposable, IAnalyticsService
{
    private readonly LogLines _log = new();
    private readonly List<(AnalyticsEvent Kind, string? Name, IReadOnlyDictionary<string, object>? Parameters)> _events = [];
    /// <summary>
    /// What Send returns; a test sets it before reporting to play a service that fails.
    /// </summary>
    private AnalyticsResult _answer = AnalyticsResult.Ok;

    public AnalyticsTests()
    {
        // Reset has to come first: an initialization left over from elsewhere would win over the
        // one in the test.
        AnalyticsHelper.Reset();
        AnalyticsHelper.Service = this;
    }

    public void Dispose()
    {
        AnalyticsHelper.Reset();
        TypedPreferences.DeleteKey("FirstInteraction");
        _log.Dispose();
    }

    public AnalyticsResult Send(AnalyticsEvent kind, string? name = null, IReadOnlyDictionary<string, object>? parameters = null)
    {
        _events.Add((kind, name, parameters));
        return _answer;
    }

    [Fact]
    public void OnlyImportantEventsAreSentAndOnlyWhenEnabled()
    {
        // Before Initialize even an important event is dropped, and an early first interaction
        // doesn't use up the single one: "first" still goes out below.
        AnalyticsHelper.LogEvent("early", important: true);
        AnalyticsHelper.LogFirstInteraction("early");
        AnalyticsHelper.Initialize(true);
        AnalyticsHelper.LogEvent("trifle");
        AnalyticsHelper.LogEvent("Quit", important: true);
        AnalyticsHelper.LogFirstInteraction("first");
        AnalyticsHelper.LogFirstInteraction("second");

        // Six calls, two events: "trifle" reaches just the debug log, and "second" is no longer a
        // first interaction.
        Assert.Equal(["Quit", "first"], _events.Select(sent => sent.Name));
        Assert.Contains("Analytics event: trifle", _log.Debugs);
    }

    [Fact]
    public void TheFirstInitializationDecides()
    {
        AnalyticsHelper.Initialize(false);
        AnalyticsHelper.Initialize(true);
        AnalyticsHelper.LogScreenVisit("MainMenu");
        Assert.Empty(_events);
    }

    [Fact]
    public void AFailureIsAWarning()
    {
        _answer = AnalyticsResult.NotWritten;
        AnalyticsHelper.Initialize(true);
        AnalyticsHelper.LogScreenVisit("MainMenu");
        Assert.Contains("NotWritten", Assert.Single(_log.Warnings));
    }

    [Fact]
    public void AGameIsDescribedByItsSetup()
    {
        var plain = EVAnalyticsHelper.GetGameParameters(new Game(["A"], null, ["RiverSurgesInSunlight"], randomSeed: 1));
        Assert.Equal("RiverSurgesInSunlight:A", plain["Spirit0"]);
        // Without scenario and adversary their keys are missing rather than empty, while
        // BlightCard is there even for this small game.
        Assert.Equal(["Spirit0", "BlightCard", "IsContinued"], plain.Keys);

        var rich = EVAnalyticsHelper.GetGameParameters(
            new Game(
                ["A", "B"],
                [("A2", "B2")],
                ["Thunderspeaker", "RiverSurgesInSunlight"],
                spiritsUsingPowerProgression: ["RiverSurgesInSunlight"],
                adversaryIdentifier: "TheKingdomOfSweden",
                adversaryLevel: 3,
                scenarioIdentifier: "Blitz",
                practiceModes: [PracticeModeType.UnlimitedUndo, PracticeModeType.StartOfGameGrowth],
                randomSeed: 1),
            isContinued: true);
        // Spirit and board are paired by position, and PP stands between them if the spirit is
        // among spiritsUsingPowerProgression.
        Assert.Equal("RiverSurgesInSunlight:PP:B", rich["Spirit1"]);
        Assert.Equal(
            ("Blitz", "TheKingdomOfSweden", "3", "UnlimitedUndo,StartOfGameGrowth", true),
            (rich["Scenario"], rich["Adversary"], rich["AdversaryLevel"], rich["ReducedDifficulty"], rich["IsContinued"]));
    }

    [Fact]
    public void TheFileNeverGrowsBeyondItsLimit()
    {
        using var folder = new TemporaryFolder();
        var analytics = new LocalAnalytics(folder.Path);
        // Thirty such events make more than 1.5 million characters.
        var parameters = new Dictionary<string, object> { ["text"] = new string('x', 50_000), ["on"] = true };

        for (int i = 0; i < 30; i++)
            Assert.Equal(AnalyticsResult.Ok, analytics.Send(AnalyticsEvent.Custom, $"event {i}", parameters));

        string[] lines = File.ReadAllLines(folder.File(LocalAnalytics.FileName));
        // The lower bound matters too: emptying the whole file would also keep the limit.
        Assert.InRange(new FileInfo(folder.File(LocalAnalytics.FileName)).Length, LocalAnalytics.LargestSize / 2, LocalAnalytics.LargestSize);
        Assert.Equal("event 29", JsonDocument.Parse(lines[^1]).RootElement.GetProperty("name").GetString());
        // Room is made by whole lines; a cut within one would leave JSON that can't be parsed.
        Assert.All(lines, line => JsonDocument.Parse(line).Dispose());
    }
}
