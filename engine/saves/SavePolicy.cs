using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>When the game that is being played is saved, and what undo goes back to. Whoever runs the game tells it what happens.</summary>
public sealed class SavePolicy(ITutorialSwitch? tutorial = null, Action<string>? writeToReadableLog = null)
{
    private bool _hasSavedSinceLastUndoCopy = true;
    private bool _hasUndo;

    /// <summary>The last save, if the disk didn't take it.</summary>
    private byte[]? _refused;

    public event Action? HasUndoChanged;

    /// <summary>The game at play; another one after each undo.</summary>
    public GameController? GameController { get; set; }

    /// <summary>False while the disk refuses the game: what has happened since the last good save would be lost.</summary>
    public bool IsSaved { get; private set; } = true;

    public bool HasUndo
    {
        get => _hasUndo;
        private set
        {
            _hasUndo = value;
            HasUndoChanged?.Invoke();
        }
    }

    /// <summary>
    /// The engine suggests a save. Before play begins it does so only for what the tutorial shows, and the file with the real
    /// start must stay.
    /// </summary>
    public void HandleSuggestSave()
    {
        if (GameController is { HasGameStarted: true })
            SaveIfNecessary();
    }

    /// <summary>The engine is about to show something hidden.</summary>
    public void HandleClearSave() => ClearUndoFiles();

    public void SaveIfNecessary()
    {
        if (GameController is not { IsGameOver: false } rules)
        {
            Log.Debug("SaveIfNecessary: not saving because the game is over.");
            return;
        }

        writeToReadableLog?.Invoke("***** SAVING *****");
        IsSaved = GameSerializer.SaveForContinue(rules.Game, tutorial);
        _hasSavedSinceLastUndoCopy |= IsSaved;
        _refused = IsSaved ? null : GameSerializer.Serialize(rules.Game);
    }

    /// <summary>There may be room by now. The game itself may be in the middle of a step, so what was refused is written as it was.</summary>
    public void SaveAgain()
    {
        if (_refused != null && GameController is { IsGameOver: false } && GameSerializer.WriteBytes(GameSerializer.ContinueName, _refused, expandName: true))
            (_refused, IsSaved, _hasSavedSinceLastUndoCopy) = (null, true, true);
    }

    /// <summary>The file to continue keeps its position, but knows whether the tutorial still runs.</summary>
    public void RememberTutorial()
    {
        if (GameSerializer.LoadContinueGame(null) is { } game)
            GameSerializer.SaveForContinue(game, tutorial);
    }

    /// <summary>Call it just before an answer of the player takes effect.</summary>
    public void CreateUndoIfNecessary()
    {
        if (!_hasSavedSinceLastUndoCopy)
            return;

        GameSerializer.CopyNextUndoFile();
        _hasSavedSinceLastUndoCopy = false;
        LookForUndo();
    }

    /// <summary>The step that is under way can't be undone either: only the next save may be copied again.</summary>
    public void ClearUndoFiles()
    {
        writeToReadableLog?.Invoke("***** CLEARING UNDO FILES *****");
        GameSerializer.RemoveUndoFiles();
        HasUndo = false;
    }

    /// <summary>Earlier copies may lie in the folder when a game is continued.</summary>
    public void LookForUndo() => HasUndo = GameSerializer.GetLastUndoFileName() != null;

    /// <summary>The game as it was before the last answer; none when there is nothing to go back to.</summary>
    public Game? Undo()
    {
        string? name = GameSerializer.GetLastUndoFileName();
        Log.Debug($"Last undo filename: {name}");
        return ReloadFromFile(name);
    }

    /// <summary>
    /// Makes the file the game to continue and uses up an undo copy. Nothing is deleted before its content is safe, and
    /// nothing changes when the file can't be read. Whether the tutorial runs isn't taken back: who has stopped it doesn't get it again.
    /// </summary>
    public Game? ReloadFromFile(string? filename)
    {
        if (filename == null || GameSerializer.ReadBytes(filename) is not { } bytes || GameSerializer.LoadGame(filename, bytes, tutorial: null) is not { } game)
            return null;

        writeToReadableLog?.Invoke($"***** LOADED FILE: {filename} *****");

        // Where it could not be replaced, the file to continue holds a later position, and the undo copy is still there.
        _hasSavedSinceLastUndoCopy = filename == GameSerializer.GetContinueGameFileName() || ReplaceContinueFile(filename, bytes);

        // What the disk refused is undone, too. The position is saved as soon as it is shown.
        _refused = null;
        LookForUndo();
        return game;
    }

    private static bool ReplaceContinueFile(string filename, byte[] bytes)
    {
        Log.Debug($"Overwriting continue file with undo file: {filename}");

        if (!GameSerializer.WriteBytes(GameSerializer.ContinueName, bytes, expandName: true))
            return false;

        GameSerializer.DeleteSaveFilename(filename);
        return true;
    }
}
