using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells when the full-size panel beside it shows another adversary or spirit, also after it was turned over, and when it is closed.</summary>
public sealed class EnlargedViewWatcher : Component, ILateStep
{
    private readonly List<BaseView> _views = [];

    public event Action? Changed;

    public AdversaryCardView? Adversary { get; private set; }
    public SpiritView? Spirit { get; private set; }

    void ILateStep.LateStep()
    {
        _views.Clear();
        Node.GetInChildren(_views);
        var (adversary, spirit) = (Adversary, Spirit);
        (Adversary, Spirit) = (null, null);

        // Cards in the panel of a spirit come after it.
        foreach (var view in _views)
        {
            Adversary ??= Spirit == null ? view as AdversaryCardView : null;
            Spirit ??= view as SpiritView;
        }

        if (adversary != Adversary || spirit != Spirit)
            Changed?.Invoke();
    }

    /// <summary>The panel is closed.</summary>
    protected override void OnDisabled()
    {
        (Adversary, Spirit) = (null, null);
        Changed?.Invoke();
    }
}
