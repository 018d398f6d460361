/*
 * Stands for the player as a user without a name or id; signing in changes nothing and leaves the
 * callback uncalled.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>The player, who is never signed in here.</summary>
public class DesktopSocialLocalUser : DesktopSocialUser
{
    private readonly List<DesktopSocialUser> _friends = [];

    /// <summary>
    /// A copy at each read, so writing into the array doesn't touch the list.
    /// </summary>
    public DesktopSocialUser[] friends => [.. _friends];
    public bool authenticated => false;
    public bool underage => false;
    public override bool isFriend => true;

    public virtual void Authenticate(Action<bool>? callback) { }
    public virtual void Authenticate(Action<bool, string>? callback) { }
    public virtual void LoadFriends(Action<bool>? callback) { }
}
