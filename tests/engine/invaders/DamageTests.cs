using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>An amount of damage, the player's choice of whom it hits, and what the prompt does by itself.</summary>
public sealed class DamageTests
{
    private const string Land = "SandsA3";

    /// <summary>A wounded piece is written with its wounds behind a slash.</summary>
    [Theory]
    [InlineData("T E", 3, null, true, "")]
    [InlineData("T E", 3, 1, true, "E")]
    [InlineData("C T/1", 4, null, true, "")]
    [InlineData("T2", 1, null, true, "T/1 T")]
    [InlineData("C", 1, null, true, "C/1")]
    [InlineData("C E", 3, null, false, "E")]
    [InlineData("C T E", 4, null, false, "T")]
    [InlineData("C T E", 5, 1, false, "T E")]
    [InlineData("C2 E", 2, null, false, "C/1 C")]
    [InlineData("Z", 2, null, true, "Z")]
    public void ThePromptKillsTheToughestThatItCan(string before, int amount, int? mostTargets, bool isAutomatic, string after)
    {
        var island = new TestIsland();
        PutWounded(island, before);

        island.Run(island.Controller.DistributeDamage(null, null, amount, island[Land], maxNumberOfTargets: mostTargets));

        Assert.Equal(isAutomatic, island.Asked.Count == 0);
        Assert.Equal(after, LookForWounds(island));
    }

    /// <summary>Who deals the damage never hurts himself; damage that a rule adds may hit anyone.</summary>
    [Theory]
    [InlineData("T", 0, "T")]
    [InlineData("T", 1, "T/1")]
    [InlineData("T E", 0, "T/1")]
    [InlineData("C T", 0, "C/2")]
    [InlineData("C T", 1, "")]
    public void NobodyDamagesHimself(string fighters, int increase, string after)
    {
        using var log = new LogCapture();
        var island = new TestIsland();
        PutWounded(island, fighters);
        var damageBySource = new OrderedDictionary<DamageSourceController, int>();

        foreach (var invader in island[Land].Invaders)
            damageBySource.Add(invader, invader.NormalMaxHealth);

        _ = new RuleStub(island.Controller, AskType.IncreaseDamage) { MoreDamage = increase };
        island.Run(island.Controller.DistributeDamage(null, null, damageBySource.Values.Sum(), island[Land], damageAmountsBySource: damageBySource));

        Assert.Equal(after, LookForWounds(island));
        Assert.Equal(fighters == after, log.Debugs.Contains("There are no damage targets to which damage can be distributed, so no damage was dealt."));
    }

    [Fact]
    public void ARefusedAnswerLeavesThePromptOpen()
    {
        var island = new TestIsland();
        using var log = new LogCapture();
        PutWounded(island, "C T E");
        var stranger = island.Put("JungleA4", "E").Explorers.Single();
        var land = island[Land];
        int tries = 0;

        island.AnswerDamage = prompt => prompt.GiveInfo(tries++ switch
        {
            0 => new() { [land.Cities.Single()] = 3 },
            1 => new() { [stranger] = 1 },
            2 => new() { [land.Towns.Single()] = 1, [land.Explorers.Single()] = 1 },
            3 => null,
            _ => new() { [land.Cities.Single()] = 2 },
        });

        island.Run(island.Controller.DistributeDamage(null, null, 2, land, maxNumberOfTargets: 1));

        Assert.Equal(5, tries);
        Assert.Equal("C/2 T E", LookForWounds(island));
        Assert.Equal(1, stranger.CurrentHealth);
        Assert.Equal(3 + 4, log.Warnings.Count);
        Assert.Single(log.Errors);
    }

    /// <summary>All damage of an action is dealt before anything dies, and the increase comes after the deaths.</summary>
    [Fact]
    public void AnIncreaseHitsTheSurvivors()
    {
        var island = new TestIsland();
        PutWounded(island, "T E");
        _ = new RuleStub(island.Controller, AskType.IncreaseDamage) { MoreDamage = 1 };
        var land = island[Land];

        island.Do(island.Controller.DealDamage(
            null, null, new() { [land.Towns.Single()] = 1, [land.Explorers.Single()] = 1 }, targetLand: land, targetCriteria: piece => piece.IsInvader));

        Assert.Equal("", LookForWounds(island));
    }

    private static void PutWounded(TestIsland island, string pieces)
    {
        foreach (string piece in pieces.Split(' '))
        {
            var land = island.Put(Land, piece.Split('/')[0]);

            if (piece.Contains('/'))
                land.IslandPieceControllersInPlay.Last().IslandPiece.SetDamageTaken(int.Parse(piece.Split('/')[1]));
        }
    }

    private static string LookForWounds(TestIsland island) =>
        string.Join(' ', island[Land].IslandPieceControllersInPlay.Select(piece => $"{piece.IslandPieceType.ToString()[0]}{(piece.DamageTaken > 0 ? $"/{piece.DamageTaken}" : "")}"));
}
