using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>What follows when pieces move, arrive, leave or are replaced.</summary>
public sealed class PieceMoveTests
{
    private readonly PlayedIsland _island = new();

    private GameController Rules => _island.Rules;

    [Fact]
    public void PiecesThatMayNotStayMoveOnToTheNearestLand()
    {
        var explorers = _island.Add(IslandPieceType.Explorer, "A3", 2);
        _island.Answers.Enqueue("A2");
        _island.Answers.Enqueue("A1");

        var move = _island.Do(Rules.MovePieces(null, explorers, _island["A0"], isPush: true));

        Assert.Equal("A1:1 A2:1", _island.Look(land => land.NumberOfExplorers));
        Assert.Equal(2, _island.Asked.Count);
        Assert.Equal(_island["A3"], move.GetPieceOrigin(explorers[0]));
    }

    [Fact]
    public void WhoWasOutOfPlayBeforeTheMoveStaysThere()
    {
        var towns = _island.Add(IslandPieceType.Town, "A0", 2);

        _island.Do(Rules.MovePieces(null, [towns[0]], _island["A1"]));

        Assert.Equal("A0:1 A1:1", _island.Look(land => land.Location.Towns.Count()));
    }

    [Fact]
    public void ARuleMayHoldPiecesBackOrStopTheMove()
    {
        var explorers = _island.Add(IslandPieceType.Explorer, "A4", 3);
        _ = Rules.AddTrigger<MovePiecesAction>(null, _ => true, HoldBackTheFirst, TriggerTiming.Before, TriggerPriority.Standard);

        _island.Do(Rules.MovePieces(null, explorers, _island["A5"]));
        Assert.Equal("A4:1 A5:2", _island.Look(land => land.NumberOfExplorers));

        _ = Rules.AddTrigger<MoveAction>(null, _ => true, Stop, TriggerTiming.Before, TriggerPriority.High);
        _island.Do(Rules.AddIslandPieces(null, IslandPieceType.Explorer, [_island["A8"]], 2));
        Assert.Equal("A4:1 A5:2", _island.Look(land => land.NumberOfExplorers));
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
        _ = new HealthRule(Rules, _island["A5"]);
        var hurt = _island.Add(IslandPieceType.Town, "A4", damage: 1)[0];
        var sound = _island.Add(IslandPieceType.Town, "A4")[0];
        var city = _island.Add(IslandPieceType.City, "A4")[0];

        _island.Do(Rules.MovePieces(null, [hurt, city, sound], _island["A5"]));
        Assert.Equal((false, 1, 3), (hurt.IsInPlay, sound.MaxHealth, city.MaxHealth));

        _island.Do(Rules.AddTokens(null, TokenType.Strife, [city.TokenLocation], 2));
        Assert.Equal((1, 2), (city.MaxHealth, city.NumberOfStrifes));

        _island.Do(Rules.RemoveTokens(null, city.Strifes));
        Assert.Equal((3, 0), (city.MaxHealth, city.NumberOfStrifes));

        _island.Do(Rules.MovePiece(null, sound, _island["A4"]));
        Assert.Equal(2, sound.MaxHealth);
    }

    [Fact]
    public void AReplacementInheritsTheDamage()
    {
        var city = _island.Add(IslandPieceType.City, "A4", damage: 2)[0];

        _island.Do(Rules.ReplacePieces(null, city, IslandPieceType.Town, 1));
        Assert.Equal("", _island.Look(land => land.NumberOfInvaders));

        var zezir = _island.Add(IslandPieceType.Zezir, "A4", damage: 1)[0];
        _island.Do(Rules.ReplacePieces(null, zezir, IslandPieceType.City, 1));
        Assert.Equal(1, Assert.Single(_island["A4"].Cities).DamageTaken);
        Assert.Equal(Rules.OutOfGame, zezir.OwnerLocationController);
    }

    [Fact]
    public void NewPiecesAndRemovedBlightAreWrittenDown()
    {
        _island.Do(Rules.AddIslandPieces(null, IslandPieceType.Town, [_island["A4"], _island["A6"]], 2));
        var added = Assert.Single(Rules.Journal.FindJournalEntries<AddIslandPiecesJournalEntry>());
        Assert.Equal(["JungleA4", "JungleA4", "WetlandA6", "WetlandA6"], added.PieceDestinations.Select(land => land.Identifier!));

        var pool = Rules.BlightCardController!.BlightLocation;
        int blight = pool.NumberOfBlight;
        _island["A4"].Location.AddPiece(pool.Location.Pieces[0]);
        _island.Do(Rules.RemoveBlight(null, _island["A4"], 2));
        Assert.Equal(blight, pool.NumberOfBlight);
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
        _island.SetState(state);

        _island.Do(Rules.MovePieces(null, _island.Add(IslandPieceType.Explorer, "A4"), _island["A5"], isGather, isPush));

        Assert.Equal(asks ? 1 : 0, hints);
    }
}
