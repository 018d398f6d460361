/*
 * Carries offers from the rules to the views and brings answers back. HandleActivation and
 * HandleExclusiveActivation both pass through Offer to ProcessActivation, which lists a prompt and
 * then either gives it to its view or holds it back for the tutorial. A prompt held back stays in
 * _processingActivations and is also a key of _preventedActivations, so searches have to skip it.
 * Answers take effect through ProceedWithActivationRoutine on the IntentManager, between
 * WillProceedWithActivation and ProceededWithActivation. HandleDeactivation takes prompts out of
 * the views and both collections.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// From the prompts of the rules to the views that present them, and back with the answers.
public partial class GameViewController
{
    /// <summary>In the order in which they were offered.</summary>
    private readonly List<Activation> _processingActivations = [];

    /// <summary>The tutorial holds them back. With them stands whether the queue will proceed with them.</summary>
    private readonly OrderedDictionary<Activation, bool> _preventedActivations = [];

    /// <summary>
    /// Made at the first access; a derived class may set its own instead.
    /// </summary>
    public PowerProspects PowerProspects { get => field ??= new(this); protected set; }

    /// <summary>Prompts that the player can use now.</summary>
    public IEnumerable<T> FindActivations<T>() =>
        _processingActivations.Where(activation => activation.CanBeUsedByView && !IsActivationPrevented(activation)).OfType<T>();

    /// <summary>
    /// The key alone decides. An entry whose value is false is held back just as one with true.
    /// </summary>
    public bool IsActivationPrevented(Activation activation) => _preventedActivations.ContainsKey(activation);

    public UsePowerActivation? GetUsePowerActivation(PowerController power) => Find<UsePowerActivation>(prompt => prompt.PowerToUse == power);

    public PlayPowerCardActivation? GetPlayCardActivation(CardController card) => Find<PlayPowerCardActivation>(prompt => prompt.PowerCardToPlay == card);

    public SelectCardActivation? GetSelectCardActivation(CardController card) => Find<SelectCardActivation>(prompt => prompt.CardChoices.Contains(card));

    /// <summary>The tutorial lets go of what it held back under these names.</summary>
    public void AllowActivations(string partialIdentifier)
    {
        // Goes through a copy, because Release removes entries from the dictionary.
        foreach (var (activation, allowProceed) in _preventedActivations.ToList())
            if (activation.Identifier.Contains(partialIdentifier, StringComparison.Ordinal))
                Release(activation, allowProceed);
    }

    /// <summary>Another moment of the tutorial has begun, or there is none any more: what is on the screen follows it.</summary>
    /// <param name="isNarrowed">Prompts whose choices were or are narrowed.</param>
    internal void FollowTutorial(Func<Activation, bool> isNarrowed)
    {
        foreach (var activation in _processingActivations.ToList())
        {
            // Prompts whose answer is given, queued or taking effect are passed over: deactivating
            // them now would disturb that answer.
            if (activation is not { IsProceeding: false, ViewWillCallProceed: false, HasViewGivenInfo: false } || IntentManager!.HasIntent(activation))
                continue;

            if (TutorialManager!.ShouldPreventActivation(activation))
                HoldBack(activation);
            else if (activation.CanBeUsedByView && isNarrowed(activation))
                PresentAgain(activation);
        }

        ReleaseActivations();

        // Switched off before the displays are updated, since that update reports the presented
        // prompts to the tutorial anew.
        foreach (var activation in _processingActivations)
            FindView(activation)?.ShowTutorialEffect(activation, false);

        UpdateActivationDisplays();
    }

    /// <summary>False for offers that the rules wait for: they proceed by themselves.</summary>
    public bool IsAllowedToProceed(Activation activation) => !activation.IsWaiting;

    /// <summary>After everything that changes what can be used.</summary>
    public void UpdateActivationDisplays() => HandleActivationsEnabledChanged([.. _processingActivations]);

    /// <summary>
    /// Yielding the handle waits until the answer has taken effect, as HandleExclusiveActivation
    /// does.
    /// </summary>
    public Handle ProceedWithActivation(Activation activation) => IntentManager!.Start(ProceedWithActivationRoutine(activation));

    /// <summary>The one place where an answer takes effect. A refused prompt is presented anew.</summary>
    public Routine ProceedWithActivationRoutine(Activation activation)
    {
        int uses = activation.NumberOfTimesUsed;
        WillProceedWithActivation(activation);
        string caller = IsAllowedToProceed(activation) ? "IntentManager calling Proceed" : "GameViewController calling exclusive Proceed";
        LogRecorder.WriteFriendlyLogFileOutput($"{caller}: {activation}");
        yield return IntentManager!.Start(activation.Proceed());
        ProceededWithActivation(activation);

        // An unchanged count means that the answer wasn't accepted: with 2 uses before and 2
        // after, a prompt that is still active and listed is presented again; with 3 it was used
        // and is left alone.
        if (activation.IsActivated && activation.NumberOfTimesUsed == uses && _processingActivations.Contains(activation))
            PresentAgain(activation);
    }

    /// <summary>Until the answer has taken effect, the prompt can't be used.</summary>
    public void WillProceedWithActivation(Activation activation)
    {
        // Set before the displays are updated, so that the views already see it. FollowTutorial
        // leaves prompts with this mark alone, too.
        activation.ViewWillCallProceed = true;
        UpdateActivationDisplays();

        // Comes before Proceed, while the game is still as it was before the answer. A prompt
        // without a view gets its undo as well, because null is not true; only a view that calls
        // the prompt answered by itself goes without.
        if (FindView(activation)?.IsAnsweredByItself(activation) != true)
            _savePolicy?.CreateUndoIfNecessary();
    }

    public void ProceededWithActivation(Activation activation)
    {
        activation.ViewWillCallProceed = false;
        UpdateActivationDisplays();
    }

    /// <summary>Whatever the player has chosen so far is forgotten.</summary>
    internal void PresentAgain()
    {
        foreach (var activation in _processingActivations.ToList())
            PresentAgain(activation);
    }

    /// <summary>
    /// With allowProceed the queue proceeds with the answers; without it the loop in
    /// HandleExclusiveActivation does.
    /// </summary>
    internal void Offer(IReadOnlyList<Activation> activations, bool allowProceed)
    {
        foreach (var activation in activations)
            ProcessActivation(activation, allowProceed, checkPrevent: true);

        // Once at the end, when the whole batch is listed: a strip shows the first fitting
        // question in the order of the list.
        UpdateQuestions();
    }

    /// <summary>Presents the prompt, unless the tutorial holds it back.</summary>
    public void ProcessActivation(Activation activation, bool allowProceed, bool checkPrevent)
    {
        // A released prompt is listed already and keeps its place. A second entry would outlast
        // ProcessDeactivation, which removes just one.
        if (!_processingActivations.Contains(activation))
            _processingActivations.Add(activation);

        if (checkPrevent && IsTutorialEnabled && TutorialManager!.ShouldPreventActivation(activation))
        {
            Log.Debug("Preventing activation: " + activation.Identifier);
            _preventedActivations[activation] = allowProceed;
            TutorialManager.HandlePreventedActivation(activation);
            return;
        }

        // Without a view the prompt stays listed, but neither the music nor the tutorial hears of
        // it here.
        if (FindView(activation) is not { } view)
            return;

        MusicSwitchPoints?.HandleActivation(activation);
        view.Activate(activation, allowProceed);
        TellTutorial(activation, view);
    }

    public void ProcessDeactivation(Activation activation)
    {
        FindView(activation)?.Deactivate(activation);
        MusicSwitchPoints?.HandleDeactivation(activation);
        _processingActivations.Remove(activation);
        _preventedActivations.Remove(activation);
    }

    private void HandleActivation(IReadOnlyList<Activation> activations)
    {
        Log.Debug("HandleActivation: " + activations.ToCommaList());

        // It sees all of them before the first one is presented.
        if (IsTutorialEnabled)
            foreach (var activation in activations)
                TutorialManager!.HandleActivation(activation);

        Offer(activations, allowProceed: true);
    }

    /// <summary>The rules wait for this. Answers come straight to the prompts, since the queue is still at work on the answer before.</summary>
    private Routine HandleExclusiveActivation(IReadOnlyList<Activation> activations, ActivationGroup group)
    {
        Log.Debug("HandleExclusiveActivation: " + activations.ToCommaList());

        if (BringsMap(activations))
            yield return IntentManager!.Start(AwaitMap());

        // The group may have been finished during the flight of the map; then nothing is presented
        // any more.
        if (group.IsFinished)
            yield break;

        Offer(activations, allowProceed: false);
        NameRule(activations);

        // Without an answer this waits a frame; with one it waits until the answer has taken
        // effect and then looks at the group again. A refused answer therefore just leads to
        // another round.
        while (!group.IsFinished && !GameController!.IsGameOver)
        {
            var answered = activations.FirstOrDefault(static activation => activation is { HasViewGivenInfo: true, IsEnabled: true, IsActivated: true });
            yield return answered == null ? null : ProceedWithActivation(answered);
        }

        Log.Debug("HandleExclusiveActivation finished");
    }

    /// <summary>True while it is still on its way.</summary>
    private bool BringsMap(IReadOnlyList<Activation> activations)
    {
        var views = activations.Select(FindView).OfType<ActivationView>().Distinct().ToList();
        // Also true when no prompt has a view. A single view that doesn't wait makes it false for
        // the whole group.
        bool isAwaited = views.TrueForAll(static view => view.WaitsForMap);

        if (isAwaited)
            Marks?.BringIntoSight(activations.SelectMany(FindLands));

        views.ForEach(static view => view.PlaceMap());
        // Read last, so that a flight begun by the calls above counts.
        return IslandView is { IsFlying: true } && isAwaited;
    }

    /// <summary>Where something can be chosen, or something chosen can go.</summary>
    private static IEnumerable<LandController> FindLands(Activation question)
    {
        // A piece in one land that can go to another yields both lands. Choices that are neither
        // lands nor pieces, and pieces without a land, drop out.
        var choices = question.FindChoices();
        return choices
            .Concat(choices.SelectMany(question.FindTargets))
            .Select(static choice => choice as LandController ?? (choice as PieceController)?.OwnerLandController)
            .OfType<LandController>()
            .Distinct();
    }

    private Routine AwaitMap()
    {
        // Keeps IsQuiet false, so the screen doesn't claim to wait for the player during the
        // flight.
        IsComingNear = true;

        try
        {
            while (IslandView is { IsFlying: true })
                yield return null;
        }
        finally
        {
            IsComingNear = false;
        }
    }

    private void HandleDeactivation(IReadOnlyList<Activation> activations)
    {
        foreach (var activation in activations)
            ProcessDeactivation(activation);

        UpdateQuestions();
    }

    private void HandleActivationsEnabledChanged(IReadOnlyList<Activation> activations)
    {
        foreach (var activation in activations)
        {
            if (IsActivationPrevented(activation) || FindView(activation) is not { } view)
                continue;

            view.UpdateDisplay(activation);
            TellTutorial(activation, view);
        }

        UpdateQuestions();
    }

    private void PresentAgain(Activation activation)
    {
        // Only null means that there is nothing to present again. False passes the pattern, and
        // the prompt is activated with false as before.
        if (FindView(activation) is not { } view || view.IsAllowedToProceed(activation) is not { } allowProceed)
            return;

        view.Deactivate(activation);
        view.Activate(activation, allowProceed);
    }

    /// <summary>
    /// Unlike ProcessDeactivation, this leaves the prompt listed, so that Release can present it
    /// later with the same allowProceed.
    /// </summary>
    private void HoldBack(Activation activation)
    {
        if (FindView(activation) is not { } view || view.IsAllowedToProceed(activation) is not { } allowProceed)
            return;

        view.Deactivate(activation);
        _preventedActivations[activation] = allowProceed;
    }

    private void ReleaseActivations()
    {
        foreach (var (activation, allowProceed) in _preventedActivations.ToList())
            if (!TutorialManager!.ShouldPreventActivation(activation))
                Release(activation, allowProceed);
    }

    private void Release(Activation activation, bool allowProceed)
    {
        Log.Debug("Allowing activation " + activation.Identifier);
        // Removed before it is presented, so that it counts as usable by then. The tutorial isn't
        // asked again, or it could hold back at once what AllowActivations lets go.
        _preventedActivations.Remove(activation);
        ProcessActivation(activation, allowProceed, checkPrevent: false);
    }

    private void TellTutorial(Activation activation, ActivationView view)
    {
        if (IsTutorialEnabled || ArePostTutorialHintsEnabled)
            TutorialManager!.HandleDidProcessActivation(activation, view);
    }

    private ActivationView? FindView(Activation activation) => ActivationViewFactory!.GetViewForActivation(activation);

    /// <summary>
    /// The earliest offer wins. Unlike FindActivations, this doesn't ask for CanBeUsedByView, so
    /// the prompt found may be unusable at the moment.
    /// </summary>
    private T? Find<T>(Func<T, bool> criteria)
        where T : Activation => _processingActivations.Where(activation => !IsActivationPrevented(activation)).OfType<T>().FirstOrDefault(criteria);
}
