using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Quillmarsh.Emberveil.Tests.Client;

/// <summary>The client's folders stand in layers, so that a reader gets along with what lies above.</summary>
public sealed class RoomsTests
{
    /// <summary>From the top. The nameless one holds the files beside Program, which bring all others together.</summary>
    private static readonly string[] Rooms = ["kit", "services", "art", "widgets", "navigation", "game", "screens", "", "developer", "Program.cs"];

    private static readonly string Client = Path.GetFullPath("../../client", Path.GetDirectoryName(Here())!);

    /// <summary>What a room uses of a later one, the compiler doesn't find, and names with its file.</summary>
    [Fact]
    public void EachRoomCompilesWithThoseAboveItAlone()
    {
        var files = Directory.EnumerateFiles(Client, "*.cs", SearchOption.AllDirectories).ToLookup(FindRoom);
        Assert.Equal(Rooms.Order(), files.Select(static room => room.Key).Where(static room => room is not ("bin" or "obj")).Order());

        var client = CreateEmptyClient();
        var missing = new List<Diagnostic>();

        foreach (string room in Rooms)
        {
            SyntaxTree[] added = [.. files[room].Select(static file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file))];
            client = client.AddSyntaxTrees(added);

            // Only the bodies of regular expressions are missing rightly: they are written while the project is built.
            missing.AddRange(added.AsParallel().AsOrdered().SelectMany(file => client.GetSemanticModel(file).GetDiagnostics())
                .Where(static message => message is { Severity: DiagnosticSeverity.Error, Id: not "CS8795" }));
        }

        Assert.Empty(missing);
    }

    private static string Here([CallerFilePath] string file = "") => file;

    private static string FindRoom(string file) =>
        Path.GetRelativePath(Client, file).Split(Path.DirectorySeparatorChar) is [var first, ..] path && (path.Length > 1 || first == "Program.cs") ? first : "";

    /// <summary>The libraries and the names that every file of the project knows.</summary>
    private static CSharpCompilation CreateEmptyClient()
    {
        string[] libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator);
        const string Usings = "global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;"
            + "global using System.Threading; global using System.Threading.Tasks;";

        return CSharpCompilation.Create(
            "Emberveil",
            [CSharpSyntaxTree.ParseText(Usings), CSharpSyntaxTree.ParseText(File.ReadAllText(Path.Combine(Client, "../common/GlobalUsings.cs")))],
            libraries.Where(static file => Path.GetFileName(file) != "Emberveil.dll").Select(static file => MetadataReference.CreateFromFile(file)),
            new(OutputKind.ConsoleApplication, allowUnsafe: true, nullableContextOptions: NullableContextOptions.Enable));
    }
}
