using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>What a power can be aimed at: a land or a spirit.</summary>
public interface PowerTargetController
{
    PowerTarget PowerTarget { get; }
    string? Identifier { get; }
    string? Title { get; }
}
