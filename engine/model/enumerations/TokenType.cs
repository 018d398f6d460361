namespace Quillmarsh.Emberveil.Engine;

/// <summary>The kinds of token; strife stands on an invader, the others in a land.</summary>
public enum TokenType
{
    Beast = 0,
    Wild = 1,
    Disease = 2,
    Strife = 3,
    Scenario = 4,
}
