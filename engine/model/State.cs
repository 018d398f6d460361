namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One step of a turn; its rules stand in the state controller of the same name.</summary>
public class State : BaseModel
{
    /// <summary>The title always follows from the phase; the argument belongs to the common form of creation.</summary>
#pragma warning disable IDE0060
    public State(PhaseType phaseType, StateType stateType, string? title = null, string? namespaceStr = null)
#pragma warning restore IDE0060
    {
        PhaseType = phaseType;
        StateType = stateType;
        Namespace = namespaceStr;
    }

    public PhaseType PhaseType { get; private set; }
    public StateType StateType { get; private set; }

    /// <summary>Where the controller class stands below the others; none for the states that every game has.</summary>
    public string? Namespace { get; private set; }

    /// <summary>Seen as a plain model a state has no identifier: compare states through this class.</summary>
    public new string Identifier => StateType.ToString();

    public override string ToString() => $"[State: PhaseType={PhaseType}, StateType={StateType}]";

    public override string? Title => PhaseType switch
    {
        PhaseType.StartOfGame => "Game Setup",
        PhaseType.Spirit => "Spirit Phase",
        PhaseType.FastPower => "Fast Power Phase",
        PhaseType.Invader => "Invader Phase",
        PhaseType.SlowPower => "Slow Power Phase",
        PhaseType.TimePasses => "Time Passes",
        _ => $"Unknown State: {PhaseType}-{StateType}",
    };
}
