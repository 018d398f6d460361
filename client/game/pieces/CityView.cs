namespace Quillmarsh.Emberveil.View;

/// <summary>One city.</summary>
public class CityView : PieceView;
