namespace Quillmarsh.Emberveil.View;

/// <summary>An earlier form of <see cref="SocialHelper"/>, which has taken over all it could do. Nobody uses it any more.</summary>
public class SocialHelperBase : SocialHelper
{
    public static void SetupServiceIDMappings() => SetupIDMappings();

    public virtual SocialHelper InstantiateIfNeeded()
    {
        SetInstanceIfNull(this);
        return Instance!;
    }
}
