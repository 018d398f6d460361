using System.Text;

namespace Quillmarsh.Emberveil.View;

/// <summary>The last lines of a log that may go on for ever.</summary>
internal sealed class LogBuffer
{
    /// <summary>Characters: two megabytes of what is mostly plain English.</summary>
    public const int Most = 2 * 1024 * 1024;

    // Workers report their failures, too.
    private readonly Lock _lock = new();
    private readonly StringBuilder _text = new();

    public void Add(string text)
    {
        lock (_lock)
        {
            _text.Append(text);

            if (_text.Length > Most)
                _text.Remove(0, _text.Length - Most);
        }
    }

    public void Clear()
    {
        lock (_lock)
            _text.Clear();
    }

    public override string ToString()
    {
        lock (_lock)
            return _text.ToString();
    }
}
