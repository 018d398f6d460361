using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What the player does is saved by itself. He is told when it isn't.</summary>
public sealed class SavingTests : GameScreenTest
{
    /// <summary>It is saved as soon as there is room, also when nothing else happens.</summary>
    [Fact]
    public void APlayerOnAFullDiskIsWarned()
    {
        using var expected = new LogLines();
        Play(1, ["A"], [River]);
        Assert.Equal("Your game is saved.", ReadMenu());

        // Nothing can be written where a folder is.
        string obstacle = GameSerializer.GetSaveFilePath("ContinueGame");
        File.Delete(obstacle);
        Directory.CreateDirectory(obstacle);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        Assert.Contains(FindAll<RuleNotice>(), static notice => notice.Rule?.Title == "Not saved");
        Assert.Equal("Your last steps can't be saved.", ReadMenu());

        Directory.Delete(obstacle);
        Assert.Equal("Your game is saved.", ReadMenu());
        Assert.Equal(SpiritPhaseStatus.PlayPayPower, GameSerializer.LoadContinueGame(null)!.Spirits[0].SpiritPhaseStatus);
    }

    private string ReadMenu()
    {
        Screen.ShowMenu();
        string text = Screen.MenuPanel!.SavedLabel!.Text;
        Screen.HideMenu();
        return text;
    }
}
