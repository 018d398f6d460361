namespace Quillmarsh.Emberveil.View;

/// <summary>How far a problem report is.</summary>
public enum ReportFormState
{
    Idle = 0,
    CreatingUserReport = 1,
    ShowingForm = 2,
    SubmittingForm = 3,
}
