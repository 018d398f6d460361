/*
 * Checks the rules that tie a row of SpiritList to other spirits, to the power cards and to the
 * constants of the engine. CheckSpirits first looks across the spirits for values claimed twice,
 * then takes them one by one through presence track, growth, innate powers and cards. The
 * per-spirit checks get a report action that already knows the spirit, and what they find ends in
 * the list that FindProblems returns. They parse enum names and read keys unguarded, so they must
 * run after the shape checks have passed.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

// Spirits and what belongs to them.
internal sealed partial class ContentChecker
{
    private void CheckSpirits()
    {
        var spirits = _rows["SpiritList"];
        ReportRepeated(spirits, "short title", spirit => [Text(spirit, "shortTitle")]);
        ReportRepeated(spirits, "presence track space", spirit => Rows(spirit, "presenceTrackNodes").Select(Identifier));
        ReportRepeated(spirits, "unique card", spirit => Texts(spirit, "uniquePowerCardIdentifiers"));

        // Two spirits of one game can't own the same card.
        ReportRepeated(spirits, "progression card", spirit => Texts(spirit, "powerProgressionIdentifiers"));

        foreach (var spirit in spirits)
        {
            // The local function hides the method of the same name, hence the "this." in its body.
            void Report(string problem) => this.Report("SpiritList", Identifier(spirit), problem);
            CheckPresenceTrack(spirit, Report);
            CheckGrowth(spirit, Report);
            CheckInnatePowers(spirit, Report);
            CheckCardsOfSpirit(spirit, Report);
        }
    }

    private static void CheckPresenceTrack(JsonElement spirit, Action<string> report)
    {
        var nodes = Rows(spirit, "presenceTrackNodes").ToList();
        var starting = nodes.Where(node => !Texts(node, "requiredNodeIdentifiers").Any()).ToList();

        // SequenceEqual minds order and count: energy must stand before card plays in the file,
        // and a third space without requirements is reported too.
        if (!starting.Select(node => Text(node, "trackNodeType")).SequenceEqual([nameof(TrackNodeType.EnergyPerTurn), nameof(TrackNodeType.CardPlaysPerTurn)]))
            report("the presence track should start with one space for energy and one for card plays");

        // The data state each link twice, forward in nextNodeIdentifiers and back in
        // requiredNodeIdentifiers. Both become (From, To) pairs so that they can be compared as
        // sets.
        var followers = nodes.SelectMany(node => Texts(node, "nextNodeIdentifiers").Select(next => (From: Identifier(node), To: next)));
        var requirements = nodes.SelectMany(node => Texts(node, "requiredNodeIdentifiers").Select(required => (From: required, To: Identifier(node))));

        // If A names B as next but B doesn't require A, the pair (A, B) survives the first Except;
        // the opposite slip survives the second. An identifier that no space bears shows up here
        // as well, because nothing states the other half of its link.
        foreach (var (from, to) in followers.Except(requirements).Concat(requirements.Except(followers)))
            report($"presence track space {to} should require {from} and be its next space");

        // The text of the set-up tells how much presence starts on the island; all the rest starts on the track.
        int placed = PresencePattern().Matches(Text(spirit, "setup")).Sum(match => int.Parse(match.Groups[1].Value));
        // Starting spaces count as uncovered, the others as holding one presence each. With 12
        // covered and "Add 1 {Presence}" in the set-up the sum is 13, as it must be.
        int covered = nodes.Count - starting.Count;

        if (covered + placed != Constants.NumberOfPresencePerSpirit)
            report($"{covered} presence on the track and {placed} on the island don't add up to {Constants.NumberOfPresencePerSpirit}");
    }

    private static void CheckGrowth(JsonElement spirit, Action<string> report)
    {
        // The growth option that always applies counts as a group of its own: three growthOptions
        // and an alwaysGrowthOption need four costs.
        int groups = spirit.GetProperty("growthOptions").GetArrayLength() + (spirit.TryGetProperty("alwaysGrowthOption", out _) ? 1 : 0);

        if (spirit.TryGetProperty("growthGroupCosts", out var costs) && costs.GetArrayLength() != groups)
            report($"growthGroupCosts has {costs.GetArrayLength()} entries for {groups} growth groups");

        // The growth panel draws these kinds only.
        var undrawn = spirit.GetProperty("growthOptions").EnumerateArray().SelectMany(group => group.EnumerateArray())
            .Select(option => Text(option, "growthType")).Where(type => Enum.Parse<GrowthType>(type) > GrowthType.MovePresence);

        // The comparison above goes by the order in which GrowthType declares its members, so a
        // kind inserted before or after MovePresence changes what counts as drawn. Parsing can't
        // fail on a name, since the shape has checked it.
        if (!SpiritsNotOnOffer.Contains(Identifier(spirit)) && undrawn.Any())
            report($"growth of type {undrawn.First()} can't be shown");
    }

    private static void CheckInnatePowers(JsonElement spirit, Action<string> report)
    {
        foreach (var power in Rows(spirit, "innatePowers"))
        {
            if (Text(power, "powerType") != nameof(PowerType.Innate))
                report($"innate power {Identifier(power)} has another type");

            // A power without elementOptions is reported too, as Any finds nothing in an empty
            // sequence.
            if (!Rows(power, "elementOptions").Any(option => !Has(option, "requiresAnotherElementOption")))
                report($"innate power {Identifier(power)} can never be used: no threshold stands alone");

            CheckTarget(power, problem => report($"innate power {Identifier(power)}: {problem}"));
        }
    }

    private void CheckCardsOfSpirit(JsonElement spirit, Action<string> report)
    {
        // A lookup gives an empty sequence for an unknown identifier, so a missing card passes
        // silently here; CheckIdentifiers reports it.
        var cards = _rows["PowerCardList"].ToLookup(Identifier);

        foreach (var card in Texts(spirit, "uniquePowerCardIdentifiers").SelectMany(identifier => cards[identifier]))
        {
            // Text reads a missing expansion alike on both sides, so a spirit and a card that both
            // lack the key agree.
            if (Text(card, "powerType") != nameof(PowerType.Unique) || Text(card, "expansion") != Text(spirit, "expansion"))
                report($"{Identifier(card)} is no unique card of the same expansion");
        }

        foreach (string identifier in Texts(spirit, "powerProgressionIdentifiers"))
        {
            if (!Constants.AvailableMajorPowerCardIdentifiers.Concat(Constants.AvailableMinorPowerCardIdentifiers).Contains(identifier))
                report($"progression card {identifier} is no major or minor card of the base game");
        }
    }

    /// <summary>
    /// Grouping keeps the order of the file, so the last owner gets the report and the first is
    /// named as the holder. Three owners of one name still give one line, and a name repeated
    /// within one spirit is found as well.
    /// </summary>
    private void ReportRepeated(IEnumerable<JsonElement> spirits, string what, Func<JsonElement, IEnumerable<string>> names)
    {
        var owners = spirits.SelectMany(spirit => names(spirit).Select(name => (Name: name, Owner: Identifier(spirit))));

        foreach (var group in owners.GroupBy(entry => entry.Name).Where(group => group.Count() > 1))
            Report("SpiritList", group.Last().Owner, $"{what} {group.Key} is taken already by {group.First().Owner}");
    }

    /// <summary>
    /// Only a number directly before the token counts: "Add 1 {Presence}" gives 1, and a token
    /// without a number adds nothing.
    /// </summary>
    [GeneratedRegex(@"(\d+) \{Presence\}")]
    private static partial Regex PresencePattern();
}
