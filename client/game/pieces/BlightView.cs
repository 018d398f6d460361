namespace Quillmarsh.Emberveil.View;

/// <summary>One blight.</summary>
public class BlightView : PieceView;
