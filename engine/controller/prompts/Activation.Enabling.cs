namespace Quillmarsh.Emberveil.Engine.Controller;

// Whether the prompt may be used now: its own condition decides, as long as nobody has disabled it.
public abstract partial class Activation
{
    /// <summary>Counted, not a set: whoever disables twice must enable twice.</summary>
    private readonly List<BaseController> _disabled = [];

    public bool IsEnabled { get; private set; }

    /// <summary>For an answer that is given again after loading, whatever else is going on.</summary>
    public bool AllowIfDisabled { get; set; }

    /// <summary>The prompt's own condition.</summary>
    public virtual bool ShouldBeEnabledNow() => true;

    public bool BaseShouldBeEnabledNow() => _disabled.Count == 0 && ShouldBeEnabledNow();

    /// <summary>Begins anew: whoever has disabled the prompt is forgotten.</summary>
    public void EvaluateIsEnabled()
    {
        _disabled.Clear();
        IsEnabled = BaseShouldBeEnabledNow();
    }

    /// <summary>Without a source the prompt only looks at its condition again. It never disables itself.</summary>
    public void SetEnabled(BaseController? source, bool enabled, bool silent = false)
    {
        if (source != null && enabled && !silent)
            _disabled.Remove(source);
        else if (source != null && !enabled && source != this)
            _disabled.Add(source);

        IsEnabled = BaseShouldBeEnabledNow();
    }

    public void ForgetDisabledBy(BaseController source)
    {
        _disabled.RemoveAll(disabler => disabler == source);
        IsEnabled = BaseShouldBeEnabledNow();
    }

    public bool IsDisabledBy(BaseController source) => _disabled.Contains(source);

    public bool IsDisabledBySomeSource(Func<BaseController, bool>? criteria = null) => _disabled.Exists(source => criteria?.Invoke(source) ?? true);

    public void EnableSelf() => Rules.EnableActivations(this, activation => activation == this);

    public void DisableSelf() => Rules.DisableActivations(this, activation => activation == this);
}
