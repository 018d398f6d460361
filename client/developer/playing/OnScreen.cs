using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What is there to be seen and clicked, for those who play without eyes.</summary>
internal static class OnScreen
{
    public static List<T> FindAll<T>()
        where T : Component
    {
        var found = new List<T>();

        foreach (var root in Scenes.Active?.Roots ?? [])
            root.GetInChildren(found);

        found.RemoveAll(static view => !view.IsLive);
        return found;
    }
}
