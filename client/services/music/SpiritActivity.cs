namespace Quillmarsh.Emberveil.View;

/// <summary>Counts what one spirit can do on the island at the moment.</summary>
public sealed class SpiritActivity(string identifier)
{
    public string spiritIdentifier { get; } = identifier;
    public int activityLevel { get; private set; }

    public void AdjustActivityLevel(int amount) => activityLevel = Math.Max(0, activityLevel + amount);
}
