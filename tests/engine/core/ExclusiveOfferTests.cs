using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>While a rule waits for an answer nothing else can be used, and afterwards everything can.</summary>
public sealed class ExclusiveOfferTests : IDisposable
{
    private readonly RecordingClient _client = new();
    private readonly GameController _rules;

    public ExclusiveOfferTests()
    {
        _rules = _client.Rules;
        _client.Choose = prompts => prompts.First(prompt => prompt.IsEnabled);
    }

    public void Dispose() => _client.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(null, 3)]
    public void TheOfferEndsWithItsLastUse(int? quota, int expectedUses)
    {
        TestPrompt other = new(_rules);
        TestPrompt persistent = new(_rules, isPersistent: true);
        _rules.Activate(null, [other, persistent]);
        _client.Choose = offered =>
        {
            Assert.False(other.IsEnabled);
            Assert.True(persistent.IsEnabled);
            return offered.First(prompt => prompt.IsEnabled);
        };

        TestPrompt[] prompts = [new(_rules), new(_rules), new(_rules)];
        _client.Run(_rules.ActivateExclusive(null, prompts, quota));

        Assert.Equal(expectedUses, prompts.Sum(prompt => prompt.NumberOfTimesUsed));
        Assert.Equal([other, persistent], _rules.Activations);
        Assert.False(other.IsDisabledBySomeSource());
        Assert.True(other.IsEnabled);
    }

    [Fact]
    public void TheLastUseIsJournalledAlthoughItsPromptIsAlreadyWithdrawn()
    {
        var location = new SelectLocationActivation(_rules, null, null, [_client["A3"], _client["A4"]], SelectLocationReason.DealDamage, null, false);
        _client.Choose = _ =>
        {
            location.GiveInfo(_client["A4"]);
            return location;
        };

        _client.Run(_rules.ActivateExclusive(null, [location, new TestPrompt(_rules)], 1));

        Assert.True(location.UseActivationJournalEntry is { HasCompleted: true, SelectionIndex: 1 });
        Assert.Empty(_client.Log.Errors);
    }

    [Fact]
    public void AnOfferContinuesByItselfWhenNothingElseIsLeft()
    {
        TestPrompt second = new(_rules);
        TestPrompt first = new(_rules, step: () =>
        {
            second.IsPossible = false;
            return _rules.DoNothing();
        });

        _client.Run(_rules.ActivateExclusive(null, [first, second, new ContinueActivation(_rules, null, null, ContinueReason.FinishedMovingPieces)]));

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
        _client.Choose = prompts =>
        {
            isAsked = true;
            ((SelectLocationActivation)prompts[0]).GiveInfo(_client["A3"]);
            return prompts[0];
        };
        var results = new List<SelectLocationActivation>();
        var choices = lands.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(land => _client[land]);

        _client.Run(_rules.ActivateSelectLocation(null, null, choices, SelectLocationReason.DealDamage, results, isOptional: isOptional));

        Assert.Equal(expected, isAsked ? "asked" : _rules.GetSelectedLand(results)?.ShortTitle ?? "");
        Assert.Empty(_rules.Activations);
    }

    [Fact]
    public void OffersBeforeTheStartOfPlayWaitForIt()
    {
        using var client = new RecordingClient(hasPlayBegun: false);
        client.Choose = prompts => prompts[0];
        var prompt = new TestPrompt(client.Rules);

        client.Run(client.Rules.ActivateExclusive(null, [prompt]));
        Assert.Empty(client.Rules.Activations);

        client.Run(client.Rules.RunStartOfGameRoutines());
        Assert.Equal(1, prompt.NumberOfTimesUsed);
    }
}
