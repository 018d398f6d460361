namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Turns a game into the bytes of a saved game and back. The bytes follow the published binary format for object graphs.
/// </summary>
public static class SaveFormat
{
    /// <summary>Several times the size of the longest game. Whatever is larger was not written by this program.</summary>
    public const int LargestSize = 4 * 1024 * 1024;

    /// <summary>An object of the model and all that it leads to.</summary>
    public static byte[] Write(object root)
    {
        using var bytes = new MemoryStream();
        using var output = new BinaryWriter(bytes);
        new SaveWriter(output).Write(root);
        return bytes.ToArray();
    }

    /// <summary>The object is complete and linked to its definitions. Throws <see cref="UnreadableSaveException"/> for bytes that can't be trusted.</summary>
    public static object Read(byte[] bytes) => new SaveReader(bytes).Read();
}
