/*
 * Describes a user by fixed answers: no name, id or picture, and always offline.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>Somebody else.</summary>
public class DesktopSocialUser : DesktopSocialPart
{
    public string? userName => null;
    public string? id => null;
    public virtual bool isFriend => false;
    public string state => "Offline";
    public object? image => null;
}
