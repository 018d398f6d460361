namespace Quillmarsh.Stage;

/// <summary>Keeps exactly one of its toggles on. The old one reports first, then the new one.</summary>
public class ToggleGroup : Component
{
    internal List<Toggle> Members { get; } = [];

    internal void TurnOthersOff(Toggle chosen, bool silently)
    {
        // A listener may take toggles out of the group.
        for (int i = Members.Count - 1; i >= 0; i--)
            if (i < Members.Count && Members[i] != chosen)
                Members[i].TurnOff(silently);
    }
}
