namespace Quillmarsh.Emberveil.View;

/// <summary>One of the Zezir, a longhouse.</summary>
public class ZezirView : PieceView;
