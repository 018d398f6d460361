using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Does something as soon as the scene runs.</summary>
internal sealed class Starter : Component
{
    public Action Begin = null!;

    protected override void OnStarted() => Begin();
}
