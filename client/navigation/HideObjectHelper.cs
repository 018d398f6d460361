using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Hides its node in some builds, on some systems or below some screens.</summary>
public sealed class HideObjectHelper : Component
{
    public bool HideInDistribution;
    public bool HideInBeta;
    public bool HideInDemo;
    public bool HideOn_iOS;
    public bool HideOn_Android;
    public bool HideOn_Standalone;
    public bool HideOn_Linux;
    public bool HideOn_Tablet;

    /// <summary>Names of scenes.</summary>
    public string[] HideIfScenesActive = [];

    private bool IsHiddenInBuild =>
        (HideInDistribution && BuildInfo.IsProduction)
        || (HideInBeta && BuildInfo.IsBeta)
        || (HideInDemo && BuildInfo.IsDemo);

    private bool IsHiddenOnSystem =>
        (HideOn_iOS && OperatingSystem.IsIOS())
        || (HideOn_Android && OperatingSystem.IsAndroid())
        || (HideOn_Tablet && Platform.IsMobilePlatform)
        || (HideOn_Standalone && !Platform.IsMobilePlatform)
        || (HideOn_Linux && OperatingSystem.IsLinux());

    public bool ShouldHide() => IsHiddenInBuild || IsHiddenOnSystem || HideIfScenesActive.Contains(Scenes.Active?.Name);

    protected override void OnCreated()
    {
        if (ShouldHide())
            Node.SetActive(false);
    }
}
