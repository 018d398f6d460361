namespace Quillmarsh.Emberveil.View;

/// <summary>The narrator's words over the game. Not there yet.</summary>
public class TutorialPanel : BlockingPanel
{
    public void ClearPopups()
    {
    }
}
