/*
 * Builds files in the binary format of .NET byte by byte, so that tests can claim things no real
 * save would. The constructor writes the header and the library, Object the root, the next calls
 * one value for each field, and End the closing record. Nothing checks this order or the number of
 * values.
 */
using System.Text;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>Writes files that follow the published format and were never a game.</summary>
internal sealed class SaveFileForger
{
    private readonly List<byte> _bytes = [];
    /// <summary>
    /// The root has id 1 and the library id 2, so the first array gets 3.
    /// </summary>
    private int _lastId = 2;

    public SaveFileForger()
    {
        Write(0, 1, -1, 1, 0);
        Write(12, 2);
        Write("Emberveil.Engine");
    }

    /// <summary>The root. The values of its fields follow.</summary>
    public SaveFileForger Object(string className, params string[] fields)
    {
        Write(5, 1);
        Write(className);
        Write(fields.Length);

        foreach (string field in fields)
            Write(field);

        _bytes.AddRange(Enumerable.Repeat((byte)2, fields.Length));
        Write(2);
        return this;
    }

    public SaveFileForger ArrayOfNulls(int length)
    {
        Write(16, ++_lastId, length);

        // A run of nulls is one record with a count: an array of any length above 0 takes 14 bytes
        // in all.
        if (length > 0)
            Write(14, length);

        return this;
    }

    public SaveFileForger ReferenceToLastArray()
    {
        Write(9, _lastId);
        return this;
    }

    public SaveFileForger NestedArrays(int depth)
    {
        // Each array has one element, the next array, at 9 bytes a level.
        for (int i = 0; i < depth; i++)
            Write(16, ++_lastId, 1);

        // Without the cast, a lone number would go to Write(int) and take four bytes.
        Write((byte)10);
        return this;
    }

    public byte[] End()
    {
        Write((byte)11);
        return [.. _bytes];
    }

    private void Write(byte recordKind, params int[] numbers)
    {
        _bytes.Add(recordKind);

        foreach (int number in numbers)
            Write(number);
    }

    private void Write(int number) => _bytes.AddRange(BitConverter.GetBytes(number));

    /// <summary>Short ones: longer than 127 bytes, the length would take a second byte.</summary>
    private void Write(string text)
    {
        _bytes.Add(checked((byte)Encoding.UTF8.GetByteCount(text)));
        _bytes.AddRange(Encoding.UTF8.GetBytes(text));
    }
}
