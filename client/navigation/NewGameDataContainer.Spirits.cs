namespace Quillmarsh.Emberveil.View;

// The spirits, and whether they gain their cards in a fixed order: the player's last choice for each of them is remembered.
public sealed partial class NewGameDataContainer
{
    public void AddSpirit(string identifier)
    {
        if (Spirits.Contains(identifier))
            return;

        Spirits.Add(identifier);
        UseStoredProgression(identifier);
    }

    /// <summary>The new one takes the place of the old one, and with it the board.</summary>
    public void ReplaceSpirit(string oldIdentifier, string newIdentifier)
    {
        int place = Spirits.IndexOf(oldIdentifier);

        if (place < 0)
            return;

        Spirits[place] = newIdentifier;
        RemoveProgression(oldIdentifier, updatePrefs: false);
        UseStoredProgression(newIdentifier);
    }

    public void SwapSpirits(string identifier1, string identifier2)
    {
        int first = Spirits.IndexOf(identifier1), second = Spirits.IndexOf(identifier2);

        if (first >= 0 && second >= 0)
            Spirits.Swap(first, second);
    }

    public void RemoveSpirit(string identifier)
    {
        Spirits.Remove(identifier);
        RemoveProgression(identifier, updatePrefs: false);
    }

    public void AddProgression(string identifier, bool updatePrefs)
    {
        if (!ProgressionSpirits.Contains(identifier))
            ProgressionSpirits.Add(identifier);

        if (updatePrefs)
            TypedPreferences.SetBool(GameConstants.PowerProgressionKeyPrefix + identifier, true);
    }

    public void RemoveProgression(string identifier, bool updatePrefs)
    {
        ProgressionSpirits.Remove(identifier);

        if (updatePrefs)
            TypedPreferences.SetBool(GameConstants.PowerProgressionKeyPrefix + identifier, false);
    }

    private void UseStoredProgression(string identifier)
    {
        if (TypedPreferences.GetBool(GameConstants.PowerProgressionKeyPrefix + identifier))
            AddProgression(identifier, updatePrefs: false);
    }
}
