namespace Quillmarsh.Emberveil.Common;

/// <summary>The least important kind of message that is written.</summary>
public enum LogLevel
{
    Debug = 0,
    Warning = 1,
    Error = 2,
    None = 3,
}
