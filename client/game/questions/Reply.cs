namespace Quillmarsh.Emberveil.View;

/// <summary>What a view does for a question when it is clicked.</summary>
/// <param name="Answer">None where the click does what it always does, such as opening the pile in which the choices lie.</param>
public sealed record Reply(Action? Answer)
{
    /// <summary>On the button of a card. Without it the card itself is clicked.</summary>
    public string? Text { get; init; }

    /// <summary>Something that was chosen before goes here: it is heard by itself.</summary>
    public bool IsTarget { get; init; }

    /// <summary>For choices that come and go while the question is open.</summary>
    public Func<bool>? IsPossible { get; init; }
}
