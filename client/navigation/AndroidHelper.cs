using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>The keys that lead back and to the menu, named after the phones that have them on their case.</summary>
public static class AndroidHelper
{
    public static bool IsBackButtonPressed() => Keys.WentUp(Key.Escape);

    /// <summary>No desktop has such a key.</summary>
    public static bool IsMenuButtonPressed() => false;
}
