using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Help with trees of nodes.</summary>
public static class TransformExtensions
{
    public static void DestroyAllChildren(this Node t)
    {
        while (t.Children.Count > 0)
            t.Children[0].Destroy();
    }
}
