using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Chooses the parts of the music that fit the game. Silent until there is music.</summary>
public class MusicSwitchPoints : Component
{
    public void SetSpirits(IEnumerable<string> spiritIdentifiers)
    {
    }

    public void ConfigureForState(StateController? state)
    {
    }

    public void ConfigureForTutorial()
    {
    }

    public void ConfigureForGameOver(GameOverAction gameOver)
    {
    }

    public void HandleActivation(Activation activation)
    {
    }

    public void HandleDeactivation(Activation activation)
    {
    }

    /// <summary>The Zezir's music plays as long as somebody asks for it.</summary>
    public void StartBedZezir(object player)
    {
    }

    public void StopBedZezir(object player)
    {
    }

    public void ResetBedZezir()
    {
    }

    public void ResetSpiritActivity(bool delaySwitching)
    {
    }
}
