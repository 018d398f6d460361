namespace Quillmarsh.Emberveil.View;

/// <summary>The scenarios that developers can choose. The names are those of the content.</summary>
public enum ScenarioID
{
    None,
    Blitz,
    ZezirInsurrection,
    GuardTheIslesHeart,
    RitualsOfTerror,
}
