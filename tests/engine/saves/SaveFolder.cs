using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>An empty folder for saved games. There is only one at a time, so the tests that use it run one after the other.</summary>
[CollectionDefinition(nameof(SaveFolder))]
public sealed class SaveFolder : IDisposable
{
    public SaveFolder() => GameSerializer.PersistentDataPath = Directory.CreateTempSubdirectory("emberveil-tests-").FullName;

    public IEnumerable<string> Files => Directory.GetFiles(GameSerializer.PersistentDataPath).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal);

    public static GameController StartGame() =>
        new(PlayableContent.CreateGame(3, ["A"], ["VitalStrengthOfTheEarth"])) { HasGameStarted = true };

    public void Write(params string[] names)
    {
        foreach (string name in names)
            File.WriteAllText(GameSerializer.GetSaveFolder() + name, name);
    }

    public void Dispose() => Directory.Delete(GameSerializer.PersistentDataPath, recursive: true);
}
