namespace Quillmarsh.Emberveil.View;

/// <summary>What belongs to <see cref="DesktopSocial"/> names its fields in the log.</summary>
public abstract class DesktopSocialPart
{
    public override string ToString() => $"{GetType().Name} [{string.Join(", ", GetType().GetFields().Select(field => $"{field.Name}={field.GetValue(this)}"))}]";
}
