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
        if (random.Next(TimesBetweenFocus) == 0 && game.FindFocusButton(game.GameController!.SpiritControllers[random.Next(game.GameController.SpiritControllers.Count)]) is { } large)
            Click(large);

        foreach (var question in questions.Where(static question => question.HasAnswer).OrderBy(static question => question is not SelectCardActivation))
        {
            Unfold(question);
            Check(question);
            SeeTheIsland();
        }

        // One question of each kind shows what lies in the way of all.
        foreach (var alike in questions.Where(static question => question.HasAnswer).GroupBy(static question => question.GetType()))
        {
            CheckTargets(alike.ElementAt(random.Next(alike.Count())));
            SeeTheIsland();
        }
    }

    /// <summary>A hint in the drawer or in the window that lies over it, or cards with the name of who may take one.</summary>
    private bool TellsWhatToDo() =>
        game.HintPanel is { IsClosedByPlayer: false, Question.Length: > 0 } || game.RevealedCardsArea is { Node.IsActive: true } || game.BlockingPanels.Any(static panel => panel.IsOpen);

    /// <summary>Whatever the rules would take must be shown somewhere, wait for the pointer, and be within its reach.</summary>
    private void Check(Activation question)
    {
        var button = question is MovePresenceActivation move ? ChangeMode(move) : null;
        var ways = game.FindWays(question);
        var choices = question.FindChoices().Where(choice => IsMeant(question, choice)).ToList();

        if (ways.Count == 0 && choices.Count == 0)
            CheckButton(question);
        else if (choices.Count == 0)
            Try(question, [.. ways.Select(static way => way.View)]);

        // Of equal pieces in the same land one is enough.
        foreach (var equal in choices.GroupBy(Describe))
        {
            var views = ways.Select(static way => way.View).Where(view => equal.Contains(view.Subject)).ToList();

            if (views.Count > 0 || !LooksInside(question, equal.Key, ways))
                Try(question, views);
        }

        if (button != null)
            Click(button);
    }

    private static object Describe(object choice) => choice is PieceController piece
        ? (piece.OwnerLocationController, piece.Title, (piece as IslandPieceController)?.CurrentHealth, (piece as PresenceController)?.OwnerSpiritController)
        : choice;

    /// <summary>Unless a window with the answers has opened by itself.</summary>
    private void Unfold(Activation question)
    {
        if (game.RevealedCardsArea is { } area && game.FindWays(question).Exists(way => way.View.Node.GetInParents<RevealAreaView>() == area))
            BringBackCards(question);

        // First the panel of the spirit, and then a sheet on it.
        for (int i = 0; i < 2; i++)
            if (!game.BlockingPanels.Any(static panel => panel.IsOpen)
                && game.FindWays(question).Select(way => game.FindOpener(way.View)).FirstOrDefault(static opener => opener != null) is { } opener
                && Try(question, opener))
                Click(opener);
    }

    /// <summary>Cards that one spirit may gain lie over what others are asked. Their button puts them aside.</summary>
    private void SeeTheIsland()
    {
        if (game.RevealedCardsArea is { Node.IsActive: true } && OnScreen.FindAll<Button>().Find(button => button.Node.Name == "See the Island") is { } aside)
            Click(aside);
    }

    /// <summary>Presence comes either from the tracks or from the island. Now and then the button is pressed that changes between both.</summary>
    private Button? ChangeMode(MovePresenceActivation question) =>
        random.Next(2) == 0 && game.FindSpiritView(question.SpiritMovingPresence).PresencePanel?.RepositionButton is { IsLive: true } button && Try(question, button) && Click(button) ? button : null;

    private bool IsMeant(Activation question, object choice) =>
        question is not MovePresenceActivation move
        || ((MovePresenceActivationView)game.ActivationViewFactory!.GetViewForActivation(move)!).AllowMovingPresence(move, (PresenceController)choice);

    /// <summary>Cards may lie in a closed pile that waits instead of them. All that are in there are looked at together.</summary>
    private bool LooksInside(Activation question, object choice, List<WayToAnswer> ways)
    {
        if ((choice as CardController)?.OwnerLocationController is not { } place || ways.Find(way => way.View.Subject == place)?.View is not { } pile)
            return false;

        if (game.InspectorPanel is { IsOpen: false } && Try(question, pile) && Click(pile))
        {
            foreach (var way in game.FindWays(question).Where(way => (way.View.Subject as CardController)?.OwnerLocationController == place))
                Try(question, way.View);

            Click(OnScreen.FindAll<Button>().Find(button => button.Node.Name == "Close" && button.Node.GetInParents<LocationInspectorView>() == game.InspectorPanel)!);
        }

        return true;
    }

    /// <summary>Somebody has put them aside, or cards of another spirit lie before them.</summary>
    private void BringBackCards(Activation question)
    {
        if (game.RevealedCardsArea is { Node.IsActive: false })
        {
            if (game.FindButton(question) is { } button && Try(question, button))
                Click(button);
            else
                Blame(question, "nothing brings back the cards");
        }

        foreach (var tab in OnScreen.FindAll<RevealTabButton>())
            if (game.FindWays(question).TrueForAll(static way => !way.View.IsLive) && Try(question, tab))
                Click(tab);
    }

    /// <summary>Where something is chosen first and then where it goes: after the first click the targets wait.</summary>
    private void CheckTargets(Activation question)
    {
        Unfold(question);
        var ways = game.FindWays(question);

        if (ways.Find(way => question.FindTargets(way.View.Subject!).Count > 0 && Reaches(way.View.FindClickTarget(question), out _))?.View is not { } chosen || !Click(chosen))
            return;

        foreach (object target in question.FindTargets(chosen.Subject!))
            Try(question, [.. ways.FindAll(way => way.View == chosen).Select(static way => way.Target).OfType<BaseView>()
                .Concat(game.FindWays(question).Select(static way => way.View)).Where(view => target.Equals(view.Subject))]);

        Click(chosen);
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
        if (label is { IsLive: true, Node.World: var world } && label.Size * new Vector2(world.M21, world.M22).Length() is var size && MathF.Round(size, 1) < SmallestLetters)
            Blame(question, $"'{label.Text}' has letters of {size:0.0}");
    }

    private bool Click(Component view)
    {
        if (!Reaches(view, out _))
            return false;

        player.Click(view);
        player.Rest(Pause);
        return true;
    }

    /// <summary>One of them is enough.</summary>
    private void Try(Activation question, List<BaseView> views)
    {
        var reached = views.Find(view => Reaches(view.FindClickTarget(question), out _)) ?? views.FirstOrDefault();

        if (Try(question, reached?.FindClickTarget(question)) && reached is CardView { ActivationButton.Label: { } label })
            CheckWords(question, label);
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
