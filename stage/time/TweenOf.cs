namespace Quillmarsh.Stage;

/// <summary>Leads a value to an end value.</summary>
public sealed class Tween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private T _from = default!;

    internal Tween(T to, Func<T> get, Action<T> set, Func<T, T, float, T> mix)
    {
        To = to;
        _get = get;
        _set = set;
        _mix = mix;
    }

    /// <summary>May change while running; start and duration stay.</summary>
    public T To { get; set; }

    private protected override void Begin() => _from = _get();

    /// <summary>The end is exact.</summary>
    private protected override void Apply(float share) => _set(share >= 1 ? To : _mix(_from, To, share));
}
