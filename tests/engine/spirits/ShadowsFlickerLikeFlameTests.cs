using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The spirit that finds the Zezir wherever they are.</summary>
public sealed class ShadowsFlickerLikeFlameTests
{
    private readonly TestTable _table = new("A B", "ShadowsFlickerLikeFlame RiverSurgesInSunlight");

    [Theory]
    [InlineData("CropsWitherAndFade", "A4:C T E", "", "", "A4:C 2E, fear 2")]
    [InlineData("CropsWitherAndFade", "A4:C T E", "City", "", "A4:2T E, fear 2")]
    [InlineData("CropsWitherAndFade", "A4:C'' E", "", "", "A4:E, fear 3")]
    [InlineData("CropsWitherAndFade", "A4:E", "", "", "A4:E, fear 2")]
    [InlineData("DarknessSwallowsTheUnwary", "A2:2E, A4:E T", "", "1M 1F", "A2:2E, A4:T E")]
    [InlineData("DarknessSwallowsTheUnwary", "A2:2E, A4:E T", "", "2M 1F", "A2:E, A4:T 2E")]
    [InlineData("DarknessSwallowsTheUnwary", "A2:2E, A4:E T", "", "3M 2F", "A2:E, A4:T, fear 2")]
    [InlineData("DarknessSwallowsTheUnwary", "A4:3E T", "-", "3M 2F", "A4:T 3E")]
    [InlineData("DarknessSwallowsTheUnwary", "A4:T Z", "", "4M 3F", "A4:Z', fear 2")]
    [InlineData("FavorsCalledDue", "A2:5Z, A4:E T", "", "", "A2:Z, A4:T E 4Z, fear 3")]
    [InlineData("FavorsCalledDue", "A2:2Z, A4:E T", "", "", "A4:T E 2Z")]
    [InlineData("FavorsCalledDue", "A2:5Z", "", "", "A2:Z, A4:4Z")]
    public void PowersDoWhatTheySay(string power, string before, string answers, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(answers).TryOut(power, "A4", elements));

    /// <summary>Lands 2 and 4 hold presence of the second spirit, and only land 4 somebody to push.</summary>
    [Theory]
    [InlineData("A2:C Q, A4:2E 2T Q, A6:E P", "A3, A5", "A2:C Q, A3:E, A4:T E Q, A5:T, A6:E P")]
    [InlineData("A2:C Q, A4:2E 2T Q, A6:E P", "-, A5", "A2:C Q, A4:T 2E Q, A5:T, A6:E P")]
    [InlineData("A2:C Q, A6:E P", "", "A2:C Q, A6:E P")]
    public void TheOtherSpiritWearsTheMantle(string before, string answers, string after)
    {
        _table.Put(before).Answer(answers);

        _table.Use("MantleOfDread", _table.OtherSpirit);

        Assert.Equal((after, 2), (_table.Look(), _table.FearMade));
        Assert.All(_table.Asked, question => Assert.Equal([_table.OtherSpirit], question.DecisionMakers));
    }

    /// <summary>Nobody sees the Zezir there; the land itself is not spared, and powers still hurt them.</summary>
    [Fact]
    public void ConcealedZezirOutliveTheRavage()
    {
        _table.Put("A4:2T 2Z, A5:2T Z");
        _table.Use("ConcealingShadows", _table["A4"]);
        _table.Load();

        _table.Do(_table.Rules.RavageLand(null, _table["A4"]));
        _table.Do(_table.Rules.RavageLand(null, _table["A5"]));
        Assert.Equal("A4:2Z B, A5:2T B", _table.Look());

        _table.Do(_table.Rules.DestroyPieces(null, _table["A4"].Zezir));
        Assert.False(_table["A4"].HasZezir);
    }

    [Fact]
    public void ItBeginsInJungleAndLandFive()
    {
        _table.Run(_table.Spirit.Setup());
        Assert.Equal("A4:2P, A5:P", _table.Look());
    }

    /// <summary>
    /// From land 4 the power reaches land 5. Land 6 costs 1 energy, but only once, also after loading, and in the next turn it costs again. A use within
    /// the range is no reason to reach further for free. Each use turns a town into an explorer.
    /// </summary>
    [Theory]
    [InlineData("A6", 3, 2, 2, 1, 3)]
    [InlineData("A5", 3, 3, 2, 1, 2)]
    [InlineData("A6", 1, 0, 0, 0, 2)]
    [InlineData("A6", 0, 0, 0, 0, 0)]
    public void LandsWithZezirAreNeverTooFar(string firstTarget, int energy, int afterFirst, int afterSecond, int nextTurn, int usesInLand6)
    {
        _table.Put("A4:P, A5:Z 3T, A6:Z 9T");
        _table.Spirit.Spirit.AdjustEnergy(energy);

        Use(firstTarget);
        Assert.Equal(afterFirst, _table.Spirit.Energy);

        _table.Load();
        _table.Run(_table.Rules.CreateRepeatPowerStatusEffect(_table.Spirit.InnatePowerControllers[0], _table.Spirit, 1, payCostToRepeat: false));
        Use("A6");
        Assert.Equal(afterSecond, _table.Spirit.Energy);

        _table.RunState(StateType.TimePasses);
        _table.SetState(StateType.SlowPower);
        Use("A6");
        Assert.Equal((nextTurn, usesInLand6), (_table.Spirit.Energy, _table["A6"].NumberOfExplorers));
    }

    /// <summary>When the last Zezir beyond the range have gone, so has the target, whatever other prompts there are.</summary>
    [Fact]
    public void TargetsGoWithTheZezir()
    {
        _table.Put("A4:P, A6:Z T");
        var crops = Offer();
        Assert.Contains(_table["A6"], crops.PowerTargetChoices);

        var favors = _table.Rules.CreateUsePowerActivation(null, _table.Play("FavorsCalledDue"));
        _table.Rules.Activate(null, [favors]);
        favors.GiveInfo(_table["A5"], null, shouldSpendEnergy: true);
        _table.Run(favors.Proceed());

        Assert.Equal("T", _table["A6"].Look());
        Assert.DoesNotContain(_table["A6"], crops.PowerTargetChoices);
    }

    /// <summary>A repeat on some lands only is just that, wherever else there are Zezir.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALimitedRepeatStaysLimited(bool isLoaded)
    {
        _table.Put("A4:P T, A5:T, A6:Z T");
        var crops = _table.Play("CropsWitherAndFade").PowerController;
        _table.Run(_table.Rules.CreateRepeatPowerStatusEffect(
            crops, _table.Spirit, 1, payCostToRepeat: false, specificPower: crops.Power, allowedTargets: [_table["A5"]], onlyAllowRepeats: true));

        if (isLoaded)
            _table.Load();

        Assert.Equal([_table["A5"]], Offer().PowerTargetChoices);
    }

    private void Use(string land)
    {
        var prompt = Offer();
        prompt.GiveInfo(_table[land], null, shouldSpendEnergy: true);
        _table.Run(prompt.Proceed());
        _table.Rules.Deactivate(null, [prompt]);
    }

    private UsePowerActivation Offer()
    {
        var prompt = _table.Rules.CreateUsePowerActivation(null, _table.Play("CropsWitherAndFade"));
        _table.Rules.Activate(null, [prompt]);
        return prompt;
    }
}
