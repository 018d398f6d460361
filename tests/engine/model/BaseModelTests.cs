/*
 * Exercises the values a model keeps under string keys and its tie to a definition, through the
 * small Thing subclass at the end. xUnit builds a new test object for each test, so _thing starts
 * empty each time. Numbers, answers and texts are stored and read by key with a default, while
 * identifiers come from definitions set singly or linked to a list of children.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The values that rules keep on models, and the link to the definitions.</summary>
public sealed class BaseModelTests
{
    private readonly Thing _thing = new();

    [Fact]
    public void OneKeyHoldsANumberAnAnswerAndATextSideBySide()
    {
        _thing.SetPropertyInt("Key", 3);
        _thing.SetPropertyBool("Key", true);
        _thing.SetPropertyString("Key", "text");
        // The increment touches the number alone, so 3 becomes 4 while the answer and the text
        // under the same key stay as they were.
        _thing.IncrementProperty("Key");
        Assert.Equal("Key: 4, Key: True, Key: text", _thing.GetModelPropertiesFriendlyString());

        _thing.ClearProperty("Key");
        Assert.Empty(_thing.ModelProperties);
    }

    [Fact]
    public void ANumberSetToNothingIsNotAMissingOne()
    {
        // A stored null counts as a value: it beats the default 5, and neither the increment nor
        // the clearing changes it. Incrementing a missing key creates no entry.
        _thing.SetPropertyInt("Set", null);
        _thing.IncrementProperty("Set");
        _thing.IncrementProperty("Missing");
        _thing.ClearProperty("Set");
        Assert.Null(_thing.GetPropertyInt("Set", 5));
        Assert.Equal(5, _thing.GetPropertyInt("Missing", 5));
        Assert.Equal("Set: No Value", _thing.GetModelPropertiesFriendlyString());
    }

    [Fact]
    public void AnAnswerOrTextSetToNothingReadsAsMissing()
    {
        _thing.SetPropertyBool("Answer", false);
        // Null takes the stored false away, so the default true comes back.
        _thing.SetPropertyBool("Answer", null);
        Assert.True(_thing.GetPropertyBool("Answer", true));
        _thing.SetPropertyBool("Answer", false);
        Assert.False(_thing.GetPropertyBool("Answer", true));

        _thing.SetPropertyString("Text", null);
        Assert.Equal("default", _thing.GetPropertyString("Text", "default"));
    }

    [Fact]
    public void AnIdentifierIsTakenFromTheDefinitionOnlyWhenThereIsNone()
    {
        Assert.Equal("New", new Thing(Definition("New")).Identifier);

        _thing.SetDefinition(Definition("First"));
        // The second definition replaces the first as BaseDefinition, but the identifier already
        // taken stays.
        _thing.SetDefinition(Definition("Second"));
        Assert.Equal("First", _thing.Identifier);
        Assert.Equal("Second", _thing.BaseDefinition!.Identifier);
    }

    /// <summary>After loading, records must keep their identity and what they hold.</summary>
    [Fact]
    public void ChildrenAreLinkedByPositionAndOnlyCreatedWhenMissing()
    {
        var (first, second) = (new Thing(), new Thing());
        var children = Thing.LinkChildren([Definition("A")], [first, second]);
        Assert.Equal([first, second], children);
        Assert.Equal(["A", null], children.Select(c => c.Identifier));

        // B meets a record already named A and leaves the name, C names the second record, and D
        // has no record, so a new one is made.
        children = Thing.LinkChildren([Definition("B"), Definition("C"), Definition("D")], children);
        Assert.Equal(["A", "C", "D"], children.Select(c => c.Identifier));
        Assert.Same(first, children[0]);
        Assert.Empty(Thing.LinkChildren(null, null));
    }

    private static SpecialRuleDefinition Definition(string identifier)
    {
        var definition = new SpecialRuleDefinition();
        definition.SetIdentifier(identifier);
        return definition;
    }

    private sealed class Thing : BaseModel
    {
        public Thing()
        {
        }

        public Thing(BaseDefinition definition)
            : base(definition)
        {
        }

        public override string? Title => "Thing";

        public static List<Thing> LinkChildren(IEnumerable<SpecialRuleDefinition>? definitions, List<Thing>? things) =>
            SetChildDefinitions(definitions, things);
    }
}
