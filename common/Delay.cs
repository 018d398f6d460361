namespace Quillmarsh.Emberveil.Common;

/// <summary>A span of the runner's time.</summary>
public sealed class Delay : Handle;
