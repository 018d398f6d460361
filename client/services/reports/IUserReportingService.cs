namespace Quillmarsh.Emberveil.View;

/// <summary>Takes problem reports.</summary>
public interface IUserReportingService
{
    /// <summary>Where reports go, in words for the player.</summary>
    string Destination { get; }

    /// <summary>Empty, but for what the service itself puts on it.</summary>
    UserReport CreateReport();

    /// <param name="report">Stays as it is, so that it can be sent again.</param>
    /// <param name="progress">From 0 to 1.</param>
    /// <param name="completed">With success or without.</param>
    void Send(UserReport report, Action<float> progress, Action<bool> completed);
}
