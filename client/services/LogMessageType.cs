namespace Quillmarsh.Emberveil.View;

/// <summary>The kinds of lines on the console.</summary>
public enum LogMessageType
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}
