using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The one road from the player to the rules: answers wait here and take effect one at a time.
/// It also owns every routine of the game on the screen, so that stopping it stops the game. Its node is never hidden.
/// </summary>
public class IntentManager : Component
{
    private readonly Queue<Intent> _intentQueue = [];

    /// <summary>What the rules do at the moment, from the outermost routine on.</summary>
    private readonly List<Handle> _driven = [];
    private Intent? _processingIntent;

    public GameViewController GameViewController { get; set; } = null!;

    public bool IsProcessingIntent => _processingIntent != null;

    /// <summary>The rules have broken down and can't go on.</summary>
    public Exception? Failure => _driven.Find(static handle => handle.Error != null)?.Error;

    /// <summary>A second answer to the same prompt is ignored.</summary>
    public void AddIntent(Activation activation, bool allowProceed, params object?[]? info) => AddIntent(new(activation, allowProceed, info));

    public void AddIntent(Intent intent)
    {
        // An offer that somebody waits for takes its answer by itself, and again only after it has refused the first.
        if (HasIntent(intent.Activation!) || (!intent.AllowProceed && intent.Activation!.HasViewGivenInfo))
            return;

        if (intent.AllowProceed)
            _intentQueue.Enqueue(intent);
        else
            intent.GiveInfo();
    }

    public bool HasIntent(Activation activation) => _processingIntent?.Activation == activation || _intentQueue.Any(intent => intent.Activation == activation);

    public int GetIntentCount() => _intentQueue.Count + (IsProcessingIntent ? 1 : 0);

    /// <summary>None while an answer is at work.</summary>
    public Intent? GetNextIntent() => !IsProcessingIntent && _intentQueue.TryPeek(out var intent) ? intent : null;

    public void ProcessNextIntent()
    {
        if (GetNextIntent() == null)
            return;

        _processingIntent = _intentQueue.Dequeue();
        Drive(Process(_processingIntent));
    }

    /// <summary>The rules take their next step, with all that is shown of it.</summary>
    public Handle Drive(Routine routine)
    {
        _driven.RemoveAll(static handle => handle is { IsDone: true, Error: null });
        var handle = Start(routine);
        _driven.Add(handle);
        return handle;
    }

    /// <summary>The game on the screen stands still from here on, the rules included.</summary>
    public void StopAndClearQueue()
    {
        StopRoutines();
        _intentQueue.Clear();
        _driven.Clear();
        _processingIntent = null;
    }

    private Routine Process(Intent intent)
    {
        if (intent.Activation!.CanBeUsedByView)
        {
            intent.GiveInfo();
            yield return Start(GameViewController.ProceedWithActivationRoutine(intent.Activation));
        }
        else
        {
            Log.Warning("Discarding activation that cannot be used: " + intent.Activation);
        }

        _processingIntent = null;
    }
}
