using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Holds the one view of each kind of prompt.</summary>
public class ActivationViewFactory : Component
{
    private static readonly Func<Node, ActivationView>[] Builders =
    [
        Add<ChooseElementsActivationView>, Add<ContinueActivationView>, Add<DealDamageActivationView>, Add<GatherPiecesActivationView>,
        Add<MovePresenceActivationView>, Add<PlayPowerCardActivationView>, Add<PushPiecesActivationView>, Add<ScenarioActivationView>,
        Add<SelectCardActivationView>, Add<SelectEffectActivationView>, Add<SelectGrowthGroupActivationView>, Add<SelectLocationActivationView>,
        Add<SelectPieceActivationView>, Add<SelectPiecesActivationView>, Add<SelectSpiritActivationView>, Add<StartOfGameActivationView>,
        Add<UnplayPowerCardActivationView>, Add<UsePowerActivationView>,
    ];

    private readonly ViewsByType<ActivationView> _views = new();

    public IReadOnlyCollection<ActivationView> All => _views.All;

    /// <summary>All of them, on this node.</summary>
    public void Build(GameViewController screen)
    {
        foreach (var build in Builders)
        {
            var view = build(Node);
            view.GameViewController = screen;
            _views.Add(view.ActivationType, view);
        }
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
