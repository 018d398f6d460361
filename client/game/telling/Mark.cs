using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One sign of an event on the island. It ages by itself and goes when its time is over, or with its step.</summary>
/// <param name="isRead">Time passes as usual for it, however fast the game is being told.</param>
internal abstract class Mark(bool isRead)
{
    /// <summary>In seconds.</summary>
    protected float Age { get; set; }

    public bool IsOver { get; protected set; }

    public void Advance()
    {
        Age += isRead ? Clock.RealDelta : Clock.Delta;
        Show();
    }

    /// <summary>Tells what has changed, so it stays until the next step has been announced.</summary>
    public virtual bool IsTrace => false;

    /// <summary>The step is over. What is short-lived anyway ends by itself.</summary>
    public virtual void Leave()
    {
    }

    /// <summary>At once.</summary>
    public abstract void Remove();

    /// <summary>Every frame.</summary>
    protected abstract void Show();
}
