using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Asks whether the game in progress may go. A new one takes its place in the player's folder.</summary>
public sealed class AbandonPopup : Component
{
    private const string Question = "Are you sure you want to abandon your game in progress?";
    private const string Warning = " It will count as a loss in your statistics.";

    private Label _text = null!;

    /// <summary>Hidden until it is asked.</summary>
    /// <param name="canvas">Of the screen.</param>
    /// <param name="abandon">For screens that do more than <see cref="Abandon"/>.</param>
    public static AbandonPopup Create(Node canvas, Action? abandon = null)
    {
        var popup = Popup.Create(canvas, "Abandon your game?", 680, 290);
        var question = popup.Root.Add<AbandonPopup>(q => q._text = popup.AddText("", 92, 90));
        popup.AddCloseButton("Keep It", 0, 200, isMain: true);
        var button = popup.AddButton("Abandon", 1, 180).OnClick(question, abandon ?? question.Abandon, PointerDownEffect.ClickHeavy);
        button.GetLabel().Color = Color.Mix(Palette.Danger, Color.White, 0.4f);
        return question;
    }

    /// <summary>Does it at once if there is no game to lose, else when the player agrees.</summary>
    public Routine AskBefore(Action action)
    {
        if (GameSerializer.IsContinueValid())
        {
            _text.Text = Question + FindWarning();
            Node.SetActive(true);

            while (Node.IsActive)
                yield return null;

            if (GameSerializer.HasContinue())
                yield break;
        }

        action();
    }

    /// <summary>The game counts as lost, as long as it would have counted at all.</summary>
    public void Abandon()
    {
        if (GameSerializer.LoadContinueGame(null) is { } game)
            DIZivuvaDedere.RecordAbandonedGame(game);

        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        Node.SetActive(false);
    }

    /// <summary>Games with reduced difficulty don't count, and nothing does where nobody can see it.</summary>
    private static string FindWarning() => Scenes.IsRegistered(AppScreens.Statistics) && GameSerializer.LoadContinueGame(null) is { PracticeModeTypes.Count: 0 } ? Warning : "";
}
