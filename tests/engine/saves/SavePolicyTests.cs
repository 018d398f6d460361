using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>When a game is saved, and how far back undo leads.</summary>
[Collection(nameof(SaveFolder))]
public sealed class SavePolicyTests : IDisposable
{
    private readonly SaveFolder _folder = new();
    private readonly LogCapture _log = new();
    private readonly SavePolicy _saves = new() { GameController = SaveFolder.StartGame() };

    private static string Obstacle => GameSerializer.GetSaveFolder() + $"unfinished-{Environment.ProcessId}.tmp";

    public void Dispose()
    {
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void EachUndoGoesOneSaveFurtherBack()
    {
        for (int turn = 0; turn < 3; turn++)
        {
            _saves.HandleSuggestSave();
            _saves.CreateUndoIfNecessary();

            // A second answer within the same step.
            _saves.CreateUndoIfNecessary();
            _saves.GameController!.Game.IncreaseTurnIndex();
        }

        Assert.Equal([2, 1, 0], Enumerable.Range(0, 3).Select(_ => _saves.Undo()?.TurnIndex));
        Assert.False(_saves.HasUndo);
        Assert.Null(_saves.Undo());
        Assert.Equal(0, GameSerializer.LoadContinueGame(null)?.TurnIndex);
    }

    /// <summary>The program ended while the second answer took effect: nothing of it was saved.</summary>
    [Fact]
    public void AfterACutOffAnswerUndoGoesBackToTheOneBefore()
    {
        for (int turn = 0; turn < 2; turn++)
        {
            _saves.HandleSuggestSave();
            _saves.CreateUndoIfNecessary();
            _saves.GameController!.Game.IncreaseTurnIndex();
        }

        GameSerializer.RemoveRepeatedUndoFile();
        Assert.Equal(1, GameSerializer.LoadContinueGame(null)?.TurnIndex);
        Assert.Equal(0, new SavePolicy().Undo()?.TurnIndex);
    }

    /// <summary>Otherwise undo would lead back to before the player saw the cards.</summary>
    [Fact]
    public void WhatWasShownCannotBeUndone()
    {
        _saves.HandleSuggestSave();
        _saves.CreateUndoIfNecessary();
        _saves.HandleClearSave();
        _saves.CreateUndoIfNecessary();
        Assert.False(_saves.HasUndo);
        Assert.Empty(GameSerializer.GetUndoFiles());

        _saves.HandleSuggestSave();
        _saves.CreateUndoIfNecessary();
        Assert.True(_saves.HasUndo);
    }

    [Fact]
    public void NothingIsSavedBeforePlayBeginsOrAfterItsEnd()
    {
        _saves.GameController!.HasGameStarted = false;
        _saves.HandleSuggestSave();
        Assert.False(GameSerializer.HasContinue());

        _saves.GameController.HasGameStarted = true;
        _saves.GameController.Game.SetGameOverEndingResult(Emberveil.Engine.EndingResult.WinTerrorVictory);
        _saves.HandleSuggestSave();
        Assert.False(GameSerializer.HasContinue());
    }

    /// <summary>There was no room for it, or nothing to copy.</summary>
    [Fact]
    public void UndoIsNotOfferedWithoutACopy()
    {
        _saves.CreateUndoIfNecessary();
        Assert.False(_saves.HasUndo);
    }

    [Fact]
    public void ABrokenUndoCopyChangesNothing()
    {
        _saves.HandleSuggestSave();
        _folder.Write("save-Undo-000.dat");

        Assert.Null(_saves.Undo());
        Assert.Equal(["save-ContinueGame.dat", "save-Undo-000.dat"], _folder.Files);
        Assert.True(GameSerializer.IsContinueValid());
    }

    /// <summary>The file to continue still holds the position that was undone; a copy of it would lead forward again.</summary>
    [Fact]
    public void UndoNeverLeadsForward()
    {
        _saves.HandleSuggestSave();
        _saves.CreateUndoIfNecessary();
        _saves.GameController!.Game.IncreaseTurnIndex();
        _saves.HandleSuggestSave();

        FillDisk();
        Assert.Equal(0, _saves.Undo()?.TurnIndex);
        FreeDisk();

        _saves.CreateUndoIfNecessary();
        Assert.Equal(0, _saves.Undo()?.TurnIndex);
    }

    /// <summary>The player is told that his game isn't saved, and makes room. By then he is in the middle of a step, or the game is over.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void WhatTheDiskRefusedIsSavedWhenThereIsRoom(bool isOver, int saved)
    {
        var game = _saves.GameController!.Game;
        _saves.HandleSuggestSave();
        FillDisk();
        game.IncreaseTurnIndex();
        _saves.HandleSuggestSave();
        _saves.SaveAgain();
        Assert.False(_saves.IsSaved);

        FreeDisk();
        game.IncreaseTurnIndex();

        if (isOver)
            game.SetGameOverEndingResult(Emberveil.Engine.EndingResult.WinTerrorVictory);

        _saves.SaveAgain();
        Assert.Equal((!isOver, saved), (_saves.IsSaved, GameSerializer.LoadContinueGame(null)!.TurnIndex));
    }

    [Fact]
    public void WhatTheDiskRefusedNeverReplacesTheUndonePosition()
    {
        _saves.HandleSuggestSave();
        _saves.CreateUndoIfNecessary();
        _saves.GameController!.Game.IncreaseTurnIndex();
        FillDisk();
        _saves.HandleSuggestSave();
        FreeDisk();

        Assert.Equal(0, _saves.Undo()?.TurnIndex);
        _saves.SaveAgain();
        Assert.Equal(0, GameSerializer.LoadContinueGame(null)!.TurnIndex);
    }

    /// <summary>The board style has changed: the game goes on from its last save.</summary>
    [Fact]
    public void TheContinueFileSurvivesItsOwnReload()
    {
        _saves.HandleSuggestSave();
        Assert.NotNull(_saves.ReloadFromFile(GameSerializer.GetContinueGameFileName()));
        Assert.True(GameSerializer.HasContinue());
    }

    /// <summary>Nothing can be written where a folder is.</summary>
    private static void FillDisk() => Directory.CreateDirectory(Obstacle);

    private static void FreeDisk() => Directory.Delete(Obstacle);
}
