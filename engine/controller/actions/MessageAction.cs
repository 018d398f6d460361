/*
 * Carries a text with its priority and the spirits concerned. The body writes only a debug log
 * line, built by ToFriendlyString, and touches no model or journal.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Tells the player something. The game stays as it is.</summary>
public class MessageAction(GameController gameController, BaseController? source, string message, MessagePriority messagePriority)
    : GameAction(gameController, source)
{
    public string Message { get; } = message;
    public MessagePriority MessagePriority { get; } = messagePriority;

    /// <summary>Whom it concerns; empty when it is everybody.</summary>
    public IReadOnlyList<SpiritController> Spirits { get; init; } = [];

    public override bool ShouldUseRoutines => false;

    public override void DoAction() => Log.Debug(ToFriendlyString(pastTense: true));

    /// <summary>
    /// The tense makes no difference here. Priority sets the frame around the text, and a value
    /// without a case gives the bare text.
    /// </summary>
    public override string ToFriendlyString(bool pastTense) => MessagePriority switch
    {
        MessagePriority.Standard => $"Message: {Message}",
        MessagePriority.High => $"MESSAGE: {Message}",
        MessagePriority.Critical => $"============{Message}============",
        _ => Message,
    };
}
