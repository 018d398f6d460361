using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The form for a problem report. Not there yet.</summary>
public class UserReportingPanel : Component
{
    public void CreateUserReport()
    {
    }
}
