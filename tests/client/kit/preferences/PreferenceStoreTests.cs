/*
 * Runs PreferenceStore on real files in a temporary folder: round trips, interrupted saves,
 * damaged content and a folder that cannot be used. Tests set values in one store, save, and open
 * a second store on the same folder, because only a fresh one shows what reached the disk.
 * LogLines records what the store reports, so that errors and warnings can be counted.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.KitPreferences;

/// <summary>The file of the preferences, also after an accident.</summary>
// What it logs would turn up in other tests that record the log.
[Collection("Stage")]
public sealed class PreferenceStoreTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly LogLines _log = new();

    private string FilePath => _folder.File(PreferenceStore.FileName);

    public void Dispose()
    {
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void ValuesComeBackAsTheyWere()
    {
        // The values are boxed, so the comparison includes the type: 1f must come back as a float
        // and not as the int 1, although both are the same number in JSON.
        Dictionary<string, object> values = new()
        {
            ["text"] = "1.5 \"ü\"\n",
            ["empty"] = "",
            ["whole"] = -42,
            ["fraction"] = 0.1f,
            ["whole fraction"] = 1f,
            ["tiny"] = 1e-20f,
            ["huge"] = float.MaxValue,
        };
        var store = new PreferenceStore(_folder.Path);

        foreach (var (key, value) in values)
            store.Set(key, value);

        store.Save();
        var loaded = new PreferenceStore(_folder.Path);
        Assert.All(values, entry => Assert.Equal(entry.Value, loaded.Find(entry.Key)));
    }

    [Fact]
    public void AnInterruptedSaveLeavesTheOldFile()
    {
        var store = new PreferenceStore(_folder.Path);
        store.Set("volume", 0.3f);
        store.Save();
        // Half a temporary file beside the real one looks like a save that broke off. Loading must
        // ignore it, and the next Save must get past it.
        File.WriteAllText(FilePath + ".tmp", "{ \"vol");

        Assert.Equal(0.3f, new PreferenceStore(_folder.Path).Find("volume"));
        store.Set("volume", 0.4f);
        store.Save();
        Assert.Equal(0.4f, new PreferenceStore(_folder.Path).Find("volume"));
    }

    /// <summary>
    /// The rows are a cut-off object, an array in place of an object, an empty file, and a key with
    /// half a surrogate pair. The last one holds a readable volume, yet the whole file counts as
    /// damaged.
    /// </summary>
    [Theory]
    [InlineData("{ \"volume\": 0.3")]
    [InlineData("[1, 2]")]
    [InlineData("")]
    [InlineData("{ \"volume\": 1, \"\\uD800\": 1 }")]
    public void ADamagedFileIsSetAside(string content)
    {
        File.WriteAllText(FilePath, content);
        var store = new PreferenceStore(_folder.Path);

        Assert.Null(store.Find("volume"));
        Assert.Single(_log.Errors);
        // The content moves unchanged to another name, which frees the usual path for the Save
        // that follows.
        Assert.Equal(content, File.ReadAllText(_folder.File("preferences-damaged.json")));
        store.Set("volume", 1f);
        store.Save();
        Assert.Equal(1f, new PreferenceStore(_folder.Path).Find("volume"));
    }

    /// <summary>Another program may hold it. It may even be whole.</summary>
    [Fact]
    public void NothingReplacesAnUnreadFileThatCannotBeSetAside()
    {
        string aside = _folder.File(PreferenceStore.DamagedFileName);
        File.WriteAllText(FilePath, "{");
        // A folder with something in it now occupies the name for damaged files, so the move
        // cannot succeed.
        Directory.CreateDirectory(Path.Combine(aside, "taken"));
        var store = new PreferenceStore(_folder.Path);
        store.Set("volume", 1f);
        store.Save();
        // Save must refuse to write here, since it would destroy the only copy. WasDamaged stays
        // false until the file has really been set aside.
        Assert.Equal((true, false, "{"), (store.HasFailedToSave, store.WasDamaged, File.ReadAllText(FilePath)));

        // With the way clear, the next Save first repeats the move and then writes the volume,
        // which the store had kept in memory.
        Directory.Delete(aside, recursive: true);
        store.Save();
        Assert.Equal((false, true, "{"), (store.HasFailedToSave, store.WasDamaged, File.ReadAllText(aside)));
        Assert.Equal(1f, new PreferenceStore(_folder.Path).Find("volume"));
    }

    [Fact]
    public void AValueThatMakesNoSenseCostsOnlyItself()
    {
        // Null, an array, a whole number beyond int and a fraction beyond float give one warning
        // each, four in all, and "e" is still read.
        File.WriteAllText(FilePath, """{ "a": null, "b": [1], "c": 3000000000000, "d": 1e99, "e": 7 }""");
        var store = new PreferenceStore(_folder.Path);
        Assert.Equal(7, store.Find("e"));
        Assert.Null(store.Find("b"));
        Assert.Equal(4, _log.Warnings.Count);
    }

    [Fact]
    public void WithoutAFolderTheGameGoesOn()
    {
        // A file at the path of the folder keeps the folder from being created. Values then live
        // in memory only, and opening and saving together log a single error.
        string blocked = _folder.File("blocked");
        File.WriteAllText(blocked, "a file where the folder should be");
        var store = new PreferenceStore(blocked);
        store.Set("volume", 0.3f);
        store.Save();
        Assert.Equal(0.3f, store.Find("volume"));
        Assert.Single(_log.Errors);
    }
}
