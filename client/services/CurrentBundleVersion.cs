namespace Quillmarsh.Emberveil.View;

/// <summary>What identifies this version of the program. The numbers are those with which the whole repository is built.</summary>
public static class CurrentBundleVersion
{
    public const string bundleIdentifier = "com.quillmarsh.emberveil";

    private static readonly Version Built = typeof(CurrentBundleVersion).Assembly.GetName().Version!;

    public static readonly string version = Built.ToString(fieldCount: 2);
    public static readonly int versionCode = Built.Build;
}
