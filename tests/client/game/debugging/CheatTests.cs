/*
 * Plays a small game, opens the menu and uses the cheats there as a developer would: text goes
 * into the debug field, then a button is clicked. The effects are read from the rules and not from
 * the screen. Begin must come first in each test, as Write and Click need the open menu.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameDebugging;

/// <summary>The cheats beside the game menu, by pointer.</summary>
public sealed class CheatTests : GameScreenTest
{
    /// <summary>
    /// The switch is static, so Dispose has to turn it off again for the tests that follow.
    /// </summary>
    public CheatTests() => DebugHelper.AllowsCheats = true;

    /// <summary>The game goes on behind the open menu until the cheat has been seen.</summary>
    [Fact]
    public void APositionIsAFewClicksAway()
    {
        Begin();
        var land = Rules.IslandController.LandControllers.First(land => land.Identifier == "WetlandA6");
        int blight = land.NumberOfBlight, towns = land.AllPieceControllers.Count(static piece => piece.Identifier!.StartsWith("Town", StringComparison.Ordinal));
        // The end of the identifier is enough to name the land, in small letters and with spaces
        // around it.
        Write(" a6 ");
        Click("Add Blight");
        Assert.Equal(blight + 1, land.NumberOfBlight);

        Write("WetlandA6");
        Click("Add Town");
        Assert.Equal(towns + 1, land.AllPieceControllers.Count(static piece => piece.Identifier!.StartsWith("Town", StringComparison.Ordinal)));

        Click("All Elements");
        Assert.All(Rules.SpiritControllers[0].Elements.Values, static amount => Assert.Equal(1, amount));
    }

    /// <summary>
    /// An ending named in the field outweighs the button, so the third row loses by "Win". Text
    /// that names none leaves the button its own ending.
    /// </summary>
    [Theory]
    [InlineData("Win", "", EndingResult.WinInvadersDestroyed)]
    [InlineData("Lose", "nonsense", EndingResult.LoseSpiritDestroyed)]
    [InlineData("Win", "LoseTooMuchBlight", EndingResult.LoseTooMuchBlight)]
    public void TheGameEndsAtOnce(string button, string input, EndingResult ending)
    {
        Begin();
        Write(input);
        // Waits for the end of the game, where Click would wait for the panel's action.
        Player.Click(Player.Find<Button>(view => view.Node.Name == button));
        Player.Until(() => Rules.IsGameOver, seconds: 10);
        Assert.Equal(ending, Rules.EndingResult);
    }

    public override void Dispose()
    {
        DebugHelper.AllowsCheats = false;
        base.Dispose();
    }

    private void Begin()
    {
        Play(1, ["A"], ["RiverSurgesInSunlight"]);
        Player.Click(Screen.HUDView!.MenuButton!);
        Player.Wait(0.5f);
    }

    private void Write(string text)
    {
        var input = Screen.DebugPanel!.DebugInput;
        // Emptied first, or a second text would be added to the one before. The click gives the
        // field the focus for typing.
        input.Text = "";
        Player.Click(input);
        Player.Write(text);
        Assert.Equal(text, input.Text);
    }

    private void Click(string text)
    {
        Player.Click(Player.Find<Button>(view => view.Node.Name == text));
        // The action runs on over several frames, and the rules may be read once it is done.
        Player.Until(() => !Screen.DebugPanel!.IsDoingAction, seconds: 30);
    }
}
