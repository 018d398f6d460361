/*
 * Checks lasting rule changes by creating a status effect, asking the rules a question that it
 * should alter, and ending it again. One theory walks through the Effects table, where each entry
 * pairs a way to create an effect with a question and the answers expected without and with it.
 * The other tests follow a single effect through moves, strife, builds, damage or a change of
 * state. All but one work on the shared _table, whose Run and Do carry out the steps, and
 * ExpireAll ends whatever effects are still there.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>Rule changes that last: they answer, survive loading, and leave nothing behind.</summary>
public sealed class StatusEffectTests
{
    private readonly TestTable _table = new("A B");

    /// <summary>
    /// Rules, Land and the two powers are properties, so each read looks them up anew. A controller
    /// kept in a field would be the one from before _table.Load().
    /// </summary>
    private GameController Rules => _table.Rules;
    private LandController Land => _table["A4"];

    /// <summary>Some spirit's power, found again after loading.</summary>
    private PowerController Power => Rules.FindPowerCardController("GnawingRootbiters")!.PowerController;
    private PowerController PowerWithThreshold => Rules.FindPowerCardController("CleansingFloods")!.PowerController;

    /// <summary>Each is asked before, during and after the effect, and in between once more after loading.</summary>
    private Dictionary<string, (Func<Routine> Create, Func<object?> Ask, object Without, object With)> Effects => new()
    {
        ["Defend"] = (
            () => Rules.CreateDefendStatusEffect(Power, 2, 1, [PieceType.IslandPiece], [IslandPieceType.Zezir], null), () => Land.DefenseValue, 0, 5),
        ["Defend with presence"] = (
            () => Rules.CreateDefendStatusEffect(Power, 2, 0, [PieceType.Presence], null, [_table.OtherSpirit.Spirit]), () => Land.DefenseValue, 0, 0),
        ["Zezir strike at once"] = (
            () => Rules.CreateZezirSimultaneousDamageStatusEffect(Power, Land), () => Rules.DoZezirDealSimultaneousDamage(Land), false, true),
        ["Shared presence"] = (
            () => Rules.CreateSharePresenceStatusEffect(Power, [_table.Spirit, _table.OtherSpirit], forPowerOnly: true),
            () => (Land.PresenceOfSpirit(_table.OtherSpirit, true, true), Land.PresenceOfSpirit(_table.OtherSpirit, false, true)), (0, 0), (1, 0)),
        ["Range"] = (
            () => Rules.CreateModifyRangeStatusEffect(Power, [_table.Spirit], 1), () => LookAtTargets(), "A2 A3 A4 A5 A7 A8 B3 B6", "A1 A2 A3 A4 A5 A6 A7 A8 B2 B3 B5 B6 B8"),
        ["Range toward coasts"] = (
            () => Rules.CreateModifyRangeStatusEffect(Power, [_table.Spirit], 1, TargetType.Coastal), () => LookAtTargets(), "A2 A3 A4 A5 A7 A8 B3 B6", "A1 A2 A3 A4 A5 A7 A8 B2 B3 B6"),
        ["Threshold"] = (
            () => Rules.CreateElementalThresholdStatusEffect(Power, PowerWithThreshold),
            () => Rules.DoesPowerMeetElementalThreshold(PowerWithThreshold, Land, TestTable.ReadElements(""), 0), false, true),
        ["Ravage target"] = (
            () => Rules.CreateChangeRavageTargetStatusEffect(Power, changeToAdjacentInvaders: true, Land),
            () => string.Join(' ', Rules.GetRavageTargetsForLand(Land).Select(target => target.Title![..4])), "Jung Zezi Zezi Zezi", "City"),
        ["No ravage"] = (() => Rules.CreateCancelRavageStatusEffect(Power, Land), () => Rules.CanLandBeRavaged(Land), true, false),
        ["No blight"] = (() => Rules.CreateCancelAddBlightStatusEffect(Power, Land), () => Rules.CanLandBeBlighted(Land), true, false),
        ["No invader actions"] = (() => Rules.CreateSkipInvaderActionsStatusEffect(Power, Land), () => Rules.CanLandBeRavaged(Land), true, false),
        ["Health"] = (
            () => Rules.CreateAdjustHealthStatusEffect(Power, 2, IslandPieceType.Zezir, [Land], false, null, false), () => Land.Zezir.First().MaxHealth, 2, 4),
        ["Speed"] = (() => Rules.CreateModifyPowerSpeedStatusEffect(Power, _table.Spirit, true, 2), () => Power.Speed, false, true),
        ["Repeat"] = (
            () => Rules.CreateRepeatPowerStatusEffect(Power, _table.Spirit, 1, payCostToRepeat: true, maxPowerCost: 1), () => HasGrant(), false, true),
        ["Element of choice"] = (
            () => Rules.CreateChooseElementsStatusEffect(Power, _table.Spirit.PresenceTrackNodeControllers[0]),
            () => Rules.IsActivated<ChooseElementsActivation>(), false, true),
    };

    /// <summary>
    /// Only the names are passed as test data, and each run takes its own entry by name. Building
    /// the table just for its keys is harmless, since its entries hold constants and lambdas that
    /// nobody calls here.
    /// </summary>
    public static TheoryData<string> EffectNames => [.. new StatusEffectTests().Effects.Keys];

    [Theory]
    [MemberData(nameof(EffectNames))]
    public void EffectsAnswerUntilTheyExpire(string name)
    {
        _table.Play("GnawingRootbiters");
        // The expected answers in Effects rest on this setup. Three Zezir make the defense 2 + 3 *
        // 1 = 5, and the city in A5 is the neighbour that a changed ravage hits. The presence
        // belongs to the first spirit, so the other one has 0 in A4 until presence is shared, and
        // a defense tied to its presence stays 0.
        _table.Put("A4:3Z P, A5:C");
        _table.SetState(StateType.FastPower);
        var effect = Effects[name];
        // Asked first so that an answer that was already there can't pass for the work of the
        // effect.
        Assert.Equal(effect.Without, effect.Ask());

        _table.Run(effect.Create());
        Assert.Equal(effect.With, effect.Ask());

        _table.Load();
        // Ask is a lambda that goes through the properties again, so it questions the loaded rules
        // and not the old ones.
        Assert.Equal(effect.With, effect.Ask());

        ExpireAll();
        Assert.Equal(effect.Without, effect.Ask());
        Assert.Empty(_table.Game.StatusEffects);
        // The right answer is not enough: a trigger left behind would go on listening after its
        // effect has gone.
        Assert.Empty(Rules.Triggers);
    }

    /// <summary>Whoever comes gains health, whoever leaves or is still there at the end loses it again.</summary>
    [Fact]
    public void HealthIsLentByTheLand()
    {
        _table.Put("A4:2Z, A5:Z");
        // The controllers are taken before anything moves, so that each piece can be followed by
        // reference once it has changed lands.
        var (staying, leaving, coming) = (Land.Zezir.First(), Land.Zezir.Last(), _table["A5"].Zezir.Single());
        _table.Run(Rules.CreateAdjustHealthStatusEffect(Power, 2, IslandPieceType.Zezir, [Land], false, null, false));

        _table.Do(Rules.MovePieces(null, [leaving], _table["A5"]));
        _table.Do(Rules.MovePieces(null, [coming], Land));
        _table.Do(Rules.AddIslandPieces(null, IslandPieceType.Zezir, [Land], 1));
        // From a base of 2, the one that stayed, the one that came and the one newly added have 2
        // + 2 = 4. The one that left is back at 2 as soon as it is outside the land.
        Assert.Equal([4, 2, 4, 4], new[] { staying, leaving, coming, Land.Zezir.Last() }.Select(piece => piece.MaxHealth));

        ExpireAll();
        // None is lost or marked as damaged when the maximum drops from 4 to 2.
        Assert.Equal("3Z", _table["A4"].Look());
        Assert.All(Land.Zezir, piece => Assert.Equal(2, piece.MaxHealth));
    }

    /// <summary>No piece falls below 1, and each gets back exactly what it lost.</summary>
    [Fact]
    public void StrifeWeakensInvaders()
    {
        _table["A4"].Put("T E C");
        var (town, explorer, city) = (Land.Towns.Single(), Land.Explorers.Single(), Land.Cities.Single());
        AddStrife(town, 3);
        AddStrife(explorer, 2);
        _table.Run(Rules.CreateAdjustHealthStatusEffect(Power, -1, null, null, perStrife: true, minimumHealth: 1, allInvaders: true));
        // The town would fall to 2 - 3 = -1 and stops at 1, so it has lost only 1. The explorer is
        // already at 1 and loses nothing. The city has no strife yet and keeps 3.
        Assert.Equal((1, 1, 3), (town.MaxHealth, explorer.MaxHealth, city.MaxHealth));

        AddStrife(city, 2);
        _table.Do(Rules.RemoveTokens(null, town.Strifes));
        _table.Do(Rules.RemoveTokens(null, explorer.Strifes.Take(1)));
        // The town has lost all its strife and is back at 2. The explorer still has one and stays
        // at 1, and the city now has 3 - 2 = 1.
        Assert.Equal((2, 1, 1), (town.MaxHealth, explorer.MaxHealth, city.MaxHealth));

        ExpireAll();
        // Giving back 1 for each strife would lift the explorer to 2. It lost nothing, so it gets
        // nothing, while the city regains its 2.
        Assert.Equal((2, 1, 3), (town.MaxHealth, explorer.MaxHealth, city.MaxHealth));

        void AddStrife(IslandPieceController piece, int count) => _table.Do(Rules.AddTokens(null, TokenType.Strife, [piece.TokenLocation], count));
    }

    /// <summary>Invaders that can't ravage build instead, each time.</summary>
    [Fact]
    public void ARavageBecomesABuild()
    {
        _table["A4"].Put("E Z");
        _table.Run(Rules.CreateCancelRavageStatusEffect(Power, Land, CancelActionType.Build, numberOfUses: 1));

        _table.Do(Rules.RavageLand(null, Land));
        _table.Do(Rules.RavageLand(null, Land));

        // The first ravage builds a town beside the explorer, the second finds that town and
        // builds a city. Both are replaced although numberOfUses is 1, and the Zezir is unharmed
        // because no ravage takes place.
        Assert.Equal("C T E Z", _table["A4"].Look());
    }

    [Theory]
    [InlineData("T", false, "T E")]
    [InlineData("", true, "T E")]
    [InlineData("", false, "E")]
    public void OnlySomeBuildsAreCancelled(string before, bool normalOnly, string after)
    {
        _table["A4"].Put("E " + before);
        // Only the building of towns is cancelled. An explorer alone would bring a town, so
        // nothing is built, but with a town present the build is a city and goes ahead. With
        // normalOnly the town is built too, as a build called directly like this one is not
        // covered.
        _table.Run(Rules.CreateCancelBuildStatusEffect(Power, [IslandPieceType.Town], null, false, Land, normalOnly));

        // A second town would make it a city.
        _table.Do(Rules.BuildLand(null, Land));

        Assert.Equal(before == "T" ? "C T E" : after, _table["A4"].Look());
    }

    /// <summary>The rest of the damage is dealt, the rest of the pieces destroyed.</summary>
    [Fact]
    public void ZezirAreSpared()
    {
        _table["A4"].Put("2E 2Z");
        _table.Run(Rules.CreateCancelDamageStatusEffect(Power, [IslandPieceType.Zezir], Land, damageFromRavage: false));
        _table.Run(Rules.CreateCancelDestroyStatusEffect(Power, [IslandPieceType.Zezir], Land));

        // The filter lets in both Zezir and one explorer. That explorer dies, the other was never
        // a target, and the Zezir are passed over without stopping the damage.
        _table.Do(Rules.DealDamage(null, Power, Land, 2, piece => piece.IsZezir || piece == Land.Explorers.First()));
        Assert.Equal("E 2Z", _table["A4"].Look());

        _table.Do(Rules.DestroyPieces(null, Land.IslandPieceControllersInPlay.ToList()));
        Assert.Equal("2Z", _table["A4"].Look());

        // Now nothing but protected pieces is named, and the effect must hold a second time.
        _table.Do(Rules.DestroyPieces(null, Land.Zezir.ToList()));
        Assert.Equal("2Z", _table["A4"].Look());
    }

    [Fact]
    public void NothingSavesZezirFromTheEndOfTheirBoard()
    {
        var table = new TestTable("A B").Put("A4:T 2Z, B4:Z");
        table.Run(table.Rules.CreateCancelDestroyStatusEffect(table.FindPower("CallToTend"), [IslandPieceType.Zezir], targetLand: null));

        // The effect has no target land, so it would cover both boards. The destroyed board still
        // takes its two Zezir with it, and only the one on B is left.
        table.Do(table.Rules.DestroyBoard(null, table["A4"].OwnerBoard));

        Assert.Equal("B4:Z", table.Look());
    }

    /// <summary>Once for each use of a power, whatever else it deals.</summary>
    [Fact]
    public void DamageIsIncreasedOnceAUse()
    {
        var power = _table.Play("PullBeneathTheHungryEarth").PowerController;
        _table["A4"].Put("9E P");
        _table.Run(Rules.CreateIncreaseDamageStatusEffect(Power, 1, _table.Spirit, increaseDamageFromPowers: true));

        _table.Use(power, Land);
        // Two explorers are gone, one of them through the increase.
        Assert.Equal("7E P", _table["A4"].Look());

        _table.Use(power, Land);
        _table.Run(Rules.DistributeDamage(null, [power], 1, Land));
        _table.Run(Rules.DistributeDamage(null, [power], 1, Land));
        // Five more are gone: the second use takes 2 like the first, and the two single points
        // that follow take 3 together, so just one of them is increased.
        Assert.Equal("2E P", _table["A4"].Look());
    }

    [Fact]
    public void ACardIsForgottenWhenTheTurnEnds()
    {
        var card = _table.Play("CallToTend");
        _table.Run(Rules.CreateForgetPowerStatusEffect(Power, _table.Spirit, card));

        // A change to another phase must leave the card in play; only the step to TimePasses sends
        // it to the discard.
        _table.Do(Rules.ChangeState(null, Rules.FindStateController(StateType.SlowPower)));
        Assert.Equal(_table.Spirit.PlayArea, card.OwnerLocationController);

        _table.Do(Rules.ChangeState(null, Rules.FindStateController(StateType.TimePasses)));
        Assert.Equal(Rules.MinorPowerDiscard, card.OwnerLocationController);
    }

    /// <summary>It may never act, but it must not stay for ever.</summary>
    [Fact]
    public void AnEffectWithoutUsesEndsWithTheNextAction()
    {
        _table.Run(Rules.CreateSkipInvaderActionsStatusEffect(Power, Land, numberOfUses: 0));

        Assert.Empty(_table.Game.StatusEffects);
    }

    /// <summary>
    /// Sorted by title, so the expected string doesn't depend on the order in which targets are
    /// found.
    /// </summary>
    private string LookAtTargets() =>
        Power.GetPowerTargetChoices().OfType<LandController>().OrderBy(land => land.ShortTitle).Names();

    /// <summary>A new prompt clears away what ended effects have left behind.</summary>
    private bool HasGrant()
    {
        _ = Rules.CreateUsePowerActivation(null, Power);
        return Power.CanBeRepeatedThisTurn;
    }

    private void ExpireAll()
    {
        // The list is copied first, because each expiry takes an effect away while the loop is
        // still running.
        foreach (var effect in Rules.StatusEffectControllers.ToList())
            _table.Do(Rules.ExpireStatusEffect(null, effect));
    }
}
