using System.Runtime.CompilerServices;

namespace Quillmarsh.Stage.Tests;

/// <summary>The library of the window stays behind the window.</summary>
public class BorderTests
{
    /// <summary>Views, layout and whole games run as plain tests, because only one folder knows the library behind the window.</summary>
    [Fact]
    public void OnlyTheWindowNamesMonoGame()
    {
        string stage = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../../stage"));
        var files = Directory.EnumerateFiles(stage, "*.cs", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(stage, file).Replace('\\', '/'))
            .Where(file => !file.StartsWith("obj/", StringComparison.Ordinal) && !file.StartsWith("bin/", StringComparison.Ordinal))
            .ToList();

        Assert.Contains("window/GameWindow.cs", files);
        Assert.DoesNotContain(files, file => !file.StartsWith("window/", StringComparison.Ordinal) && File.ReadAllText(Path.Combine(stage, file)).Contains("Microsoft.Xna"));
    }

    private static string Here([CallerFilePath] string file = "") => file;
}
