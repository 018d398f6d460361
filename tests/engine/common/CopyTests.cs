/*
 * Copies small object graphs with cycles, shared references, delegates and private fields, and
 * checks that the copy has the same shape without sharing the copied objects. A further test saves
 * values in a SerializationRecord and reads them back with right, wrong and missing names and
 * types. The private classes at the end are the shapes to be copied.
 */
using Quillmarsh.Emberveil.Common.Serialization;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Deep copies keep the shape of what they copy; single values of saved objects are read with care.</summary>
public sealed class CopyTests
{
    [Fact]
    public void CyclesAndSharedObjectsKeepTheirShape()
    {
        var inner = new Knot { Name = "inner" };
        var outer = new Knot { Name = "outer", Other = inner, Action = () => { } };
        // The array holds its own owner, an object that Other and Hidden refer to as well, and a
        // null: a cycle, a shared reference and a gap in one graph.
        outer.Knots = [outer, inner, null];
        outer.Hide(inner);

        var copy = outer.Copy();

        Assert.NotSame(outer, copy);
        Assert.Same(copy, copy.Knots![0]);
        Assert.NotSame(inner, copy.Other);
        Assert.Same(copy.Other, copy.Knots[1]);
        // The field behind Hidden is private to the base class, and reflection on Knot alone
        // doesn't return it, so this fails if base types are passed over.
        Assert.Same(copy.Other, copy.Hidden);
        Assert.Equal("inner", copy.Other!.Name);
        // Delegates become null in the copy, while the source keeps its own.
        Assert.Null(copy.Action);
        Assert.NotNull(outer.Action);
    }

    [Fact]
    public void AnArrayThatHoldsItselfIsCopiedOnce()
    {
        object[] loop = new object[1];
        loop[0] = loop;
        object[] copy = loop.Copy();
        Assert.NotSame(loop, copy);
        Assert.Same(copy, copy[0]);
    }

    [Fact]
    public void IgnoredClassesAreLeftOut()
    {
        var holder = new Holder { Knot = new Knot() };
        Assert.Null(((Holder)holder.Copy([typeof(Knot)])!).Knot);
    }

    [Fact]
    public void OnlyOptionalValuesMayBeMissing()
    {
        using var log = new LogCapture();
        var record = new SerializationRecord();
        SerializationHelper.SaveProperty(record, "Turn", 3);
        SerializationHelper.SaveProperty<string>(record, "Title", null);

        Assert.Equal(3, SerializationHelper.TryLoadProperty<int>(record, "Turn"));
        // The stored null wins over the default, which is only for names that are missing or
        // values of the wrong type.
        Assert.Null(SerializationHelper.TryLoadProperty(record, "Title", optional: true, "default"));
        Assert.Equal(5, this.TryLoadProperty(record, "Missing", optional: true, 5));
        Assert.Equal("text", SerializationHelper.TryLoadProperty(record, "Turn", optional: true, "text"));
        Assert.Throws<KeyNotFoundException>(() => SerializationHelper.TryLoadProperty<int>(record, "Missing"));
        Assert.Throws<InvalidCastException>(() => SerializationHelper.TryLoadProperty<string>(record, "Turn"));

        SerializationHelper.PrintInfo(record);
        // Missing was looked up twice but is logged once: the required lookup throws instead. The
        // keys are the names that C# gives to the backing fields of auto-properties.
        Assert.Equal(
            ["Missing not found in save file, carrying on.", "Info has 2 keys: <Turn>k__BackingField, <Title>k__BackingField, "],
            log.Debugs);
    }

    private class Hider
    {
        private Knot? _hidden;

        public Knot? Hidden => _hidden;

        public void Hide(Knot knot) => _hidden = knot;
    }

    private sealed class Knot : Hider
    {
        public string? Name { get; set; }
        public Knot? Other { get; set; }
        public Knot?[]? Knots { get; set; }
        public Action? Action { get; set; }
    }

    private sealed class Holder
    {
        public Knot? Knot { get; set; }
    }
}
