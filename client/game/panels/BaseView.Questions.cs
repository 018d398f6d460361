using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Any view can answer any question. It says itself how it looks while it waits for the click, and what of it has to be met.
public partial class BaseView
{
    /// <summary>In the order in which they came.</summary>
    private readonly OrderedDictionary<Activation, Reply> _replies = [];

    /// <summary>The part of the game that it shows, and that is chosen with it.</summary>
    public virtual object? Subject => null;

    /// <summary>Some question has armed it, though perhaps none can be answered at the moment.</summary>
    public virtual bool HasActivation => _replies.Count > 0;

    /// <summary>A click answers something now.</summary>
    public bool CanBeClicked
    {
        get
        {
            foreach (var (activation, reply) in _replies)
                if (IsUsable(activation, reply))
                    return true;

            return false;
        }
    }

    /// <summary>What the pointer has to meet.</summary>
    public virtual Component FindClickTarget(Activation activation) => this;

    /// <summary>Chosen: another click means that it isn't.</summary>
    public virtual bool CanBeTakenBack => false;

    public void Arm(Activation activation, Action answer) => Arm(activation, new Reply(answer));

    /// <summary>From now on a click on the view answers the question, whenever that can be used.</summary>
    public virtual void Arm(Activation activation, Reply reply)
    {
        _replies.Remove(activation);
        _replies.Add(activation, reply);
        UpdateInteractions();
    }

    /// <summary>Also for a question that has never armed it.</summary>
    public virtual void Disarm(Activation activation)
    {
        if (_replies.Remove(activation))
            UpdateInteractions();
    }

    /// <summary>Shows whether a click would answer now, and tells it. Call it when a question can be used, or no longer.</summary>
    public virtual bool UpdateInteractions() => CanBeClicked;

    /// <summary>A click on the view answers this question now, or goes on with the answer.</summary>
    public bool Answers(Activation activation) => _replies.TryGetValue(activation, out var reply) && IsUsable(activation, reply);

    /// <summary>Where it can be dropped to answer the question; none for a view that is only clicked.</summary>
    public virtual IEnumerable<BaseView> FindDropViews(Activation activation) => [];

    /// <summary>It belongs to what was chosen before.</summary>
    internal bool IsTargetOf(Activation activation) => _replies.TryGetValue(activation, out var reply) && reply.IsTarget;

    /// <summary>Every question that has armed it, whether it can be answered now or not.</summary>
    protected IEnumerable<Activation> Armed => _replies.Keys;

    /// <summary>The latest of its kind.</summary>
    protected T? FindArmed<T>()
        where T : Activation
    {
        T? latest = null;

        foreach (var (activation, _) in _replies)
            latest = activation as T ?? latest;

        return latest;
    }

    /// <summary>A copy: an answer may disarm the view.</summary>
    protected List<KeyValuePair<Activation, Reply>> FindReplies() => [.. _replies.Where(static reply => IsUsable(reply.Key, reply.Value))];

    protected void DisarmAll()
    {
        _replies.Clear();
        UpdateInteractions();
    }

    /// <summary>To the view that takes over.</summary>
    protected void HandOver(BaseView twin)
    {
        foreach (var (activation, reply) in _replies.ToList())
        {
            twin.Arm(activation, reply);
            Disarm(activation);
        }
    }

    private static bool IsUsable(Activation activation, Reply reply) => activation.CanBeUsedByView && reply.IsPossible?.Invoke() != false;
}
