namespace Quillmarsh.Emberveil.View;

/// <summary>What has become of an event.</summary>
public enum AnalyticsResult
{
    Ok,
    NotWritten,
}
