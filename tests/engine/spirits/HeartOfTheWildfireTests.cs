/*
 * Tests the powers and special rules of one spirit, above all the fire that its presence brings to
 * a land. Most tests share a table with two boards and a second spirit, on which P stands for
 * presence of the tested spirit and Q for that of the other. They put pieces down, uncover fire
 * spaces by Uncover where needed, let presence arrive by Enter or Move, and compare the text of
 * the whole board. Uncover has to come before the arrival, since the fire depends on the spaces
 * that are free by then.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Where it comes, it burns, and it does not burn itself.</summary>
public sealed class HeartOfTheWildfireTests
{
    private readonly TestTable _table = new("A B", "HeartOfTheWildfire VitalStrengthOfTheEarth");

    /// <summary>
    /// xUnit creates the class anew for each case, so each one starts with a fresh table whose
    /// setup is complete.
    /// </summary>
    public HeartOfTheWildfireTests() => _table.Do(_table.Rules.CompleteSetup(null));

    /// <summary>Land 4 of board A is a jungle between the lands 2, 3, 5, 7 and 8 and B3 and B6. Pieces are pushed into the first that may be.</summary>
    [Theory]
    [InlineData("AsphyxiatingSmoke", "A4:2T 2Z", "", "A2:Z, A4:T Z, fear 2")]
    [InlineData("FlashFires", "A4:2E", "", "A4:E, fear 1")]
    [InlineData("ThreateningFlames", "A2:P, A4:2E T", "", "A2:P, A3:E, A4:T E, fear 2")]
    [InlineData("ThreateningFlames", "A2:P, A3:P, A4:E, A5:P, A7:P, A8:P, B3:P, B6:P", "", "A2:P, A3:P, A4:E, A5:P, A7:P, A8:P, B3:P, B6:P, fear 4")]
    [InlineData("TheBurnedLandRegrows", "A4:B", "2F 1P", "A4:B")]
    [InlineData("TheBurnedLandRegrows", "A4:2B", "2F 1P", "A4:B")]
    [InlineData("TheBurnedLandRegrows", "A4:B", "3F 2P", "")]
    [InlineData("TheBurnedLandRegrows", "A4:3B", "4F 3P", "A4:B")]
    [InlineData("Firestorm", "A4:9E", "3F", "A4:8E")]
    [InlineData("Firestorm", "A4:9E, A5:9E B P", "5F 1A", "A4:4E, A5:9E B P")]
    [InlineData("Firestorm", "A4:3E, A5:3E B P, A6:E P, A7:E B", "5F 2A", "A5:E B P, A6:E P, A7:E B")]
    [InlineData("Firestorm", "A4:E, A5:4C 2Z B P A W", "6F 3A", "A1:2Z B, A4:E, A5:2B P W, fear 8")]
    public void PowersDoWhatTheySay(string power, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, "A4", elements));

    /// <summary>Uncovered fire spaces, and what the fire leaves of land 4.</summary>
    [Theory]
    [InlineData(0, "A2:2Z A, A4:3E P")]
    [InlineData(1, "A2:2Z A, A4:2E P")]
    [InlineData(2, "A2:2Z A, A4:E B P")]
    [InlineData(4, "A2:2Z A, A4:B P")]
    public void PresenceBurns(int fire, string after)
    {
        // One fire removes one E. Two remove two and leave a blight, and four remove all three,
        // still with a single blight. The arriving presence survives that blight.
        _table["A4"].Put("3E 2Z A");
        Uncover(fire);

        Enter("A4");

        Assert.Equal(after, _table.Look());
    }

    /// <summary>Players are told beforehand what new blight will cost them.</summary>
    [Theory]
    [InlineData(RuleActionType.SpiritAction, 1)]
    [InlineData(RuleActionType.InvaderAction, 2)]
    public void TheLossByBlightIsForeseen(RuleActionType type, int lost)
    {
        // Each spirit has one presence in the land. By a spirit's action only the other one's is
        // lost, by the invaders' both are.
        var (rules, land) = (_table.Rules, _table["A4"]);
        _table.Do(rules.MovePresence(null, _table.Spirit.PresenceOnTracks.Take(1).ToList(), land));
        _table.Do(rules.MovePresence(null, _table.OtherSpirit.PresenceOnTracks.Take(1).ToList(), land));
        // Set by Blight while the rule action runs, and therefore compared only afterwards.
        int foreseen = 0;
        _table.Run(rules.PerformRuleAction(null, Blight, type));
        Assert.Equal((lost, 2 - lost), (foreseen, land.NumberOfPresence));

        Routine Blight(BaseController? source)
        {
            var blight = new AddBlightAction(rules, source, land, isFromCascade: false, destroyPresence: true);
            // The question is about a cascade into the same land that has the real blight as its
            // source. This second action is only asked about and never done. It must be asked
            // before DoAction, while the presence is still there to be counted.
            foreseen = rules.FindPresenceLostToBlight(new AddBlightAction(rules, blight, land, isFromCascade: true, destroyPresence: true), land).Count();
            return rules.DoAction(blight);
        }
    }

    /// <summary>Each land burns once, when everybody is there.</summary>
    [Fact]
    public void ThePlayerPicksTheOrderOfTheLands()
    {
        // A4 receives two presences but loses only one E, as B4 does with one presence.
        _table.Put("A4:3E, B4:3E");
        Uncover(1);

        // One answer is enough for two lands, because the last one leaves nothing to choose. B4 is
        // named first although Enter begins with A4, so the order can only come from the answer.
        _table.Answer("B4").Load();
        Enter("A4", "B4", "A4");

        Assert.Equal("A4:2E 2P, B4:2E P", _table.Look());
        Assert.Equal(["B4", "A4"], _table.Actions.OfType<DealDamageAction>().Select(damage => damage.LandsWhereDamageIsBeingDealt.Single().Name()));
    }

    /// <summary>Other spirits and presence that leaves the island bring no fire. A push by a power does.</summary>
    [Fact]
    public void OnlyItsOwnArrivalBurns()
    {
        // With one fire uncovered, a burning arrival would cost the land one E. Both moves leave
        // all three in A4; only the push into A5 brings the number there down to 2.
        _table.Put("A4:3E 2P Q, A5:3E");
        Uncover(1);

        Move(_table.OtherSpirit.PresenceOnTracks.First(), _table["A4"]);
        Move(_table.Spirit.PresenceOnIsland.First(), _table.Spirit.OutOfGame);
        Assert.Equal("A4:3E P 2Q, A5:3E", _table.Look());

        _table.Answer("*, A5, -").Use("FlowLikeWaterReachLikeAir", _table.Spirit);
        Assert.Equal("A4:3E 2Q, A5:2E P", _table.Look());
    }

    [Fact]
    public void ItBeginsInItsOwnAshes()
    {
        // A table of its own, because the setup of the shared one was already completed by the
        // constructor. Neither the E nor any of the presence may be lost to the 2 blight.
        var table = new TestTable("A", "HeartOfTheWildfire").Put("A5:E");

        table.Run(table.Spirit.Setup());

        Assert.Equal("A5:E 2B 3P", table.Look());
    }

    /// <summary>The blight of the fire takes a presence of each other spirit. Blight of a ravage knows no friends.</summary>
    [Theory]
    [InlineData(true, "A4:B 3P Q")]
    [InlineData(false, "A4:B 2P Q")]
    public void ItIsBornOfAsh(bool isFromSpirit, string after)
    {
        _table.Put("A4:3P 2Q");

        // Both cases add the same blight to the same land; only the type of the surrounding rule
        // action differs.
        _table.Run(_table.Rules.PerformRuleAction(
            null, source => _table.Rules.AddBlight(source, _table["A4"]), isFromSpirit ? RuleActionType.SpiritAction : RuleActionType.InvaderAction));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>Each power deals 1 more, also after loading.</summary>
    [Fact]
    public void FuryMakesPowersStronger()
    {
        // Each of the two powers deals 1 + 1, so 9 - 4 = 5 are left. Without the bonus it would be
        // 7, and if loading lost it, too.
        _table["A4"].Put("9E");
        _table.Use("FlamesFury", _table.Spirit);
        _table.Load();

        _table.Use("FlashFires", _table["A4"]);
        _table.Use("Firestorm", _table["A4"], "2F");

        Assert.Equal(("A4:5E", 1), (_table.Look(), _table.Spirit.Energy));
    }

    /// <summary>
    /// Two Air are the threshold, and one is the case just below it.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void AirSpreadsTheFlash(int air, bool isFast)
    {
        _table.SetState(StateType.FastPower);
        _table.Do(_table.Rules.GainElements(null, _table.Spirit, Enumerable.Repeat(ElementType.Air, air)));

        Assert.Equal(isFast, _table.Play("FlashFires").PowerController.Speed);
    }

    /// <summary>
    /// Must be called at most once per table: a second call would begin at the same spaces, which
    /// hold no presence any more.
    /// </summary>
    private void Uncover(int fire)
    {
        // Spaces without elements have null here, and comparing with true leaves them out.
        var spaces = _table.Spirit.PresenceTrackNodeControllers.Where(node => node.ElementTypes?.Contains(ElementType.Fire) == true);

        // The list is made before the first piece leaves, as moving pieces changes the track. They
        // are moved directly in the model and not by an action of the rules.
        foreach (var space in spaces.Take(fire).ToList())
            _table.Spirit.OutOfGame.Location.AddPiece(space.PresenceController!.Piece);
    }

    /// <summary>Presence from the front of the track comes into all the lands by one action of the rules.</summary>
    private void Enter(params string[] lands)
    {
        // Only spaces without elements give up their presence, so that the arrival doesn't uncover
        // another fire and change the number set by Uncover. Zip pairs each land with a presence
        // of its own, so a land may be named twice; lands beyond the free presence would be
        // dropped silently.
        var free = _table.Spirit.PresenceOnTracks.Where(presence => presence.OwnerLocationController is PresenceTrackNodeController { ElementTypes: null });
        var destinations = free.Zip(lands, (presence, land) => KeyValuePair.Create(presence, (LocationController)_table[land]));
        _table.Run(_table.Rules.PerformRuleAction(null, source => MoveAll(source, new(destinations)), RuleActionType.SpiritAction));
    }

    /// <summary>
    /// The moves are separate actions but share one source, which makes them a single arrival for
    /// the fire.
    /// </summary>
    private Routine MoveAll(BaseController source, OrderedDictionary<PresenceController, LocationController> destinations)
    {
        foreach (var move in _table.Rules.MovePresence(source, destinations))
            yield return _table.Rules.Run(_table.Rules.DoAction(move));
    }

    /// <summary>
    /// Each call is a spirit action of its own, unlike Enter, which puts all its moves into one.
    /// </summary>
    private void Move(PresenceController presence, LocationController destination) => _table.Run(_table.Rules.PerformRuleAction(
        null, source => _table.Rules.DoAction(_table.Rules.MovePresence(source, [presence], destination)), RuleActionType.SpiritAction));
}
