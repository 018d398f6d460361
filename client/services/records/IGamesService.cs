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

    /// <summary>Some of it was undone. A service that can't take anything back keeps what it has, and a complete achievement always stays.</summary>
    void CorrectProgress(string achievement, double percent)
    {
    }

    /// <summary>Percent.</summary>
    double GetProgress(string achievement);
}
