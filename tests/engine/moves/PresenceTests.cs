/*
 * Moves presence from the tracks and between lands, and checks what the spirit gains and what a
 * prompt accepts. Place runs a MovePresence action directly, while the other tests build a prompt,
 * activate it and fill it in by hand, as a player's choice would. Refusals show in the captured
 * log, which is why the class disposes of the capture after each test.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>Presence comes from the tracks of a spirit and uncovers what they give.</summary>
public sealed class PresenceTests : IDisposable
{
    private readonly TestTable _table = new();
    private readonly LogCapture _log = new();

    private GameController Rules => _table.Rules;
    private SpiritController Spirit => _table.Spirit;

    public void Dispose() => _log.Dispose();

    [Fact]
    public void UncoveredSpacesGiveElementsAndCardPlays()
    {
        // Both numbers are read before anything is uncovered, because the checks below compare
        // with them and not with fixed values.
        int plays = Spirit.RemainingCardPlays;
        int perTurn = Spirit.GetCardPlaysPerTurn();

        Place("VitalStrengthOfTheEarthPlays2");
        Assert.Equal((perTurn + 1, plays + 1), (Spirit.GetCardPlaysPerTurn(), Spirit.RemainingCardPlays));
        Assert.Equal(0, Spirit.GetNumberOfElements(ElementType.Earth));

        var move = Place("VitalStrengthOfTheEarthEnergy3");
        // The energy space adds one Earth and leaves the card plays at the 1 extra from the first
        // space.
        Assert.Equal((1, plays + 1), (Spirit.GetNumberOfElements(ElementType.Earth), Spirit.RemainingCardPlays));
        // The second presence in A4 makes it a sacred site, so the count goes from 0 before the
        // action to 1 after it.
        Assert.Equal((0, 1), (move.AffectedSacredSitesBeforeAction.Count, move.AffectedSacredSitesAfterAction!.Count));
        Assert.Equal(Spirit.Spirit, _table["A4"].Land.HomeOfSpirit);
        Assert.Equal(2, Rules.Journal.FindJournalEntries<MovePresenceJournalEntry>().Count);
    }

    /// <summary>From A8, range 1 reaches A4 and A7. Presence from a track counts from any land with presence.</summary>
    [Theory]
    [InlineData("A8", "A4", false, true)]
    [InlineData("A8", "A2", false, false)]
    [InlineData("A8", "A2", true, true)]
    [InlineData("track", "A2", false, true)]
    [InlineData("A8", "A6", true, false)]
    [InlineData("A8", null, true, false)]
    [InlineData(null, null, true, false)]
    public void PresenceMovesOnlyAsFarAsThePromptAllows(string? from, string? to, bool allowRepositioning, bool isAllowed)
    {
        var far = _table["A8"].Put("P").AllPresenceControllers.Single();
        // This presence is the second place to count from. A2 is out of range 1 from A8 but within
        // range from here, so only the rows that may count from another land reach it.
        _table["A3"].Put("P");
        var prompt = Rules.CreateMovePresenceActivation(null, Spirit, 1, null, false, false, null, isOptional: false, allowRepositioning);
        Rules.Activate(null, [prompt]);
        var presence = from switch
        {
            null => null,
            "track" => Spirit.GetAddablePresence(prompt).First(),
            _ => far,
        };

        prompt.GiveInfo(presence, to == null ? null : _table[to]);
        // Proceed is called by hand here, so the flag that the answer has been given must be set
        // first.
        prompt.HasViewGivenInfo = true;
        _table.Run(prompt.Proceed());

        // Without a presence the result is false. Without a destination A0 is looked up instead,
        // where the presence doesn't stand either.
        Assert.Equal(isAllowed, presence?.IsInLand(_table[to ?? "A0"]) ?? false);
        // A refused prompt stays among the activations and has left a warning; an accepted one is
        // gone and the log is empty.
        Assert.Equal(!isAllowed, Rules.Activations.Contains(prompt));
        Assert.Equal(isAllowed, _log.Warnings.Count == 0);
    }

    /// <summary>A mandatory prompt that nobody can answer would stop the game.</summary>
    [Fact]
    public void WhereNoPresenceCanMoveThePromptMayBeSkipped()
    {
        var prompt = Rules.CreateMovePresenceActivation(null, Spirit, 1, null, false, false, null, isOptional: false, allowRepositioning: true);
        Rules.Activate(null, [prompt]);
        // The prompt was created as mandatory, but with no presence on the island it turns
        // optional. Presence in A8 and a new check make it mandatory again.
        Assert.True(prompt.IsOptional);

        _table["A8"].Put("P");
        Rules.CheckForActivationEnabledChanges(null);
        Assert.False(prompt.IsOptional);
    }

    private MovePresenceAction Place(string node)
    {
        // A space that has been uncovered holds no presence any more, so a test can name a node
        // only once.
        var presence = Spirit.PresenceTrackNodeControllers.First(controller => controller.Identifier == node).PresenceController!;
        return _table.Do(Rules.MovePresence(null, [presence], _table["A4"], isSpiritHome: true))!;
    }
}
