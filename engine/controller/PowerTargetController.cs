using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public interface PowerTargetController
{
    PowerTarget PowerTarget { get; }
    string? Identifier { get; }
    string? Title { get; }
}
