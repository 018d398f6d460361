namespace Quillmarsh.Emberveil.View;

/// <summary>One explorer.</summary>
public class ExplorerView : PieceView;
