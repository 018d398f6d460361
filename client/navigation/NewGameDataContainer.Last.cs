namespace Quillmarsh.Emberveil.View;

// What was played last: a story brings something else first.
public sealed partial class NewGameDataContainer
{
    /// <param name="identifier">Of a spirit or a board.</param>
    public static bool WasPlayedLast(string identifier) => TypedPreferences.GetString(GameConstants.LastGameKey).Split(' ').Contains(identifier);

    public void RememberAsLast()
    {
        TypedPreferences.SetString(GameConstants.LastGameKey, string.Join(' ', [.. Spirits, .. Boards]));
        TypedPreferences.Save();
    }
}
