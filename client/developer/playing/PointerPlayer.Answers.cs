using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Where the answers to each kind of question are clicked. One click or drag at a time: the next attempt goes on from there.
public sealed partial class PointerPlayer
{
    private Routine Try(Activation question) => question switch
    {
        ContinueActivation => ClickFirst(Find<Button>(static button => button.Node.Name == "Finish Anyway"), FindButton(question)),
        SelectGrowthGroupActivation growth => Grow(growth),
        PlayPowerCardActivation play => ClickFirst(_game.FindCardView(play.PowerCardToPlay, allowInspectorView: false)?.ActivationButton, FindButton(question)),
        UsePowerActivation power => Aim(power),
        MovePresenceActivation move => MovePresence(move),
        SelectCardActivation card => Choose(_game.FindCardView(Any(card.CardChoices)!, allowInspectorView: true), question),
        SelectLocationActivation location => Choose(_game.FindLocationView(Any(location.LocationChoices)!), question),
        SelectSpiritActivation spirit => ClickFirst(_game.FindSpiritView(Any(spirit.SpiritChoices)!).ChoiceCover?.Get<Button>(), FindButton(question)),
        SelectEffectActivation => ClickFirst(Any(OnScreen.FindAll<SelectEffectButton>())?.Button, FindButton(question)),
        ChooseElementsActivation elements => ClickFirst(
            Any([.. _game.FindSpiritView(elements.SpiritToGain).ElementIndicators.Where(static view => view.HasActivation)])?.ElementButton, FindButton(question)),
        SelectPieceActivation piece => ClickPiece(piece.PieceChoices, question),
        SelectPiecesActivation pieces => ClickPiece(pieces.PieceChoices, question),
        GatherPiecesActivation gather => ClickPiece(gather.PieceChoices, question),
        DealDamageActivation damage => ClickFirst([.. damage.DamageTargets.OfType<PieceController>().Select(_game.FindUppermost).Where(static view => view?.UpdateInteractions() == true)]),
        PushPiecesActivation push => Push(push),
        _ => ClickFirst(FindButton(question)),
    };

    /// <summary>The sheet may lie under another one.</summary>
    private Routine Grow(SelectGrowthGroupActivation question)
    {
        var panel = _game.FindSpiritView(question.SpiritController!);

        if (panel.GrowthPanel is { IsShowing: false, RestoreButton: { } tab })
            yield return Start(Hand.Click(tab));

        var groups = OnScreen.FindAll<GrowthGroupView>().FindAll(view => view.HasActivation && view.Node.GetInParents<SpiritView>() == panel);

        if (Any(groups) is { } group)
            yield return Start(Hand.Click(group));
    }

    private Routine Aim(UsePowerActivation question)
    {
        if (Any([.. question.PowerTargetChoices.Where(target => question.CanPowerTargetBeChosen(target, question.SpiritUsingPower?.Elements))]) is not { } target
            || _game.FindPowerView(question.PowerToUse, allowInspectorView: false) is not { } power)
            yield break;

        if (target is LandController land && _game.FindLocationView(land) is { } place)
            yield return Start(Hand.Drag(power, place));
        else if (target is SpiritController spirit)
            yield return Start(Hand.Drag(power, _game.FindSpiritView(spirit)));
    }

    /// <summary>From a track while there is any left.</summary>
    private Routine MovePresence(MovePresenceActivation question)
    {
        var decision = (MovePresenceActivationView)_game.ActivationViewFactory!.GetViewForActivation(question)!;
        var panel = _game.FindSpiritView(question.SpiritMovingPresence).PresencePanel;
        var view = Any([.. question.PresenceChoices.Select(presence => panel?.FindPresenceView(presence)).OfType<PresenceView>()]);

        if (view != null && panel is { IsShowing: false, RestoreButton: { } tab })
            yield return Start(Hand.Click(tab));

        if (view == null && !decision.IsMovingPresenceOnBoard(question))
            decision.ToggleMovingPresenceOnBoard(question);

        view ??= Any([.. question.PresenceChoices.Where(static presence => presence.IsOnIsland).Select(_game.FindUppermost).OfType<PresenceView>()]);

        // Far from the invaders, or the game is soon over.
        if (view?.Piece is PresenceController piece
            && question.DestinationChoices.Where(land => question.CanPresenceBeMovedToDestination(piece, land)).MinBy(CountDanger) is { } destination
            && _game.FindLocationView(destination) is { } place)
            yield return Start(Hand.Drag(view, place));
        else
            yield return Start(ClickFirst(FindButton(question)));
    }

    private static int CountDanger(LocationController place) =>
        place is LandController land ? land.NumberOfBlight + land.NumberOfPresence + (2 * land.AllIslandPieceControllers.Count(static piece => piece.IsInvader)) : 0;

    private Routine Push(PushPiecesActivation question)
    {
        yield return Start(ClickPiece(question.PieceChoices, question));
        yield return Wait.Seconds(GameConstants.PanelMoveDuration);

        if (Any(question.PushDestinationChoices) is { } land && _game.IslandView?.FindLandView((LandController)land) is { } place)
            yield return Start(Hand.Click(place));
    }

    /// <summary>One after the other, since a second click takes a piece back. Who has enough says so.</summary>
    private Routine ClickPiece(IReadOnlyList<PieceController> choices, Activation question)
    {
        var view = _attempt < choices.Count ? _game.FindUppermost(choices[_attempt]) : null;
        yield return Start(ClickFirst(view?.UpdateInteractions() == true ? view : null, FindButton(question)));
    }

    /// <summary>Cards and places may ask once more, by a button of their own.</summary>
    private Routine Choose(BaseView? view, Activation question)
    {
        var button = OnScreen.FindAll<ActivationButton>().Find(button => button.Activation == question && Hand.CanReach(button.Button!))?.Button;
        yield return Start(ClickFirst(button, view));
    }

    private Routine ClickFirst(params Component?[] views)
    {
        if (views.FirstOrDefault(view => view != null && Hand.CanReach(view)) is { } view)
            yield return Start(Hand.Click(view));
    }

    /// <summary>Of the buttons beside the hints, the one that answers this question: it skips, ends or finishes.</summary>
    private Button? FindButton(Activation question) =>
        _game.ActivationButtons.FirstOrDefault(button => button.Activation == question && button is { Node.IsActiveInScene: true, Button.CanBeUsed: true })?.Button;

    private static T? Find<T>(Func<T, bool> which)
        where T : Component => OnScreen.FindAll<T>().Find(view => which(view));
}
