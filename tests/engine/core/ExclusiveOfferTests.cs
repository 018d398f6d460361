/*
 * Checks how GameController offers a group of prompts that has to be dealt with before anything
 * else may be used. A test builds prompts from TestPrompt or the engine's own activations, hands
 * them to ActivateExclusive or ActivateSelectLocation, and lets _table.Run drive the routine.
 * While the rules wait, _table.Player receives the offered prompts and returns the one to use, so
 * a test with its own answer sets it before Run. What counts afterwards is how often prompts were
 * used and what is left in _rules.Activations.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>While a rule waits for an answer nothing else can be used, and afterwards everything can.</summary>
public sealed class ExclusiveOfferTests : IDisposable
{
    private readonly TestTable _table = new(isSetUp: true);
    private readonly LogCapture _log = new();
    private readonly GameController _rules;

    public ExclusiveOfferTests() => _rules = _table.Rules;

    public void Dispose() => _log.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(null, 3)]
    public void TheOfferEndsWithItsLastUse(int? quota, int expectedUses)
    {
        // Both are open before the group comes up: the plain one must be disabled while the group
        // lasts, the persistent one must stay usable.
        TestPrompt other = new(_rules);
        TestPrompt persistent = new(_rules, isPersistent: true);
        _rules.Activate(null, [other, persistent]);
        _table.Player = offered =>
        {
            Assert.False(other.IsEnabled);
            Assert.True(persistent.IsEnabled);
            // A used TestPrompt withdraws itself, so the next call finds the one after it. Without
            // a quota this goes on through all three; with a quota of 2 the third is still unused
            // when the group ends.
            return offered.First(prompt => prompt.IsEnabled);
        };

        TestPrompt[] prompts = [new(_rules), new(_rules), new(_rules)];
        _table.Run(_rules.ActivateExclusive(null, prompts, quota));

        Assert.Equal(expectedUses, prompts.Sum(prompt => prompt.NumberOfTimesUsed));
        // Unused prompts of the group have to be withdrawn with it, which leaves just the two
        // older ones in their old order.
        Assert.Equal([other, persistent], _rules.Activations);
        Assert.False(other.IsDisabledBySomeSource());
        Assert.True(other.IsEnabled);
    }

    [Fact]
    public void TheLastUseIsJournalledAlthoughItsPromptIsAlreadyWithdrawn()
    {
        var location = new SelectLocationActivation(_rules, null, null, [_table["A3"], _table["A4"]], SelectLocationReason.DealDamage, null, false);
        _table.Player = _ =>
        {
            // A4 is the second of the two lands on offer, hence the SelectionIndex of 1 below. The
            // quota of 1 makes this use the one that ends the group.
            location.GiveInfo(_table["A4"]);
            return location;
        };

        _table.Run(_rules.ActivateExclusive(null, [location, new TestPrompt(_rules)], 1));

        Assert.True(location.UseActivationJournalEntry is { HasCompleted: true, SelectionIndex: 1 });
        Assert.Empty(_log.Errors);
    }

    [Fact]
    public void AnOfferContinuesByItselfWhenNothingElseIsLeft()
    {
        TestPrompt second = new(_rules);
        TestPrompt first = new(_rules, step: () =>
        {
            // With the second prompt impossible, only the continue prompt is left in the group,
            // and the rules must not wait for an answer to that.
            second.IsPossible = false;
            return _rules.DoNothing();
        });

        _table.Run(_rules.ActivateExclusive(null, [first, second, new ContinueActivation(_rules, null, null, ContinueReason.FinishedMovingPieces)]));

        Assert.Equal(1, first.NumberOfTimesUsed);
        Assert.Equal(0, second.NumberOfTimesUsed);
        Assert.Empty(_rules.Activations);
    }

    /// <summary>Nobody is asked where there is nothing to decide, except about a card that he should see.</summary>
    [Theory]
    [InlineData("A3", false, "A3")]
    [InlineData("A3", true, "asked")]
    [InlineData("A3 A4", false, "asked")]
    [InlineData("", false, "")]
    [InlineData("", true, "")]
    public void TheOnlyChoiceIsMadeUnasked(string lands, bool isOptional, string expected)
    {
        bool isAsked = false;
        _table.Player = prompts =>
        {
            // The answer is A3 in each case, so the result cannot show whether the player was
            // asked; the flag does.
            isAsked = true;
            ((SelectLocationActivation)prompts[0]).GiveInfo(_table["A3"]);
            return prompts[0];
        };
        var results = new List<SelectLocationActivation>();
        var choices = lands.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(land => _table[land]);

        _table.Run(_rules.ActivateSelectLocation(null, null, choices, SelectLocationReason.DealDamage, results, isOptional: isOptional));

        // An empty list of lands selects nothing, which gives null and then "". That holds for an
        // optional choice as well, as there is nothing to show.
        Assert.Equal(expected, isAsked ? "asked" : _rules.GetSelectedLand(results)?.ShortTitle ?? "");
        Assert.Empty(_rules.Activations);
    }

    [Fact]
    public void OffersBeforeTheStartOfPlayWaitForIt()
    {
        _rules.HasStartGameCompleted = false;
        var prompt = new TestPrompt(_rules);

        // Run comes back although the prompt was not answered: the offer is queued, not shown,
        // until the start routines run.
        _table.Run(_rules.ActivateExclusive(null, [prompt]));
        Assert.Empty(_rules.Activations);

        _table.Run(_rules.RunStartOfGameRoutines());
        Assert.Equal(1, prompt.NumberOfTimesUsed);
    }
}
