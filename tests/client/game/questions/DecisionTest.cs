/*
 * Puts a single question of the rules on the running game screen and answers it through simulated
 * clicks. A test sets up its pieces, calls Ask to start the routine and wait for its prompt,
 * clicks, and passes the handle to Finish. The click helpers look up the view at the moment of the
 * click, so what they name must be on screen by then.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Questions that the rules put in the middle of a game, on its real screen.</summary>
public abstract class DecisionTest : GameScreenTest
{
    /// <summary>All lines that tell the player what to do.</summary>
    protected string Hints => string.Join('\n', FindAll<HintItem>(Screen.Node).Select(static item => item.HintLabel.Text));

    protected LandController Land(string name) => Rules.FindLandController(name, includeOutOfPlay: false)!;

    /// <summary>
    /// Returns the pieces in the order of the types, so tests can address them by index. Land and
    /// island view are each told of a piece, since clicks find it through the view.
    /// </summary>
    protected IslandPieceController[] Put(string land, params IslandPieceType[] types)
    {
        var pieces = types.Select(type => Rules.CreateIslandPiece(type)!).ToArray();

        foreach (var piece in pieces)
        {
            Land(land).Location.AddPiece(piece.Piece);
            Screen.IslandView!.AddPiece(piece, Land(land), updateCountLabel: true);
        }

        return pieces;
    }

    /// <summary>The rules wait for the answer. Done when they have it and nothing moves any more.</summary>
    protected Handle Ask<T>(Routine question)
        where T : Activation
    {
        // The routine has to be started first, because its activation of type T is what the next
        // line waits for. The handle comes back unfinished.
        var asked = Screen.IntentManager!.Drive(question);
        Player.Until(() => Screen.FindActivations<T>().Any(), seconds: 5);
        Wait(1.5f);
        return asked;
    }

    protected void Finish(Handle asked)
    {
        // The error is checked only once the routine is done, so a failure inside it fails the
        // test here.
        Player.Until(() => asked.IsDone, seconds: 20);
        Assert.Null(asked.Error);
        WaitForQuestion();
    }

    protected void Click(PieceController piece)
    {
        Player.Click(Screen.IslandView!.FindPieceView(piece)!);
        Wait(0.5f);
    }

    protected void Click(string land)
    {
        Player.Click(Screen.IslandView!.FindLandView(Land(land))!);
        Wait(0.5f);
    }

    protected void ChangeFocus(SpiritController spirit)
    {
        Player.Click(Screen.FindSpiritView(spirit).FocusToggleButton!);
        Wait(1);
        WaitForQuestion();
    }

    /// <summary>
    /// Matches the beginning of the label, so a longer text after it does no harm.
    /// </summary>
    protected void ClickButton(string text) =>
        Player.Click(Player.Find<PromptButton>(button => button.Label!.Text.StartsWith(text, StringComparison.Ordinal)).Button!);

    /// <summary>
    /// A piece without a land gives an empty entry but keeps its separator: three pieces with the
    /// middle one gone read "A5  A5".
    /// </summary>
    protected static string Where(IEnumerable<PieceController> pieces) =>
        string.Join(" ", pieces.Select(static piece => piece.OwnerLandController?.Land.OwnerBoard?.Identifier + piece.OwnerLandController?.LandNumber));
}
