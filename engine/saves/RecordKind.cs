namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The first byte of each record in a saved game. The numbers belong to the published format.</summary>
internal enum RecordKind : byte
{
    Header = 0,
    ObjectOfKnownClass = 1,
    ObjectWithClass = 5,
    Text = 6,
    BoxedPrimitive = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    PrimitiveArray = 15,
    ObjectArray = 16,
    TextArray = 17,
}
