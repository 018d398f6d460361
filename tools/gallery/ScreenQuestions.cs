using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>For players who take the questions from the screen and answer by themselves.</summary>
internal static class ScreenQuestions
{
    /// <summary>Whatever the rules wait for comes first: other answers would wait, too.</summary>
    public static List<Activation> FindNext(GameViewController screen)
    {
        List<Activation> all = [.. screen.FindActivations<Activation>()], awaited = all.FindAll(static question => question.IsWaiting);
        return awaited.Count > 0 ? awaited : all;
    }
}
