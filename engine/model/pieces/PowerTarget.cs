namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>What a power can be used on: a land or a spirit.</summary>
public interface PowerTarget
{
    string? Identifier { get; }
    string? Title { get; }
}
