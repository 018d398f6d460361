/*
 * Runs the rules' actions for moving, adding, replacing and removing pieces and checks what they
 * leave on the board. A test puts pieces on named lands of the table, passes an action to Do, and
 * then compares Look, a text such as "A4:E, A5:2E" for one explorer in A4 and two in A5, or the
 * journal. Triggers and the health rule change the outcome only of actions that run after they
 * were registered. xUnit builds a new instance for each test and data row, so no table is shared.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>What follows when pieces move, arrive, leave or are replaced.</summary>
public sealed class PieceMoveTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    [Fact]
    public void PiecesThatMayNotStayMoveOnToTheNearestLand()
    {
        var explorers = _table["A3"].Has(2, Explorer);
        // The explorers are asked about one after the other: the first goes on to A2, the second
        // to A1. Look sorts by land, so the order of the answers doesn't show in it.
        _table.Answer("A2, A1");

        var move = _table.Do(Rules.MovePieces(null, explorers, _table["A0"], isPush: true));

        Assert.Equal("A1:E, A2:E", _table.Look());
        Assert.Equal(2, _table.Asked.Count);
        // The stop in A0 doesn't count as an origin: the move still names A3, where the explorer
        // stood before the action.
        Assert.Equal(_table["A3"], move.GetPieceOrigin(explorers[0]));
    }

    [Fact]
    public void WhoWasOutOfPlayBeforeTheMoveStaysThere()
    {
        // Both towns stand in A0 but only the first is part of the move. The second must not be
        // swept on to a land just because a move ran.
        var towns = _table["A0"].Has(2, Town);

        _table.Do(Rules.MovePieces(null, [towns[0]], _table["A1"]));

        Assert.Equal("A0:T, A1:T", _table.Look());
    }

    [Fact]
    public void ARuleMayHoldPiecesBackOrStopTheMove()
    {
        var explorers = _table["A4"].Has(3, Explorer);
        _ = Rules.AddTrigger<MovePiecesAction>(null, _ => true, HoldBackTheFirst, TriggerTiming.Before, TriggerPriority.Standard);

        _table.Do(Rules.MovePieces(null, explorers, _table["A5"]));
        Assert.Equal("A4:E, A5:2E", _table.Look());

        // This trigger accepts any MoveAction and cancels it, so it may only be added after the
        // first move has been checked. Adding pieces is stopped by it as well, and a cancelled
        // action writes no journal entry.
        _ = Rules.AddTrigger<MoveAction>(null, _ => true, Stop, TriggerTiming.Before, TriggerPriority.High);
        _table.Do(Rules.AddIslandPieces(null, Explorer, [_table["A8"]], 2));
        Assert.Equal("A4:E, A5:2E", _table.Look());
        Assert.Empty(Rules.Journal.FindJournalEntries<AddIslandPiecesJournalEntry>());

        Routine HoldBackTheFirst(MovePiecesAction move)
        {
            move.RemovePiecesFromMove([explorers[0]]);
            return Rules.DoNothing();
        }

        Routine Stop(MoveAction move) => Rules.DoAction(Rules.CancelAction(null, move));
    }

    /// <summary>Health that a land takes may kill, and health that it gave back heals nothing that has died.</summary>
    [Fact]
    public void LandsAndStrifeChangeHealth()
    {
        _ = new TestRule(Rules, (TestRule.HealthChange)WeakenTowns, AskType.IslandPieceHealthAdjustment);
        var hurt = _table["A4"].Put("T'").Towns.First();
        var sound = _table["A4"].Has(Town);
        var city = _table["A4"].Has(City);

        _table.Do(Rules.MovePieces(null, [hurt, city, sound], _table["A5"]));
        // A town has 2 health and A5 takes 1. The hurt town already has 1 damage, so its last
        // health is gone; the sound one lives on with 1, and the city keeps its 3.
        Assert.Equal((false, 1, 3), (hurt.IsInPlay, sound.MaxHealth, city.MaxHealth));

        // Two strifes bring the city from 3 to 1, and it survives because it has no damage.
        _table.Do(Rules.AddTokens(null, TokenType.Strife, [city.TokenLocation], 2));
        Assert.Equal((1, 2), (city.MaxHealth, city.NumberOfStrifes));

        _table.Do(Rules.RemoveTokens(null, city.Strifes));
        Assert.Equal((3, 0), (city.MaxHealth, city.NumberOfStrifes));

        _table.Do(Rules.MovePiece(null, sound, _table["A4"]));
        Assert.Equal(2, sound.MaxHealth);

        // By 1 in land 5, and by 1 for each strife.
        int WeakenTowns(IslandPieceController piece, LocationController? origin, LocationController? destination, int strifesAdded)
        {
            // The result is a change and not a total: entering A5 counts 1, leaving it -1, and
            // anything else 0. A town that enters without strife gets -1, and one that leaves gets
            // its 1 back.
            int landsEntered = (destination == _table["A5"] ? 1 : 0) - (origin == _table["A5"] ? 1 : 0);
            return -strifesAdded - (piece.IsTown ? landsEntered : 0);
        }
    }

    [Fact]
    public void AReplacementInheritsTheDamage()
    {
        var city = _table["A4"].Put("C''").Cities.Single();

        _table.Do(Rules.ReplacePieces(null, city, Town, 1));
        // The city's 2 damage passes to the town, which has just 2 health and dies at once, so the
        // land ends up empty.
        Assert.Equal("", _table.Look());

        var zezir = _table["A4"].Put("Z'").Zezir.Single();
        _table.Do(Rules.ReplacePieces(null, zezir, City, 1));
        // The 1 damage of the Zezir passes to a city with 3 health, which survives and shows it as
        // one stroke.
        Assert.Equal("A4:C'", _table.Look());
        Assert.Equal(Rules.OutOfGame, zezir.OwnerLocationController);
    }

    [Fact]
    public void NewPiecesAndRemovedBlightAreWrittenDown()
    {
        _table.Do(Rules.AddIslandPieces(null, Town, [_table["A4"], _table["A6"]], 2));
        var added = Assert.Single(Rules.Journal.FindJournalEntries<AddIslandPiecesJournalEntry>());
        // The number is meant per land: 2 for two lands makes four pieces, and the entry lists a
        // destination for each piece.
        Assert.Equal(["JungleA4", "JungleA4", "WetlandA6", "WetlandA6"], added.PieceDestinations.Select(land => land.Identifier!));

        // The pool is counted before blight is put on A4, so an equal count at the end shows that
        // it has come back.
        var pool = Rules.BlightCardController!.BlightLocation;
        int blight = pool.NumberOfBlight;
        _table["A4"].Put("B");
        _table.Do(Rules.RemoveBlight(null, _table["A4"], 2));
        Assert.Equal(blight, pool.NumberOfBlight);
        // Two were to be removed but only one lay there; the journal holds the amount that was
        // really taken.
        Assert.Equal(1, Assert.Single(Rules.Journal.FindJournalEntries<RemoveBlightJournalEntry>()).AmountOfBlight);
    }

    [Theory]
    [InlineData(StateType.SpiritPhase, true, false, true)]
    [InlineData(StateType.SpiritPhase, false, true, true)]
    [InlineData(StateType.SpiritPhase, false, false, false)]
    [InlineData(StateType.FastPower, true, false, false)]
    public void OnlyPushesAndGathersOfTheSpiritPhaseAskForASave(StateType state, bool isGather, bool isPush, bool asks)
    {
        int hints = 0;
        Rules.OnSuggestSaveInvoker += () => hints++;
        _table.SetState(state);

        _table.Do(Rules.MovePieces(null, _table["A4"].Has(1, Explorer), _table["A5"], isGather, isPush));

        Assert.Equal(asks ? 1 : 0, hints);
    }
}
