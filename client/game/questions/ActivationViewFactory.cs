using System.Reflection;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Holds the one view of each kind of prompt.</summary>
public class ActivationViewFactory : Component
{
    /// <summary>Whoever writes a view has nothing else to do.</summary>
    private static readonly List<Func<Node, ActivationView>> Builders =
    [
        .. typeof(ActivationView).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(ActivationView)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => typeof(ActivationViewFactory).GetMethod(nameof(Add), BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(type).CreateDelegate<Func<Node, ActivationView>>()),
    ];

    private readonly ViewsByType<ActivationView> _views = new();

    public IReadOnlyCollection<ActivationView> All => _views.All;

    /// <summary>All that there are, on this node.</summary>
    public void Build(GameViewController screen)
    {
        foreach (var build in Builders)
            Join(build(Node), screen);
    }

    internal void Join(ActivationView view, GameViewController screen)
    {
        view.GameViewController = screen;
        _views.Add(view.ActivationType, view);
    }

    /// <summary>A window has opened: cards that were out of sight can be chosen in it.</summary>
    public void ReactivateUnhandledActivations()
    {
        foreach (var view in _views.All)
            view.ReactivateUnhandledActivations();
    }

    public void FollowFocus()
    {
        foreach (var view in _views.All)
            view.FollowFocus();
    }

    public ActivationView? GetViewForActivation(Activation? activation)
    {
        var view = _views.Find(activation?.GetType());

        if (view == null)
            Log.Error("No ActivationView found for " + activation);

        return view;
    }

    /// <summary>For those who build it.</summary>
    internal TView Find<TView>()
        where TView : ActivationView => _views.All.OfType<TView>().Single();

    private static ActivationView Add<TView>(Node node)
        where TView : ActivationView, new() => node.Add<TView>();
}
