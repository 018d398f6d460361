using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// Looks at the questions that a screen asks, and tries whether the pointer reaches every answer that is offered. It opens tabs and piles
/// like a player, and leaves all questions open.
/// </summary>
internal sealed class AnswerCheck(GameViewController game, TestPlayer player, Random random, Action<string> blame)
{
    /// <summary>Sheets and windows open in this time.</summary>
    private const float Pause = 0.6f;

    private const int TimesBetweenFocus = 12;

    /// <summary>On a screen of 1080 lines.</summary>
    private const float SmallestLetters = 14;

    /// <summary>Answers that were looked at.</summary>
    public int Answers { get; private set; }

    public void Run()
    {
        var questions = game.FindActivations<Activation>().Where(static question => question.CanBeUsedByView).ToList();

        if (questions.Count > 0 && !TellsWhatToDo())
            blame($"Nothing says what to do: {string.Join(", ", questions)}");

        // Now and then the player gives one spirit the large panel. Others are strips then, and have to be opened first.
        if (random.Next(TimesBetweenFocus) == 0 && FindFocusButton(game.GameController!.SpiritControllers[random.Next(game.GameController.SpiritControllers.Count)]) is { } large)
            Click(large);

        foreach (var question in questions.OrderBy(static question => question is not SelectCardActivation))
        {
            Unfold(question);
            Check(question);
            SeeTheIsland();
        }

        // One power shows what lies in the way of all.
        if (questions.OfType<UsePowerActivation>().Where(IsAnswerable).ToList() is { Count: > 0 } powers)
            CheckTargets(powers[random.Next(powers.Count)]);
    }

    /// <summary>A hint in the drawer or in the window that lies over it, or cards with the name of who may take one.</summary>
    private bool TellsWhatToDo() =>
        game.HintPanel is { IsClosedByPlayer: false, Question.Length: > 0 } || game.RevealedCardsArea is { Node.IsActive: true } || game.BlockingPanels.Any(static panel => panel.IsOpen);

    private void Check(Activation question)
    {
        switch (question)
        {
            case ContinueActivation or ScenarioActivation:
                CheckButton(question);
                break;
            case SelectGrowthGroupActivation growth:
                CheckGrowth(growth);
                break;
            case PlayPowerCardActivation play:
                var card = game.FindCardView(play.PowerCardToPlay, allowInspectorView: false);
                Try(question, card);
                CheckWords(question, card?.ActivationButton?.Label);
                break;
            case UsePowerActivation power when IsAnswerable(power):
                Try(question, game.FindPowerView(power.PowerToUse, allowInspectorView: false));
                break;
            case MovePresenceActivation move:
                CheckPresence(move);
                break;
            case SelectLocationActivation location:
                foreach (var place in location.LocationChoices)
                    Try(question, game.FindLocationView(place));

                break;
            case SelectSpiritActivation spirit:
                foreach (var choice in spirit.SpiritChoices)
                    Try(question, game.FindSpiritView(choice).ChoiceCover?.Get<Button>());

                break;
            case SelectCardActivation cards:
                CheckCards(cards);
                break;
            case SelectEffectActivation effect:
                var buttons = OnScreen.FindAll<SelectEffectButton>();

                if (buttons.Count < effect.EffectChoices.Count)
                    Blame(question, $"{buttons.Count} buttons for {effect.EffectChoices.Count} effects");

                foreach (var button in buttons)
                    Try(question, button.Button);

                break;
            case ChooseElementsActivation elements:
                foreach (var element in game.FindSpiritView(elements.SpiritToGain).ElementIndicators.Where(static view => view.ElementButton.CanBeUsed))
                    Try(question, element.ElementButton);

                break;
            case SelectPieceActivation piece:
                CheckPieces(question, piece.PieceChoices);
                break;
            case SelectPiecesActivation pieces:
                CheckPieces(question, pieces.PieceChoices);
                break;
            case GatherPiecesActivation gather:
                CheckPieces(question, gather.PieceChoices);
                break;
            case DealDamageActivation damage:
                CheckPieces(question, [.. damage.DamageTargets.OfType<PieceController>()]);
                break;
            case PushPiecesActivation push:
                CheckPush(push);
                break;
        }
    }

    /// <summary>Unless a window with the answers has opened by itself.</summary>
    private void Unfold(Activation question)
    {
        if (!game.BlockingPanels.Any(static panel => panel.IsOpen) && FindOwner(question) is { } spirit && game.FindSpiritView(spirit).IsFolded && FindFocusButton(spirit) is { } button && Try(question, button))
            Click(button);
    }

    /// <summary>Whose panel answers.</summary>
    private static SpiritController? FindOwner(Activation question) => question switch
    {
        SelectGrowthGroupActivation growth => growth.SpiritController,
        PlayPowerCardActivation play => play.SpiritToPlayPowerCard,
        UsePowerActivation power => power.SpiritUsingPower,
        MovePresenceActivation move => move.SpiritMovingPresence,
        ChooseElementsActivation elements => elements.SpiritToGain,
        SelectCardActivation { CardChoices: [{ OwnerLocationController.Owner: SpiritController spirit }, ..] } => spirit,
        _ => null,
    };

    private Button? FindFocusButton(SpiritController spirit) => game.FindSpiritViews(spirit).Select(static panel => panel.FocusToggleButton).FirstOrDefault(static button => button is { IsLive: true });

    /// <summary>Cards that one spirit may gain lie over what others are asked. Their button puts them aside.</summary>
    private void SeeTheIsland()
    {
        if (game.RevealedCardsArea is { Node.IsActive: true } && OnScreen.FindAll<Button>().Find(button => button.Node.Name == "See the Island") is { } aside)
            Click(aside);
    }

    private static bool IsAnswerable(UsePowerActivation power) => power.PowerTargetChoices.Any(target => power.CanPowerTargetBeChosen(target, power.SpiritUsingPower?.Elements));

    private void CheckGrowth(SelectGrowthGroupActivation question)
    {
        var panel = game.FindSpiritView(question.SpiritController);
        Open(question, panel.GrowthPanel);
        var groups = OnScreen.FindAll<GrowthGroupView>().FindAll(view => view.HasActivation && view.Node.GetInParents<SpiritView>() == panel);

        if (groups.Count < question.GrowthGroupChoices.Count)
            Blame(question, $"{groups.Count} groups for {question.GrowthGroupChoices.Count} choices");

        foreach (var group in groups)
            Try(question, group);
    }

    private void CheckPresence(MovePresenceActivation question)
    {
        var panel = game.FindSpiritView(question.SpiritMovingPresence).PresencePanel;
        var onTracks = question.PresenceChoices.Where(static presence => !presence.IsOnIsland).ToList();
        var onIsland = question.PresenceChoices.Where(static presence => presence.IsOnIsland).ToList();
        PieceView? picked = null;

        if (onTracks.Count > 0)
        {
            Open(question, panel);

            foreach (var presence in onTracks)
                if (Try(question, panel?.FindPresenceView(presence)))
                    picked = panel!.FindPresenceView(presence);
        }

        var button = onTracks.Count > 0 && onIsland.Count > 0 ? panel?.RepositionButton : null;

        if (picked == null || (button != null && random.Next(2) == 0))
        {
            if (button != null && Try(question, button))
                Click(button);

            CheckPieces(question, [.. onIsland]);
            picked = onIsland.Select(game.FindUppermost).FirstOrDefault(view => view?.UpdateInteractions() == true);
        }
        else
            button = null;

        if (picked?.Piece is PresenceController moved && Click(picked))
        {
            foreach (var land in question.DestinationChoices.Where(land => question.CanPresenceBeMovedToDestination(moved, land) && land != moved.OwnerLandController))
                Try(question, game.FindLocationView(land));

            Click(picked);
        }

        if (button != null)
            Click(button);
    }

    private void CheckCards(SelectCardActivation question)
    {
        if (question.SelectCardReason == SelectCardReason.GainPower)
            BringBackCards(question);

        foreach (var card in question.CardChoices)
        {
            var view = game.FindCardView(card, allowInspectorView: true);

            if (view != null || card.OwnerLocationController is not { } place)
            {
                Try(question, view);
                continue;
            }

            // In a closed pile.
            if (game.FindLocationView(place) is { } pile && Try(question, pile) && Click(pile))
            {
                foreach (var hidden in question.CardChoices.Where(other => other.OwnerLocationController == place))
                    Try(question, game.FindCardView(hidden, allowInspectorView: true));

                if (game.InspectorPanel is { IsOpen: true } window)
                    Click(OnScreen.FindAll<Button>().Find(button => button.Node.Name == "Close" && button.Node.GetInParents<LocationInspectorView>() == window)!);
            }

            break;
        }
    }

    /// <summary>Somebody has put them aside, or cards of another spirit lie before them.</summary>
    private void BringBackCards(SelectCardActivation question)
    {
        if (game.RevealedCardsArea is { Node.IsActive: false })
        {
            if (game.ActivationButtons.FirstOrDefault(static button => button.Node.IsActiveInScene && button.Label?.Text == "Revealed Cards") is { Button: { } button } && Try(question, button))
                Click(button);
            else
                Blame(question, "nothing brings back the cards");
        }

        foreach (var tab in OnScreen.FindAll<RevealTabButton>())
            if (game.FindCardView(question.CardChoices[0], allowInspectorView: false) is { IsLive: false } && Try(question, tab))
                Click(tab);
    }

    private void CheckPush(PushPiecesActivation question)
    {
        CheckPieces(question, question.PieceChoices);

        if (question.PieceChoices.Select(game.FindUppermost).FirstOrDefault(static view => view?.UpdateInteractions() == true) is not { } piece || !Click(piece))
            return;

        foreach (var land in question.PushDestinationChoices)
            Try(question, game.FindLocationView(land));

        Click(piece);
    }

    /// <summary>Of equal pieces in the same land one is enough.</summary>
    private void CheckPieces(Activation question, IReadOnlyList<PieceController> pieces)
    {
        foreach (var equal in pieces.GroupBy(static piece => (piece.OwnerLocationController, piece.Title, (piece as IslandPieceController)?.CurrentHealth, (piece as PresenceController)?.OwnerSpiritController)))
        {
            string? hiddenBy = null;

            if (!equal.Any(piece => game.FindUppermost(piece) is { } view && Reaches(view, out hiddenBy)))
                Blame(question, hiddenBy ?? $"{equal.First()} isn't shown");

            Answers++;
        }
    }

    private void CheckTargets(UsePowerActivation question)
    {
        Unfold(question);

        if (game.FindPowerView(question.PowerToUse, allowInspectorView: false) is not { } power || !Click(power))
            return;

        foreach (var target in question.PowerTargetChoices.Where(target => question.CanPowerTargetBeChosen(target, question.SpiritUsingPower?.Elements)))
            Try(question, target is SpiritController spirit ? game.FindSpiritView(spirit) : game.FindLocationView((LandController)target));

        Click(power);
    }

    private void CheckButton(Activation question)
    {
        // Questions that are asked several times share one.
        if (game.ActivationButtons.FirstOrDefault(button => button.Activation?.GetType() == question.GetType() && button is { Node.IsActiveInScene: true, Button.CanBeUsed: true }) is { } button)
            Try(question, button.Button);
        else
            Blame(question, "no button");
    }

    /// <summary>They appear under the pointer.</summary>
    private void CheckWords(Activation question, Label? label)
    {
        if (label is { IsLive: true, Node.World: var world } && label.Size * new Vector2(world.M21, world.M22).Length() is var size && size < SmallestLetters)
            Blame(question, $"'{label.Text}' has letters of {size:0.0}");
    }

    private void Open(Activation question, SpiritSubPanel? sheet)
    {
        if (sheet is { IsShowing: false, RestoreButton: { } tab } && Try(question, tab))
            Click(tab);
    }

    private bool Click(Component view)
    {
        if (!Reaches(view, out _))
            return false;

        player.Click(view);
        player.Rest(Pause);
        return true;
    }

    private bool Try(Activation question, Component? view)
    {
        Answers++;

        if (view == null)
        {
            Blame(question, "an answer isn't shown");
            return false;
        }

        if (Reaches(view, out string? hiddenBy))
            return true;

        Blame(question, hiddenBy);
        return false;
    }

    private bool Reaches(Component view, out string? hiddenBy)
    {
        hiddenBy = null;

        try
        {
            player.MoveTo(view);
            return true;
        }
        catch (InvalidOperationException error)
        {
            hiddenBy = error.Message;
            return false;
        }
    }

    private void Blame(Activation question, string? reason) => blame($"{question.Identifier}: {reason}");
}
