namespace Quillmarsh.Emberveil.Common.Serialization;

/// <summary>Equal is only the very same object. It has a namespace of its own because the platform's comparer has the same name.</summary>
public sealed class ReferenceEqualityComparer : EqualityComparer<object>
{
    public override bool Equals(object? x, object? y) => ReferenceEquals(x, y);

    public override int GetHashCode(object? obj) => obj?.GetHashCode() ?? 0;
}
