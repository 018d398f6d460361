using Quillmarsh.Emberveil.Common;

namespace Quillmarsh.Emberveil.Tests.Engine.Common;

/// <summary>What a cut-off writing leaves behind is cleared away.</summary>
public sealed class SafeFileTests
{
    /// <summary>A young one may belong to another program that is writing right now.</summary>
    [Fact]
    public void OldUnfinishedFilesAreDeleted()
    {
        string folder = Directory.CreateTempSubdirectory("emberveil-tests-").FullName;

        foreach (string name in new[] { "unfinished-1.tmp", "unfinished-2.tmp", "notes.tmp" })
            File.WriteAllText(Path.Combine(folder, name), "");

        foreach (string name in new[] { "unfinished-1.tmp", "notes.tmp" })
            File.SetLastWriteTimeUtc(Path.Combine(folder, name), DateTime.UtcNow.AddDays(-2));

        SafeFile.DeleteLeftovers(folder);

        Assert.Equal(["notes.tmp", "unfinished-2.tmp"], Directory.GetFiles(folder).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal));
        Directory.Delete(folder, recursive: true);
    }
}
