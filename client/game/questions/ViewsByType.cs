namespace Quillmarsh.Emberveil.View;

/// <summary>Finds the view of a thing by its class. Where a class has no view, that of the nearest base class serves.</summary>
public sealed class ViewsByType<TView>
    where TView : class
{
    private readonly OrderedDictionary<Type, TView> _views = [];

    public IReadOnlyCollection<TView> All => _views.Values;

    public void Add(Type type, TView view) => _views.Add(type, view);

    public TView? Find(Type? type)
    {
        for (; type != null; type = type.BaseType)
            if (_views.TryGetValue(type, out var view))
                return view;

        return null;
    }
}
