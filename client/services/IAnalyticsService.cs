namespace Quillmarsh.Emberveil.View;

/// <summary>Takes the events that tell how the game is used. It never throws.</summary>
public interface IAnalyticsService
{
    /// <param name="kind">A standard event, or a custom one.</param>
    /// <param name="name">Of the custom event, the screen, the achievement …</param>
    /// <param name="parameters">Texts and switches.</param>
    AnalyticsResult Send(AnalyticsEvent kind, string? name = null, IReadOnlyDictionary<string, object>? parameters = null);
}
