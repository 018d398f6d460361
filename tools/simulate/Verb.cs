namespace Quillmarsh.Emberveil.Simulate;

/// <summary>One thing the program can do.</summary>
internal abstract class Verb
{
    public abstract string Name { get; }

    /// <summary>The arguments as they are written, then what they lead to.</summary>
    public abstract string Usage { get; }

    public abstract void Run(Options options, TextWriter output);
}
