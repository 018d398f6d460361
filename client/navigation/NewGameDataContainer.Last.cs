namespace Quillmarsh.Emberveil.View;

// What was played last: stories and quick play bring something else first.
public sealed partial class NewGameDataContainer
{
    /// <param name="identifier">Of a spirit, a board, an adversary or a scenario.</param>
    public static bool WasPlayedLast(string identifier) => TypedPreferences.GetString(GameConstants.LastGameKey).Split(' ').Contains(identifier);

    public void RememberAsLast()
    {
        TypedPreferences.SetString(GameConstants.LastGameKey, string.Join(' ', [.. Spirits, .. Boards, Adversary, Scenario]));
        TypedPreferences.Save();
    }
}
