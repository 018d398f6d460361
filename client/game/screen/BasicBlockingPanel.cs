namespace Quillmarsh.Emberveil.View;

/// <summary>Blocks everything.</summary>
public class BasicBlockingPanel : BlockingPanel;
