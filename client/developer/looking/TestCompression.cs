using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Once tried how small pictures get. Does nothing any more.</summary>
public class TestCompression : Component;
