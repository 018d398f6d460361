using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// For prompts that take several pieces. A click chooses a piece, another one takes it back; of equal pieces that stand as one, each
/// click chooses one more, until all are chosen. The answer leaves by itself when no more
/// can be chosen; whoever wants fewer ends it with a button.
/// </summary>
public abstract class PieceCollectingActivationView<TActivation, TState> : ActivationView<TActivation, TState>
    where TActivation : Activation
    where TState : new()
{
    // Set by the builder.
    public PromptButton? FinishedButton;

    /// <summary>Choices may leave a prompt while it is open.</summary>
    private readonly Dictionary<TActivation, List<PieceController>> _armedPieces = [];

    public override void ShowTutorialEffect(Activation activation, bool show)
    {
        base.ShowTutorialEffect(activation, show);
        FinishedButton?.ShowTutorialEffects(show);
    }

    /// <summary>It would throw away what has been chosen: pieces are taken back one by one, or the button that ends the choice is pressed.</summary>
    public override bool ShouldShowSkipButton(Activation activation) => base.ShouldShowSkipButton(activation) && GetSelected((TActivation)activation).Count == 0;

    protected abstract IReadOnlyList<PieceController> GetChoices(TActivation activation);

    protected abstract (int? Least, int? Most) GetLimits(TActivation activation);

    /// <summary>Chosen until now, in the order of the clicks.</summary>
    protected abstract IReadOnlyCollection<PieceController> GetSelected(TActivation activation);

    /// <summary>What the prompt has accepted: none before, and after a refusal.</summary>
    protected abstract IEnumerable<PieceController>? GetAnswer(TActivation activation);

    /// <summary>The piece was clicked.</summary>
    protected abstract void Toggle(TActivation activation, PieceController piece, PieceView view);

    /// <summary>The piece can't be chosen any more.</summary>
    protected abstract void Forget(TActivation activation, PieceController piece);

    /// <summary>Hands over what has been chosen.</summary>
    protected abstract void Intend(TActivation activation);

    protected abstract string GetFinishText(TActivation activation);

    /// <summary>Follows the hint where more than one can be chosen: how many are still to come.</summary>
    protected string CountRest(TActivation activation)
    {
        var (least, most) = GetLimits(activation);
        int possible = GetChoices(activation).Count, total = Math.Min(most ?? possible, possible), left = total - GetSelected(activation).Count;

        if (total < 2)
            return "";

        return least >= total ? $" ({left} left)" : left < total ? $" ({left} more if you like)" : $" (up to {left})";
    }

    /// <summary>Whether there is a choice between fewer and more.</summary>
    protected virtual bool CanFinishEarlier(TActivation activation)
    {
        var (least, most) = GetLimits(activation);
        return (least ?? 0) < (most ?? 0);
    }

    protected override void Arm(TActivation activation)
    {
        var (least, most) = GetLimits(activation);
        Log.Debug($"{GetType().Name} min: {least} max: {most}");
        var choices = GetChoices(activation);
        var allowed = GetRestrictedChoiceList(activation);
        var armed = _armedPieces[activation] = [.. choices.Where(piece => allowed?.Contains(piece.Identifier!) != false)];

        if (choices.Any(static piece => piece.IsZezir))
            GameViewController.MusicSwitchPoints?.StartBedZezir(activation);

        foreach (var piece in armed)
        {
            if (IslandView?.FindPieceView(piece) is { } view)
                view.Arm(activation, () => Click(activation, piece));
            else
                Log.Warning("Could not find piece view: " + piece.Identifier);
        }

        UpdateFinishedButton(activation);
    }

    protected override void Disarm(TActivation activation)
    {
        FinishedButton?.Release(activation);

        if (!_armedPieces.Remove(activation, out var armed))
            return;

        var answer = GetAnswer(activation)?.ToList() ?? [];

        // The music goes on until they have arrived.
        if (!answer.Exists(static piece => piece.IsZezir))
            GameViewController.MusicSwitchPoints?.StopBedZezir(activation);

        foreach (var piece in armed)
            Release(activation, piece, isLeaving: answer.Contains(piece));

        if (answer.Count > 0)
            GameViewController.IntentManager!.Start(BringBack(activation, answer));
    }

    protected override void Refresh(TActivation activation)
    {
        var armed = _armedPieces[activation];
        var choices = GetChoices(activation);

        foreach (var piece in armed.Where(piece => !choices.Contains(piece)).ToList())
        {
            armed.Remove(piece);
            Forget(activation, piece);
            Release(activation, piece, isLeaving: true);
        }

        foreach (var piece in armed)
            IslandView?.FindPieceView(piece)?.UpdateInteractions();

        UpdateFinishedButton(activation);
    }

    protected void IntendIfReady(TActivation activation)
    {
        var (least, most) = GetLimits(activation);
        int count = GetSelected(activation).Count, possible = GetChoices(activation).Count;

        // The last hint stays until the question goes: nobody needs to read that none is left.
        if (count >= (least ?? 0) && count == Math.Min(possible, most ?? possible))
            Intend(activation);
        else
            UpdateHint(activation);

        UpdateSkipButton(activation);
        UpdateFinishedButton(activation);
    }

    private void Click(TActivation activation, PieceController piece)
    {
        if (IslandView?.FindPieceView(piece) is not { } view)
            return;

        GameViewController.TutorialManager?.TutorialPanel?.HandleChoice();

        foreach (var meant in FindMeant(activation, piece, view))
            Toggle(activation, meant.Piece, meant);

        IntendIfReady(activation);
    }

    /// <summary>One more of a pile, or all of it when nothing is left there to choose.</summary>
    private List<PieceView> FindMeant(TActivation activation, PieceController piece, PieceView view)
    {
        var selected = GetSelected(activation);

        if (!selected.Contains(piece))
            return [view];

        var pile = view.FindPile().Where(other => _armedPieces[activation].Contains(other.Piece)).ToList();
        return pile.Find(other => !selected.Contains(other.Piece)) is { } next ? [next] : pile;
    }

    private void UpdateFinishedButton(TActivation activation)
    {
        var selected = GetSelected(activation);
        int count = selected.Count;

        // With nothing chosen, the Skip button does the same. The tutorial speaks of this one.
        bool isWanted = GetRestrictedChoiceList(activation)?.Contains("skip") ?? (count > 0 || !ShouldShowSkipButton(activation));

        if (!CanFinishEarlier(activation) || !isWanted)
        {
            FinishedButton?.Release(activation);
            return;
        }

        var (least, most) = GetLimits(activation);
        bool isReady = count >= (least ?? 0) && count <= (most ?? count);

        // It calls for a click only when nothing else can be done: whoever has one more to choose would give it away.
        FinishedButton?.Serve(activation, GetFinishText(activation), () => Intend(activation), isReady, isMain: _armedPieces[activation].TrueForAll(selected.Contains));
    }

    private void Release(TActivation activation, PieceController piece, bool isLeaving)
    {
        if (IslandView?.FindPieceView(piece) is not { } view)
            return;

        if (!isLeaving)
            view.GoHome();

        view.Disarm(activation);
    }

    /// <summary>A rule may have held pieces back that were already on their way.</summary>
    private Routine BringBack(TActivation activation, List<PieceController> pieces)
    {
        while (activation.IsProceeding)
            yield return null;

        foreach (var piece in pieces)
            IslandView?.FindPieceView(piece)?.GoHome();
    }
}
