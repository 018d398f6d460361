/*
 * Tries major power cards on a TestTable and compares the pieces, fear and defence that result, in
 * a short notation. Simple cases put pieces down, queue answers and let TryOut use the card. Cards
 * that can be used again, or that let other cards be used again, go through Offer and Use instead:
 * Offer opens a prompt and hands it back, Use fills it in and runs it. The test can then ask the
 * prompt whether it is still enabled and which targets it has left.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The major power cards from Pent-Up Calamity to Tigers Hunting.</summary>
public sealed class MajorPowersPToTTests
{
    private readonly TestTable _table = new();

    /// <summary>Around land 4 of board A lie the lands 2, 3, 5, 7 and 8. A dead town is worth 1 fear, a dead city 2.</summary>
    [Theory]
    [InlineData("PillarOfLivingFlame", "A3", "A3:4C", "", "A3:2C C'', fear 5")]
    [InlineData("PillarOfLivingFlame", "A4", "A4:4C", "all", "A4:C' B, fear 11")]
    [InlineData("PoisonedLand", "A4", "A4:3C 2Z", "", "A4:C' B, fear 5")]
    [InlineData("PoisonedLand", "A4", "A4:7C 2B", "all", "A2:B, A4:C' 3B, fear 16")]
    [InlineData("PyroclasticFlow", "A3", "A3:C T 2E", "", "A3:C, fear 1")]
    [InlineData("PyroclasticFlow", "A4", "A4:3C 2E", "all", "A4:C B W, fear 4")]
    [InlineData("SavageTransformation", "A4", "A4:2E", "", "A4:E A, fear 2")]
    [InlineData("SavageTransformation", "A4", "A4:2E", "all", "A4:2A, fear 2")]
    [InlineData("SavageTransformation", "A4", "A4:E, A5:2E, A6:E", "all", "A4:A, A5:E A, A6:E, fear 2")]
    [InlineData("SeaMonsters", "A3", "A3:6C B 4A", "", "A3:C' B 5A, fear 18")]
    [InlineData("SeaMonsters", "A3", "A3:Z B", "", "A3:Z B A")]
    [InlineData("SmotheringInfestation", "A4", "A4:2C 2E Z", "", "A4:C 2E Z D, fear 4")]
    [InlineData("SmotheringInfestation", "A5", "A5:2C 2E Z", "all", "A5:2C' Z D")]
    [InlineData("TalonsOfLightning", "A4", "A2:3T, A4:3C", "3F", "A2:3T, A4:C C'', fear 5")]
    [InlineData("TalonsOfLightning", "A4", "A2:3T, A3:T, A5:C E, A6:T", "3F 3A", "A2:2T, A5:C E, A6:T, fear 5")]
    [InlineData("TerrifyingNightmares", "A4", "A4:C 3T 2E", "", "A2:3T E, A4:C E, fear 2")]
    [InlineData("TerrifyingNightmares", "A4", "A4:C", "all", "A4:C, fear 6")]
    [InlineData("TheJungleHungers", "A4", "A4:2C T 2E 2Z", "", "A4:2C, fear 1")]
    [InlineData("TheJungleHungers", "A4", "A4:2C T 2E 2Z", "all", "A4:C 2Z, fear 3")]
    [InlineData("TheLandThrashesInFuriousPain", "A4", "A3:B, A4:5E B, A6:B", "", "A3:B, A4:2E B, A6:B")]
    [InlineData("TigersHunting", "A4", "A2:2A, A4:4E", "", "A2:3A, A4:2E, fear 2")]
    [InlineData("TigersHunting", "A4", "A2:A 6E, A3:B 3E, A4:E", "3N 2S", "A2:3E 2A, A3:3E B, fear 2")]
    public void CardsDoWhatTheySay(string card, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(card, land, elements));

    /// <summary>Each removed token is worth 1 fear and 3 damage. Tokens of other lands aren't offered, and strife returns only onto survivors.</summary>
    [Theory]
    [InlineData("A4:2C E", "", "Add, City", "A4:C Cs E D")]
    [InlineData("A4:C T", "all", "Add, City, City, Town", "A4:Css Ts D")]
    [InlineData("A3:A, A4:3C Es A D W", "", "Remove, Strife, Beast, -", "A3:A, A4:C E W D, fear 6")]
    [InlineData("A3:A, A4:4C A D W", "", "Remove", "A3:A, A4:C, fear 9")]
    [InlineData("A4:4C A D W", "all", "Remove, *, *, *, *", "A4:C A D, fear 9")]
    [InlineData("A4:4C A D W", "all", "Remove, *, *, *, -", "A4:C, fear 9")]
    [InlineData("A4:2C Ts", "all", "Remove, *, *, *, Town", "A4:C Ts, fear 3")]
    [InlineData("A4:Es", "all", "Remove", "fear 1")]
    [InlineData("A4:E A", "", "Remove, -", "A4:E A")]
    [InlineData("A4:E A", "all", "Remove, -", "A4:Ess A")]
    public void CalamityBreaksOut(string before, string elements, string choices, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(choices).TryOut("PentUpCalamity", "A4", elements));

    /// <summary>What a threshold adds needs a land of its own. Without any, nobody is stopped to read that.</summary>
    [Theory]
    [InlineData("SavageTransformation", "A8:E", "A8:A, fear 2")]
    [InlineData("TigersHunting", "A5:B, A6:B, A7:B, A8:E", "A5:B, A6:B, A7:B, A8:A, fear 2")]
    public void AThresholdWithoutALandSaysNothing(string card, string before, string after)
    {
        // The only explorers are in A8, the target itself, or the other lands fit no condition of
        // the elements. The main effect still happens, and the empty list of messages shows that
        // the player wasn't told about the rest.
        Assert.Equal(after, _table.Put(before).Answer("-").TryOut(card, "A8", "all"));
        Assert.Empty(_table.Messages);
    }

    /// <summary>From the coast there is only another coast to go to.</summary>
    [Theory]
    [InlineData("A4", "A4:C 2T E Z", "A3", "A3:2T E, A4:C Z")]
    [InlineData("A7", "A7:T", "", "A4:T")]
    [InlineData("A3", "A3:T E", "Push", "A2:T E")]
    [InlineData("A3", "A3:C T E Z", "Destroy", "A3:C Z, fear 1")]
    public void InvadersAreSweptTowardTheSea(string land, string before, string choices, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(choices).TryOut("SweepIntoTheSea", land));

    /// <summary>Land 4 lies in the middle between two oceans.</summary>
    [Theory]
    [InlineData("A0, A2", "A2:T")]
    [InlineData("B0", "B3:T")]
    public void TheSeaMayBeChosen(string choices, string after) =>
        Assert.Equal(after, new TestTable("A B").Put("A4:T").Answer(choices).TryOut("SweepIntoTheSea", "A4"));

    /// <summary>A use that was cut off in its blight step doesn't do again what came before.</summary>
    [Fact]
    public void PoisonIsTakenUpWhereItWasCutOff()
    {
        // The flag is set by hand, as if a first use had stopped just before the blight.
        var poison = _table.Play("PoisonedLand").PowerController;
        poison.SkipToAddBlight = true;

        // T survives and no fear is made, so the damage was left out. B arrives and both Z go,
        // which therefore belongs to the blight step.
        Assert.Equal("A4:T B", _table.Put("A4:T 2Z").TryOut("PoisonedLand", "A4"));
        // The flag holds for one use. Left set, it would make the next use of the card skip its
        // damage too.
        Assert.False(poison.SkipToAddBlight);
    }

    /// <summary>A vine grows where the range is counted from, which may be the target itself.</summary>
    [Theory]
    [InlineData("A4:3T 2E P", "", "A4:2T P 2W")]
    [InlineData("A2:W, A4:4C 2E, A5:P, A6:W", "3F 2P", "A2:W, A4:2C W, A5:P W, A6:W")]
    public void FirevineGrowsFromItsRoot(string before, string elements, string after)
    {
        _table.Put(before);

        // In the first row the presence is in A4, the target, so both W end up there. In the
        // second it is in A5: one W grows in A5 and one in A4.
        Use(Offer("StranglingFirevine"), _table["A4"], elements);

        Assert.Equal(after, _table.Look());
    }

    /// <summary>For free, once, and for some only beside the first land.</summary>
    [Theory]
    [InlineData("SeaMonsters", "A3", "A2 A3")]
    [InlineData("SweepIntoTheSea", "A4", "A2 A3 A5 A7 A8")]
    [InlineData("TheLandThrashesInFuriousPain", "A4", "A2 A3 A5 A7 A8")]
    public void ElementsRepeatAPower(string card, string land, string targets)
    {
        // The presence in A3 is where ranges are counted from, and B in three lands gives the
        // cards something to work on.
        _table.Put("A3:2P B, A4:B, A5:B");
        var prompt = Offer(card);

        Use(prompt, _table[land], "all");
        // Still enabled after the first use means that the repeat is on offer. For SeaMonsters the
        // ordinary targets remain, the first land included; the other two cards offer the five
        // lands around A4 but not A4 itself. Sorting by name keeps the order of the choices out of
        // the comparison.
        Assert.Equal((true, targets), (prompt.IsEnabled, prompt.PowerTargetChoices.OfType<LandController>().OrderBy(other => other.Name()).Names()));

        // A3 is in all three lists of targets, so one call serves each row. After it the prompt is
        // closed: a repeat can't be repeated.
        Use(prompt, _table["A3"], "all");
        Assert.False(prompt.IsEnabled);
    }

    /// <summary>The spirit pays 1 for each repeat out of the 3 energy that it has gained.</summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("3S 2A W", 2)]
    public void APowerstormRepeatsCards(string elements, int repeats)
    {
        // The prompts for the two cards are opened before the storm, because it repeats powers
        // that have been used already.
        _table.Put("A4:2P").SetState(StateType.FastPower);
        UsePowerActivation[] prompts = [Offer("DarkAndTangledWoods"), Offer("DelusionsOfDanger")];
        var storm = Offer("Powerstorm");

        // Using both closes them. What is enabled after the storm was opened again by it.
        foreach (var prompt in prompts)
            Use(prompt, _table["A4"]);

        Use(storm, _table.Spirit, elements);
        int used = 0;

        // The search starts anew after each use, so a card may come up twice. It ends when no
        // prompt is enabled, and used then holds the number of repeats: two of them leave 1 of the
        // 3 energy.
        for (; Array.Find(prompts, prompt => prompt.IsEnabled) is { } prompt; used++)
            Use(prompt, _table["A4"]);

        Assert.Equal((repeats, 3 - repeats), (used, _table.Spirit.Energy));
    }

    /// <summary>
    /// Three fire alone isn't enough: with two air the range stays 1, and the third air raises it
    /// to 3. The elements are set on the spirit directly, since the range is asked for before any
    /// use.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 3)]
    public void TalonsReachFurtherWithFireAndAir(int air, int range)
    {
        var talons = _table.Play("TalonsOfLightning").PowerController;

        _table.Spirit.Spirit.AdjustElement(ElementType.Fire, 3);
        _table.Spirit.Spirit.AdjustElement(ElementType.Air, air);

        Assert.Equal(range, _table.Rules.GetPowerRange(null, talons));
    }

    /// <summary>
    /// Plays the card and leaves its prompt open without using it. The caller keeps the prompt to
    /// use it, perhaps more than once, and to look at its state.
    /// </summary>
    private UsePowerActivation Offer(string card)
    {
        var prompt = _table.Rules.CreateUsePowerActivation(null, _table.Play(card));
        _table.Rules.Activate(null, [prompt]);
        return prompt;
    }

    /// <summary>
    /// GiveInfo has to come before Proceed, which acts on the target and elements given. They are
    /// handed over anew for each use. Energy is spent, which is what APowerstormRepeatsCards
    /// counts.
    /// </summary>
    private void Use(UsePowerActivation prompt, PowerTargetController target, string elements = "")
    {
        prompt.GiveInfo(target, TestTable.ReadElements(elements), shouldSpendEnergy: true);
        _table.Run(prompt.Proceed());
    }
}
