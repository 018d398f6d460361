/*
 * Checks what TypedPreferences adds to plain stored values: booleans kept as numbers, boxed
 * values, separate keys for the editor, and protected texts and numbers. The tests share one key
 * in static storage, which Dispose deletes so that the next test finds it missing. Dispose leaves
 * editor mode first, because in that mode the key gets the prefix "editor-" and the plain entry
 * would remain.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.KitPreferences;

/// <summary>Typed and hidden values on top of the plain ones.</summary>
[Collection("Stage")]
public sealed class TypedPreferencesTests : IDisposable
{
    private const string Key = "TypedPreferencesTests";

    public void Dispose()
    {
        TypedPreferences.IsEditor = false;
        TypedPreferences.DeleteKey(Key);
    }

    /// <summary>
    /// Null stands for nothing stored, the only row in which the default decides. A stored 2 is
    /// false even when the default is true.
    /// </summary>
    [Theory]
    [InlineData(null, false, true)]
    [InlineData(0, false, false)]
    [InlineData(1, true, true)]
    [InlineData(2, false, false)]
    public void OnlyTheNumberOneIsTrue(int? stored, bool expected, bool expectedWithDefaultTrue)
    {
        if (stored is { } number)
            TypedPreferences.SetInt(Key, number);

        Assert.Equal(expected, TypedPreferences.GetBool(Key));
        Assert.Equal(expectedWithDefaultTrue, TypedPreferences.GetBool(Key, true));
    }

    [Fact]
    public void BoxedValuesKeepTheirKind()
    {
        Assert.Null(TypedPreferences.GetValue(Key, typeof(int)));

        // The same key takes a different kind in each round, so SetValue must replace the former
        // value completely.
        foreach (object value in new object[] { true, 7, 0.5f, 0.25, "text" })
        {
            TypedPreferences.SetValue(Key, value);
            Assert.Equal(value, TypedPreferences.GetValue(Key, value.GetType()));
        }

        // Doubles are stored as floats: 0.1 comes back as about 0.1000000015, while the 0.25 above
        // survives because a float holds it exactly.
        TypedPreferences.SetValue(Key, 0.1);
        Assert.Equal((double)0.1f, TypedPreferences.GetValue(Key, typeof(double)));
        // A type without support gives null, although a value is stored under the key.
        Assert.Null(TypedPreferences.GetValue(Key, typeof(DateTime)));
    }

    [Fact]
    public void ToolsOfDevelopersHaveTheirOwnValues()
    {
        TypedPreferences.SetInt(Key, 1);
        TypedPreferences.IsEditor = true;
        Assert.False(TypedPreferences.HasKey(Key));
        TypedPreferences.SetInt(Key, 2);
        TypedPreferences.IsEditor = false;
        Assert.Equal(1, TypedPreferences.GetInt(Key));
        // Outside editor mode the full name reaches the editor's value. Dispose doesn't know that
        // name, so it is deleted here.
        Assert.Equal(2, TypedPreferences.GetInt("editor-" + Key));
        TypedPreferences.DeleteKey("editor-" + Key);
    }

    /// <summary>
    /// The lengths fit Base64 over blocks of 16 bytes with padding: 15 bytes fill one block and
    /// give 24 characters, while 16 bytes need a second block and give 44.
    /// </summary>
    [Theory]
    [InlineData("fifteen letters", 24)]
    [InlineData("sixteen letters!", 44)]
    [InlineData("−42 ü", 24)]
    public void HiddenTextsAreReadAgain(string text, int length)
    {
        TypedPreferences.SetProtectedString(Key, text);
        Assert.Equal(length, TypedPreferences.GetString(Key).Length);
        Assert.Equal(text, TypedPreferences.GetProtectedString(Key));
    }

    [Fact]
    public void HiddenNumbersHaveADefaultOnlyWhenMissing()
    {
        using var log = new LogLines();
        Assert.Equal(7, TypedPreferences.GetProtectedInt(Key, 7));
        TypedPreferences.SetProtectedInt(Key, -42);
        Assert.Equal(-42, TypedPreferences.GetProtectedInt(Key, 7));
        // A text that can be unhidden but is no number gives 0 without an error. The default 7 is
        // only for a missing key.
        TypedPreferences.SetProtectedString(Key, "abc");
        Assert.Equal(0, TypedPreferences.GetProtectedInt(Key, 7));
        Assert.Empty(log.Errors);

        // Older values may not be hidden.
        TypedPreferences.SetString(Key, "12");
        // A value that was never hidden is still read as 12, but the failed attempt is logged.
        Assert.Equal(12, TypedPreferences.GetProtectedInt(Key, 7));
        Assert.Contains("Error in Unobfuscate()", log.Errors);
    }
}
