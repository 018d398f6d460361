/*
 * Runs single steps of the power vocabulary on a test table and compares the pieces, fear, cards
 * or energy afterwards. A test sets up _table first, then Use or Create plays a named card and
 * wraps its power in a TryPower, whose own Use method picks its steps by the word it was given.
 * The table also keeps the prompts that were asked, and pieces and answers must be in place before
 * the power runs.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The words in which powers are written, those that no finished card tries out.</summary>
public sealed class PowerWordTests
{
    private readonly TestTable _table = new("A B");

    /// <summary>A fear for each piece that was killed or destroyed.</summary>
    [Theory]
    [InlineData("3 damage to one piece", "A4:C 2T", "", "A4:2T, fear 3")]
    [InlineData("each Zezir 1", "A4:2T 3Z", "", "A4:T' 3Z, fear 2")]
    [InlineData("strife against others", "A4:Cs T", "", "A4:Cs, fear 2")]
    [InlineData("strife against others", "A4:Cs", "", "A4:Cs")]
    [InlineData("up to 2 explorers", "A4:3E", "", "A4:E, fear 2")]
    [InlineData("up to 2 explorers", "A4:3E", "-", "A4:3E")]
    [InlineData("2 explorers into land 5", "A4:3E T", "", "A4:T E, A5:2E")]
    [InlineData("only the first town", "A4:3T", "A5", "A4:2T, A5:T")]
    [InlineData("nobody builds", "A4:T", "", "A4:T")]
    public void WordsDoWhatTheySay(string word, string before, string answers, string after)
    {
        _table.Put(before).Answer(answers);

        Use(word);

        // A row that names no fear also proves that none was made. The total holds more than the
        // power's own step: one destroyed city gives 3, and Killed.Count accounts for only 1 of
        // them.
        string fear = _table.FearMade > 0 ? $", fear {_table.FearMade}" : "";
        Assert.Equal(after, _table.Look() + fear);
    }

    /// <summary>Another spirit gains one of the cards that were left, and plays it for less.</summary>
    [Fact]
    public void CardsThatWereLeftGoToTheOther()
    {
        _table.OtherSpirit.Spirit.AdjustEnergy(3);
        Use("share cards");

        var choices = _table.Asked.OfType<SelectCardActivation>().Select(prompt => prompt.Choices).ToList();
        // The first spirit took the first card offered, so the second offer must be the same list
        // without it, in the same order.
        Assert.Equal(choices[0].Skip(1), choices[1]);
        Assert.Equal((_table.Spirit.Hand, _table.OtherSpirit.PlayArea), (choices[0][0].OwnerLocationController, choices[1][0].OwnerLocationController));
        Assert.Equal(2, _table.OtherSpirit.Energy);
    }

    /// <summary>What is possible then may still depend on the elements and the land of the use.</summary>
    [Theory]
    [InlineData("NaturesResilience", "Defend", 2)]
    [InlineData("AbsorbCorruption", "Lose", 1)]
    public void AnAnsweredQuestionCanBeRead(string power, string answer, int choices)
    {
        _table.Put("A2:B, A4:B").Answer(answer).Use(power, _table["A4"], "2W");

        Assert.Equal(choices, Assert.Single(_table.Asked.OfType<SelectEffectActivation>()).EffectChoices.Count);
    }

    /// <summary>The power goes on for the spirit that uses it, whatever becomes of the card.</summary>
    [Fact]
    public void APowerKeepsItsOwnerToTheEnd()
    {
        var power = Use("forget the card, 2 energy");

        // The card is forgotten in the first step and the energy comes in the second, so Owner
        // must still give the spirit when OwnerSpiritController no longer does.
        Assert.Equal(2, _table.Spirit.Energy);
        Assert.Null(power.OwnerSpiritController);
    }

    /// <summary>With 3 Water, 2 Sun and 2 Earth the slow power is also a fast one. A use that leaves them out must wait.</summary>
    [Theory]
    [InlineData(StateType.FastPower, "all", true, true, false)]
    [InlineData(StateType.FastPower, "2W", false, false, false)]
    [InlineData(StateType.SlowPower, "all", false, true, true)]
    public void ElementsMakeAPowerFast(StateType state, string elements, bool isFast, bool isUsable, bool isUsableWithout)
    {
        var power = Create("faster", "CleansingFloods");
        _table.SetState(state);

        foreach (var (element, count) in TestTable.ReadElements(elements))
            _table.Spirit.Spirit.AdjustElement(element, count);

        Assert.Equal(isFast, power.Speed);
        // In the first row the spirit holds all the elements and the call still fails, because the
        // elements named for the use count and not those the spirit has. In the slow phase none
        // are needed.
        Assert.Equal(isUsableWithout, power.IsPowerUsingRequiredElements(_table["A4"], TestTable.ReadElements(""), null));
        Assert.Equal(isUsable, power.IsPowerUsingRequiredElements(_table["A4"], TestTable.ReadElements(elements), null));

        _table.Use(power, _table["A4"], elements);
        Assert.Equal(isFast, power.IsFastPower);
    }

    private TryPower Use(string word)
    {
        var power = Create(word, "GnawingRootbiters");
        _table.Use(power, _table["A4"]);
        return power;
    }

    /// <summary>
    /// The card lends its Power and acts as the owner, while the steps come from the word.
    /// AddTriggers is called before the power is handed out, so callers can use it at once.
    /// </summary>
    private TryPower Create(string word, string card)
    {
        var played = _table.Play(card);
        var power = new TryPower(_table.Rules, played, played.PowerCard!.Power, word);
        power.AddTriggers();
        return power;
    }

    /// <summary>A power that is one line of its words.</summary>
    private sealed class TryPower(GameController game, BaseController owner, Power power, string word) : PowerController(game, owner, power)
    {
        protected override int? FasterWith => word == "faster" ? 0 : null;

        /// <summary>
        /// The steps run one at a time, and the code after a yield return is evaluated only when
        /// that step is done. So Killed, ChosenPieces and GainedCard may be read in the next line,
        /// but not earlier. A word without a case, such as "faster", yields no step.
        /// </summary>
        protected override Routine Use(LandController land)
        {
            switch (word)
            {
                case "3 damage to one piece":
                    yield return DamageFew(3, mostTargets: 1);
                    yield return Fear(Killed.Count);
                    break;

                case "each Zezir 1":
                    // With 3 Zezir this is 3 damage: 2 destroy one town, and the last point only
                    // marks the other, shown as T'.
                    yield return DamageFrom(land.Zezir, each: 1);
                    yield return Fear(Killed.Count);
                    break;

                case "strife against others":
                    yield return DamageFrom(land.GetPiecesWithStrife());
                    yield return Fear(Killed.Count);
                    break;

                case "up to 2 explorers":
                    yield return DestroyUpTo(land, 2, Explorer);
                    // Counts what was chosen and not a fixed 2, so the answer "-" makes no fear.
                    yield return Fear(ChosenPieces.Count);
                    break;

                case "2 explorers into land 5":
                    yield return PushInto([.. Adjacent(land).Where(other => other.LandNumber == 5)], land, 2, Explorer);
                    break;

                case "only the first town":
                    yield return PushOf(land.Towns.Take(1), land);
                    break;

                case "nobody builds":
                    yield return PreventBuilds(land);
                    // The ban shows only when a build is tried: without it a city would join the
                    // lone town.
                    yield return Do(Rules.BuildLand(null, land));
                    break;

                case "share cards":
                    yield return GainPowerCard(Owner, Rules.MinorPowerDeck);
                    yield return GainPowerCard(SpiritControllers.Last(), CardsNotGained);
                    // GainedCard now means the card of the second gain, the one taken from
                    // CardsNotGained, not the card of the first spirit.
                    yield return PlayCard(SpiritControllers.Last(), GainedCard!, cost: 1);
                    break;

                case "forget the card, 2 energy":
                    yield return Do(Rules.ForgetPowerCard(this, OwnerPowerCardController!));
                    yield return GainEnergy(Owner, 2);
                    break;
            }
        }
    }
}
