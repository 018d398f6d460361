using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Reads one kind of what the screen says, and compares it with what the rules know or with what happens then.</summary>
internal abstract class ClaimCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment)
{
    protected GameViewController Screen => screen;
    protected GameController Rules => screen.GameController!;

    /// <summary>The screen has shown that it begins.</summary>
    public virtual void Before(GameAction action)
    {
    }

    public virtual void After(GameAction action)
    {
    }

    /// <summary>Another phase begins, or the game is over.</summary>
    public virtual void EndStep()
    {
    }

    /// <summary>Or nobody plays it on.</summary>
    public virtual void EndGame()
    {
    }

    /// <summary>The player is asked, and nothing moves.</summary>
    public virtual void AtRest()
    {
    }

    protected string NameMoment() => nameMoment();

    protected void Add(string claim, bool isTrue, string? moment = null) => table.Add(claim, isTrue, moment ?? nameMoment());
}
