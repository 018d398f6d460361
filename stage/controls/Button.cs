namespace Quillmarsh.Stage;

/// <summary>Something to click.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>Set by the builder. Calls whose target is gone are left out.</summary>
    public List<(Component Target, Action Call)> Bindings { get; } = [];

    /// <summary>Added by code.</summary>
    public event Action? Clicked;

    /// <summary>Leaves <see cref="Bindings"/> alone.</summary>
    public void ClearClicked() => Clicked = null;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!CanBeUsed)
            return;

        for (int i = 0; i < Bindings.Count; i++)
            if (!Bindings[i].Target.IsGone && !Bindings[i].Target.Node.IsDestroyed)
                Bindings[i].Call();

        Clicked?.Invoke();
    }
}
