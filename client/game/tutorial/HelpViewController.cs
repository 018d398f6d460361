using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The help screen. Not there yet.</summary>
public class HelpViewController : ViewController
{
    public static void ShowForGameState(StateController? state)
    {
    }
}
