namespace Quillmarsh.Emberveil.View;

/// <summary>One town.</summary>
public class TownView : PieceView;
