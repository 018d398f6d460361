using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The banner that announces a phase, an event or the end. Whoever shows it waits until it has passed.</summary>
public class StatePanel : Component
{
    /// <summary>Gone at once, for another game.</summary>
    public void Cancel() => Node.SetActive(false);

    /// <summary>Right before each showing.</summary>
    public void Prepare()
    {
    }

    public Routine Show(string bodyText, string headingText, string noteText, bool requireClick, string spriteName)
    {
        yield break;
    }

    /// <summary>Many states have none.</summary>
    public Routine ShowForState(StateController state)
    {
        yield break;
    }

    public Routine ShowForStartingExplore(InvaderCardController card)
    {
        yield break;
    }

    public Routine ShowForGameOver(GameOverAction gameOver)
    {
        yield break;
    }
}
