namespace Quillmarsh.Emberveil.View;

/// <summary>Would send what a tester has written. Reports go another way now.</summary>
public sealed class FeedbackSender;
