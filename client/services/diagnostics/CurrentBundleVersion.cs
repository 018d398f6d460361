namespace Quillmarsh.Emberveil.View;

/// <summary>What identifies this version of the program.</summary>
public static class CurrentBundleVersion
{
    public const string bundleIdentifier = "com.quillmarsh.emberveil";
    public const string version = "1.2";
    public const int versionCode = 170;
}
