using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Engine.Powers;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>What the powers of the first two spirits do, and the cards of their progressions, each in a small position.</summary>
public sealed class SpiritPowerTests
{
    private static readonly Dictionary<char, ElementType> Letters =
        Constants.AllElementTypes.ToDictionary(element => element == ElementType.Animal ? 'N' : $"{element}"[0]);

    private readonly PowerTable _table = new(numberOfSpirits: 2);

    /// <summary>
    /// Land 4 of board A is a jungle, 3 lies at the coast, 5 is sands, 6 a wetland. Pieces stand in the target land and in the first land next to it;
    /// the answers take as many pieces as they may.
    /// </summary>
    [Theory]
    [InlineData("RitualsOfDestruction", "A4", "E6 Z2", "", "", "E4 Z2")]
    [InlineData("RitualsOfDestruction", "A4", "E6 Z3", "", "", "E Z3, fear 2")]
    [InlineData("GuardTheHealingLand", "A4", "B2", "", "", "B, defend 4")]
    [InlineData("GuardTheHealingLand", "A4", "", "", "", ", defend 4")]
    [InlineData("DrawOfTheFruitfulEarth", "A4", "", "E3 Z3 T", "", "E2 Z2 / T E Z")]
    [InlineData("FlashFloods", "A4", "E3", "", "", "E2")]
    [InlineData("FlashFloods", "A3", "E3", "", "", "E")]
    [InlineData("MassiveFlooding", "A4", "C T2 E2", "", "W1", "C T2 E2")]
    [InlineData("MassiveFlooding", "A4", "C T2 E2", "", "W2", "C T E2 / T")]
    [InlineData("MassiveFlooding", "A4", "E6", "", "W3 S1", "E / E3")]
    [InlineData("MassiveFlooding", "A4", "C T2 E2", "", "W4 S2", "C, fear 2")]
    [InlineData("RiversBounty", "A4", "Z", "", "", "Z")]
    [InlineData("RiversBounty", "A4", "Z", "Z", "", "Z3, energy 1")]
    [InlineData("WashAway", "A4", "C T2 E2 Z", "", "", "C E Z / T2 E")]
    [InlineData("CallToIsolation", "A4", "E T2 Z2", "", "", "T Z2 / T E")]
    [InlineData("CallToMigrate", "A4", "Z", "Z2", "", " / Z3")]
    [InlineData("GiftOfLivingEnergy", "", "", "", "", ", energy 1")]
    [InlineData("NaturesResilience", "A4", "B", "", "W1", "B, defend 6")]
    [InlineData("SongOfSanctity", "A6", "E3 T B", "", "", "T B / E3")]
    [InlineData("SongOfSanctity", "A6", "T B", "", "", "T")]
    [InlineData("UncannyMelting", "A4", "E B", "", "", "E B, fear 1")]
    [InlineData("UncannyMelting", "A5", "B", "", "", "")]
    [InlineData("TheTreesAndStonesSpeakOfWar", "A4", "E4 Z3", "", "", "E Z3, defend 6")]
    [InlineData("TheTreesAndStonesSpeakOfWar", "A4", "E4 Z3", "", "S3 P2", "E Z / Z2, defend 2 / 4")]
    [InlineData("VigorOfTheBreakingDawn", "A4", "E5 Z2", "E9", "", "E Z2 / E9")]
    [InlineData("VigorOfTheBreakingDawn", "A4", "E5 Z2", "E9", "S3 W1 N2", "E / E5 Z2")]
    [InlineData("InfiniteVitality", "A4", "Z B", "B", "", "Z B / B")]
    [InlineData("InfiniteVitality", "A4", "Z", "B", "E3 P2 N1", "Z")]
    public void PowersDoWhatTheySay(string power, string land, string here, string around, string elements, string after)
    {
        var spirit = _table.Rules.SpiritControllers.First(spirit => FindOwnPower(spirit, power) != null || spirit == _table.OtherSpirit);
        var target = land == "" ? null : _table.Put(land, here);
        var next = target?.GetAdjacentLands(null)[0];

        if (next != null)
            _table.Put(next.ShortTitle!, around);

        Use(FindOwnPower(spirit, power) ?? _table.Play(power, spirit).PowerController, (PowerTargetController?)target ?? spirit, elements);

        Assert.Equal(after, Describe(target, next, spirit));
    }

    /// <summary>Played again itself, the gift gives nothing.</summary>
    [Theory]
    [InlineData("E1", null)]
    [InlineData("E2", 1)]
    [InlineData("E3 S1", 3)]
    [InlineData("E4 S2", 6)]
    public void StrengthRepeatsCardsUpToACost(string elements, int? maxCost)
    {
        var gift = FindOwnPower(_table.Spirit, "GiftOfStrength")!;

        Use(gift, _table.OtherSpirit, elements);

        var effect = _table.Game.StatusEffects.OfType<RepeatPowerStatusEffect>().SingleOrDefault();
        Assert.Equal((maxCost, maxCost == null ? null : _table.OtherSpirit.Spirit), (effect?.MaxPowerCost, effect?.SpiritToRepeatPower));
    }

    [Fact]
    public void NothingHappensInAYearOfPerfectStillness()
    {
        var land = _table.Put("A4", "E");
        _table.Use("AYearOfPerfectStillness", land);

        _table.Do(_table.Rules.BuildLand(null, land));

        Assert.Equal("E", _table.Look("A4"));
    }

    /// <summary>The owner gains 1 whatever it has played, another spirit as much as it has played.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void VigorRewardsPlayedCards(bool onOwner, int energy)
    {
        var (river, earth) = (_table.OtherSpirit, _table.Spirit);
        var target = onOwner ? river : earth;

        foreach (var card in target.Hand.PowerCardControllers.Where(card => card.Identifier != "BoonOfVigor").Take(2).ToList())
            _table.Do(_table.Rules.PlayPowerCard(null, target, card, overrideCost: 0));

        Use(_table.Play("BoonOfVigor", river).PowerController, target, "");

        Assert.Equal(energy, target.Energy);
    }

    private static PowerController? FindOwnPower(SpiritController spirit, string power) =>
        spirit.InnatePowerControllers.Concat(spirit.Hand.PowerCardControllers.Select(card => card.PowerController)).FirstOrDefault(own => own.Identifier == power);

    private void Use(PowerController power, PowerTargetController target, string elements)
    {
        var counts = elements.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToDictionary(element => Letters[element[0]], element => element[1] - '0');
        var inUse = Constants.AllElementTypes.ToDictionary(element => element, element => counts.GetValueOrDefault(element));
        _table.Do(_table.Rules.UsePower(null, power.OwnerSpiritController, power, target, inUse, null, shouldSpendEnergy: true, null));
    }

    private string Describe(LandController? land, LandController? next, SpiritController spirit)
    {
        string text = "";

        if (land != null && next != null)
            text = Join(_table.Look(land.ShortTitle!), _table.Look(next.ShortTitle!));

        if (_table.FearMade > 0)
            text += $", fear {_table.FearMade}";

        if (land?.DefenseValue > 0)
            text += $", defend {Join($"{land.DefenseValue}", next!.DefenseValue == 0 ? "" : $"{next.DefenseValue}")}";

        return spirit.Energy == 0 ? text : $"{text}, energy {spirit.Energy}";
    }

    private static string Join(string here, string around) => around == "" ? here : $"{here} / {around}";
}
