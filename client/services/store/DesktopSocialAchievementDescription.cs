/*
 * Keeps the texts of one achievement; the single description fills both the achieved and the
 * unachieved field, which can be changed apart from each other afterwards.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>What an achievement is called and asks for.</summary>
public class DesktopSocialAchievementDescription(string id, string title, string description, bool hidden) : DesktopSocialPart
{
    public string id = id;
    public bool hidden = hidden;
    public string title = title;
    public string achievedDescription = description;
    public string unachievedDescription = description;

    public object? image => null;
    public int points => 0;
}
