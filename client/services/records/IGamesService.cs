namespace Quillmarsh.Emberveil.View;

/// <summary>Knows the player and keeps his achievements.</summary>
public interface IGamesService
{
    bool HasLocalUser { get; }
    bool IsAuthenticated { get; }
    string? UserID { get; }
    string? UserName { get; }

    /// <param name="callback">Gets success, and otherwise the reason.</param>
    void Authenticate(Action<bool, string?> callback);

    /// <param name="achievement">As the service calls it.</param>
    /// <param name="percent">Less than before changes nothing.</param>
    /// <param name="callback">Gets whether it has been kept.</param>
    void ReportProgress(string achievement, double percent, Action<bool> callback);

    /// <summary>Percent.</summary>
    double GetProgress(string achievement);
}
