using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Client;

/// <summary>Keeps the tests away from the saved games and preferences of whoever runs them.</summary>
internal static class PlayerFolder
{
#pragma warning disable CA2255 // It has to stand before the first test touches a preference.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Replace()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "player");

        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);

        GameSerializer.PersistentDataPath = folder;
    }
}
