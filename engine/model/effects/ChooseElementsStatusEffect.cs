namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit chooses the elements of a space on its presence track.</summary>
public sealed class ChooseElementsStatusEffect(BaseModel? source, PresenceTrackNode presenceTrackNode)
    : StatusEffect(source)
{
    public PresenceTrackNode PresenceTrackNode { get; } = presenceTrackNode;

    public override string? Title => "Choose Elements Status Effect";

    public override string ToString() => $"[{nameof(ChooseElementsStatusEffect)}: Source={Source?.Title}]";
}
