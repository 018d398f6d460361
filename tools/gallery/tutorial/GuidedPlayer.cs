/*
 * Plays the tutorial as a routine that looks again and again at the screen and makes one gesture
 * at a time. Play first notes a popup it has not met and hands it to Read; otherwise FindNext
 * chooses a click, a drag or an answer, and null means that there is nothing to do in this frame.
 * Answer follows the restrictions of the active moment and leaves the other questions to a
 * PointerPlayer. Hand must be set before Play is called. Trouble goes through Fail, and the
 * Problem it sets ends the loop at its next check.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Somebody who plays the tutorial with the pointer and does only what its popups ask. Where they leave him alone, he says so.</summary>
public sealed class GuidedPlayer : Component
{
    private const float Patience = 0.5f;

    /// <summary>He waits so long for something to do.</summary>
    private const float LongestWait = 60;

    public Hand Hand = null!;

    /// <summary>He clicks before the next popup has come.</summary>
    public bool Hurries;

    /// <summary>Looks at each popup before it is followed.</summary>
    public Func<TutorialPopup, Routine>? Read;

    /// <summary>All that has been said, in order.</summary>
    public List<TutorialPopup> Popups { get; } = [];

    /// <summary>Why he could not go on.</summary>
    public string? Problem { get; private set; }

    private GameViewController _game = null!;
    private PointerPlayer _free = null!;
    /// <summary>
    /// Real seconds without anything to do, added up since the last gesture. A new popup does not
    /// reset it.
    /// </summary>
    private float _idle;

    /// <summary>
    /// Reads _game, so it works only once Play has set it.
    /// </summary>
    private TutorialManager Manager => _game.TutorialManager!;
    private TutorialPanel Panel => Manager.TutorialPanel!;

    /// <summary>
    /// A second call keeps the same PointerPlayer, Popups and Problem, so after a failure it ends
    /// at once. The condition until is asked last, when the game's node is known to be alive.
    /// </summary>
    public Routine Play(GameViewController game, Func<bool> until)
    {
        _game = game;
        _free ??= Node.Add<PointerPlayer>(player => (player.Hand, player.Seed) = (Hand, 3));
        _idle = 0;

        while (Problem == null && game is { Node.IsDestroyed: false } && !until())
        {
            // A popup stays up after it was read. The check against Popups lets the next round go
            // past it to FindNext, instead of reading it forever.
            if (FindPopup() is { } popup && !Popups.Contains(popup))
            {
                Popups.Add(popup);

                if (Read != null)
                    yield return Start(Read(popup));

                continue;
            }

            if (FindNext() is not { } next)
            {
                _idle += Clock.RealDelta;

                if (_idle > LongestWait)
                    Fail("nothing happens");

                yield return null;
                continue;
            }

            _idle = 0;
            yield return Start(next);
            // One more frame lets the game react before the screen is read again.
            yield return null;
        }
    }

    /// <summary>
    /// A modal popup goes first, even one that has not been shown yet: then the result is null
    /// although a plain popup may be visible.
    /// </summary>
    private TutorialPopup? FindPopup() => (Panel.ModalPopupPanel.Popup ?? Panel.PopupPanel.Popup) is { HasBeenShown: true } popup ? popup : null;

    /// <summary>
    /// The order is the rule here: the popup's own button, then the dimmer, then the control that
    /// the moment names, and only then the game's question. The routine is returned unstarted, and
    /// Play starts it.
    /// </summary>
    private Routine? FindNext()
    {
        // He waits until he is told what to do.
        if (!Hurries && Panel.IsChanging)
            return null;

        // A live button that can't be reached yet gives null, so nothing further down is played
        // while the popup waits for its click.
        if (Panel.OpenButton is { IsLive: true } next)
            return Hand.CanReach(next) ? Hand.Click(next) : null;

        if (ScreenReader.Find(_game)?.HideButton is { } dimmer)
            return Hand.Click(dimmer);

        if (Manager.ActiveMoment?.EndCondition?.UsedInterface is { Length: > 0 } element)
            return Use(element);

        return _game.IsWaitingForPlayer ? Answer() : null;
    }

    /// <summary>
    /// An unknown name throws at once, while a known control that is missing or out of reach gives
    /// null and is tried again in the next frame.
    /// </summary>
    private Routine? Use(string element) => element switch
    {
        "OpenDiscard" => Click(_game.FindSpiritView(_game.GameController!.SpiritControllers[0]).DiscardView),
        "CloseDiscard" => Click(FindButton(_game.InspectorPanel!.Node, "Close")),
        "OpenFear" => Click(_game.HUDView!.EarnedFearView),
        "CloseFear" => Click(_game.HUDView!.FearInspectorPanel!.Outside?.Get<HideOnClick>()),
        _ => throw new ArgumentException(element),
    };

    private Routine? Click(Component? view) => view != null && Hand.CanReach(view) ? Hand.Click(view) : null;

    private Routine? Answer()
    {
        var moment = Manager.ActiveMoment;
        var questions = _game.FindActivations<Activation>().Where(static question => question is not (StartOfGameActivation or UnplayPowerCardActivation)).ToList();

        // What is lit comes first; the button that ends a phase is only for those who are sent there.
        var question = questions.Find(question => moment?.ShouldHighlightActivation(question) == true) ?? questions.Find(static question => question is not ContinueActivation);

        // Only a ContinueActivation, or nothing, is left here. That is a problem when the moment
        // waits for its own end condition; without one, the button that ends the phase is a proper
        // answer.
        if (question == null && moment?.EndCondition != null)
            Fail($"nothing can be done; there is only {string.Join(", ", questions)}");

        // The special cases apply only when the moment restricts the choice or a target is found.
        // A growth question without a restriction, for example, falls through to the
        // PointerPlayer.
        return (question ?? questions.FirstOrDefault()) switch
        {
            null => null,
            SelectGrowthGroupActivation growth when moment?.GetRestrictedChoice(growth) is { } choice => Grow(growth, choice),
            MovePresenceActivation move when moment?.GetRestrictedChoice(move) is { } choice => Add(move, choice, moment.GetRestrictedDestination(move)!),
            UsePowerActivation power when FindTarget(power, moment) is { } target => Drag(_game.FindPowerView(power.PowerToUse, allowInspectorView: false), target),
            { } other => _free.Answer(_game, other),
        };
    }

    private Routine Grow(SelectGrowthGroupActivation growth, string choice)
    {
        var panel = _game.FindSpiritView(growth.SpiritController!).GrowthPanel!;
        yield return Start(Open(panel));

        var groups = new List<GrowthGroupView>();
        panel.Node.GetInChildren(groups);
        var lit = groups.FindAll(static group => group.TutorialEffects.Any(static light => light is { Enabled: true }));

        // The lit groups on the screen decide, and choice serves only the message. Exactly one
        // group must be lit and have an activation; with two lit, the problem says "2 ways to
        // grow".
        if (lit is not [{ HasActivation: true } group])
        {
            Fail($"{lit.Count} ways to grow are lit instead of {choice}");
            yield break;
        }

        yield return Start(Hand.Click(group));
        yield return Wait.Seconds(Patience);
    }

    private Routine Add(MovePresenceActivation move, string choice, string destination)
    {
        var panel = _game.FindSpiritView(move.SpiritMovingPresence).PresencePanel!;
        yield return Start(Open(panel));
        yield return Start(Drag(panel.FindPresenceView(move.PresenceChoices.First(presence => presence.Identifier == choice)), _game.FindLandView(destination)));
    }

    /// <summary>The sheet comes by itself. Only whoever has closed it must click its tab, which calls for him.</summary>
    private Routine Open(SpiritSubPanel sheet)
    {
        // IsShowing is read only after this pause, since a sheet still on its way would look
        // closed and its tab would be clicked needlessly.
        yield return Wait.Seconds(Patience);

        if (sheet is { IsShowing: false, RestoreButton: { } tab })
            yield return Start(Hand.Click(tab));

        yield return Wait.Seconds(Patience);
    }

    /// <summary>
    /// A land named by the moment wins over a spirit among the targets. With neither, null sends
    /// the power to the PointerPlayer.
    /// </summary>
    private Component? FindTarget(UsePowerActivation power, TutorialMoment? moment)
    {
        if (moment?.GetRestrictedChoice(power) is { } land)
            return _game.FindLandView(land);

        return power.PowerTargetChoices.OfType<SpiritController>().FirstOrDefault() is { } spirit ? _game.FindSpiritView(spirit).Node.Get<SpiritView>() : null;
    }

    private Routine Drag(Component? view, Component? target)
    {
        // Only the dragged view must be within reach; the target need only exist.
        if (view == null || target == null || !Hand.CanReach(view))
            Fail($"{view?.Node} can't be dragged to {target?.Node}");
        else
            yield return Start(Hand.Drag(view, target));

        yield return Wait.Seconds(Patience);
    }

    /// <summary>
    /// Compares the node's name, not the label on the button. Null when there is none, which Click
    /// accepts.
    /// </summary>
    private static Button? FindButton(Node window, string text)
    {
        var buttons = new List<Button>();
        window.GetInChildren(buttons);
        return buttons.Find(button => button.Node.Name == text);
    }

    /// <summary>
    /// Keeps the first problem, as later ones may only follow from it. TurnIndex counts from zero,
    /// so index 0 is reported as year 1.
    /// </summary>
    private void Fail(string problem) =>
        Problem ??= $"{_game.StateController?.StateType} of year {_game.GameController?.TurnIndex + 1}, after \"{Popups.LastOrDefault()?.Text}\": {problem}.";
}
