namespace Quillmarsh.Emberveil.Simulate;

/// <summary>One thing the program can do.</summary>
internal abstract class Verb
{
    public abstract string Name { get; }

    /// <summary>The arguments as they are written, then what they lead to.</summary>
    public abstract string Usage { get; }

    /// <summary>False when something was wrong with the rules.</summary>
    public abstract bool Run(Options options, TextWriter output);
}
