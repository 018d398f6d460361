namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Stops another action that is about to be carried out.</summary>
public class CancelAction(GameController gameController, BaseController? source, GameAction gameAction) : GameAction(gameController, source)
{
    public GameAction GameAction { get; } = gameAction;

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        GameAction.SetSuccessful(false);
        GameAction.PerformOnCancel(this);
    }

    /// <summary>What was cancelled never happened, so it stays in the present tense.</summary>
    public override string ToFriendlyString(bool pastTense) =>
        $"\"{GameAction.ToFriendlyString(pastTense: false)}\" {(pastTense ? "was" : "is")} cancelled by {SourceString}.";

    public override string ToString() => $"[{GetType().Name}: GameAction={GameAction}]";
}
