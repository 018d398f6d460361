using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Client;

/// <summary>Keeps the tests away from the saved games and preferences of whoever runs them, and of those who run them at the same time.</summary>
internal static class PlayerFolder
{
#pragma warning disable CA2255 // It has to stand before the first test touches a preference.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Replace()
    {
        var folder = new TemporaryFolder();
        GameSerializer.PersistentDataPath = folder.Path;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Dispose();
    }
}
