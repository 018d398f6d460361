namespace Quillmarsh.Emberveil.Engine;

/// <summary>Where a power comes from.</summary>
public enum PowerType
{
    Major = 0,
    Minor = 1,
    Unique = 2,
    Innate = 3,
}
