namespace Quillmarsh.Emberveil.Engine;

/// <summary>What makes a game easier; any of them marks it as played at reduced difficulty.</summary>
public enum PracticeModeType
{
    StartOfGameGrowth = 0,
    SkipInitialInvaderActions = 1,
    UnlimitedUndo = 2,
    NoBlightCard = 3,
}
