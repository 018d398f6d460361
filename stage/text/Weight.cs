namespace Quillmarsh.Stage;

/// <summary>How heavy letters are drawn.</summary>
public enum Weight
{
    Light = 300,
    Regular = 400,
    Medium = 500,
    SemiBold = 600,
    Bold = 700
}
