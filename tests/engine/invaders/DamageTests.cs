/*
 * Runs damage through DistributeDamage, where a total is split among the pieces of a land, and
 * through DealDamage, where the amounts per piece are given. Positions go in and come out as short
 * text, in which each apostrophe is one point of damage. The table records prompts in Asked, so an
 * empty list shows that the rules split the damage without asking. One test replaces the table's
 * player to give bad answers, others add a rule that increases damage.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>An amount of damage, the player's choice of whom it hits, and what the prompt does by itself.</summary>
public sealed class DamageTests
{
    private const string Land = "A3";

    /// <summary>
    /// In "C T E" with 5 damage and one target, the city takes its 3, the rest is lost and "T E"
    /// remains. With 4 and no limit, 3 kill the city and 1 the explorer, which leaves "T". A lone
    /// Zezir is no target here, so 2 damage leaves it whole.
    /// </summary>
    [Theory]
    [InlineData("T E", 3, null, true, "")]
    [InlineData("T E", 3, 1, true, "E")]
    [InlineData("C T'", 4, null, true, "")]
    [InlineData("2T", 1, null, true, "T T'")]
    [InlineData("C", 1, null, true, "C'")]
    [InlineData("C E", 3, null, false, "E")]
    [InlineData("C T E", 4, null, false, "T")]
    [InlineData("C T E", 5, 1, false, "T E")]
    [InlineData("2C E", 2, null, false, "C C'")]
    [InlineData("Z", 2, null, true, "Z")]
    public void ThePromptKillsTheToughestThatItCan(string before, int amount, int? mostTargets, bool isAutomatic, string after)
    {
        var table = new TestTable();
        table[Land].Put(before);

        table.Run(table.Rules.DistributeDamage(null, null, amount, table[Land], maxNumberOfTargets: mostTargets));

        Assert.Equal(isAutomatic, table.Asked.Count == 0);
        Assert.Equal(after, table[Land].Look());
    }

    /// <summary>Who deals the damage never hurts himself; damage that a rule adds may hit anyone.</summary>
    [Theory]
    [InlineData("T", 0, "T")]
    [InlineData("T", 1, "T'")]
    [InlineData("T E", 0, "T'")]
    [InlineData("C T", 0, "C''")]
    [InlineData("C T", 1, "")]
    public void NobodyDamagesHimself(string fighters, int increase, string after)
    {
        using var log = new LogCapture();
        var table = new TestTable();
        table[Land].Put(fighters);
        var damageBySource = new OrderedDictionary<DamageSourceController, int>();

        // Each invader deals its own full health as damage. In "C T" the town's 2 can only hit the
        // city and the city's 3 only the town, which leaves "C''"; an increase of 1 then kills the
        // city too.
        foreach (var invader in table[Land].Invaders)
            damageBySource.Add(invader, invader.NormalMaxHealth);

        _ = new TestRule(table.Rules, increase, AskType.IncreaseDamage);
        table.Run(table.Rules.DistributeDamage(null, null, damageBySource.Values.Sum(), table[Land], damageAmountsBySource: damageBySource));

        Assert.Equal(after, table[Land].Look());
        Assert.Equal(fighters == after, log.Debugs.Contains("There are no damage targets to which damage can be distributed, so no damage was dealt."));
    }

    [Fact]
    public void ARefusedAnswerLeavesThePromptOpen()
    {
        var table = new TestTable();
        using var log = new LogCapture();
        table[Land].Put("C T E");
        var stranger = table["A4"].Put("E").Explorers.Single();
        var land = table[Land];
        int tries = 0;

        // The bad answers in turn: more than the 2 points, a piece of another land, two targets
        // where one is allowed, a negative share hidden in a correct sum (3 - 1 = 2), and nothing
        // at all. The sixth is valid and ends the prompt.
        table.Player = offered =>
        {
            ((DealDamageActivation)offered[0]).GiveInfo(tries++ switch
            {
                0 => new() { [land.Cities.Single()] = 3 },
                1 => new() { [stranger] = 1 },
                2 => new() { [land.Towns.Single()] = 1, [land.Explorers.Single()] = 1 },
                3 => new() { [land.Cities.Single()] = 3, [land.Towns.Single()] = -1 },
                4 => null,
                _ => new() { [land.Cities.Single()] = 2 },
            });
            return offered[0];
        };

        table.Run(table.Rules.DistributeDamage(null, null, 2, land, maxNumberOfTargets: 1));

        Assert.Equal(6, tries);
        Assert.Equal("C'' T E", table[Land].Look());
        Assert.Equal(1, stranger.CurrentHealth);
        Assert.Equal(5 + 5, log.Warnings.Count);
        Assert.Single(log.Errors);
    }

    /// <summary>All damage of an action is dealt before anything dies, and the increase comes after the deaths.</summary>
    [Fact]
    public void AnIncreaseHitsTheSurvivors()
    {
        var table = new TestTable();
        table[Land].Put("T E");
        // The explorer dies of its 1 and the town is left with 1 health, so the added point must
        // kill the town. If it came before the deaths, it could be spent on the explorer.
        _ = new TestRule(table.Rules, 1, AskType.IncreaseDamage);
        var land = table[Land];

        table.Do(table.Rules.DealDamage(
            null, null, new() { [land.Towns.Single()] = 1, [land.Explorers.Single()] = 1 }, targetLand: land, targetCriteria: piece => piece.IsInvader));

        Assert.Equal("", table[Land].Look());
    }
}
