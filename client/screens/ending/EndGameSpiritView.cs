namespace Quillmarsh.Emberveil.View;

/// <summary>The panel of a spirit after the game. It differs from the one of the game only in its template.</summary>
public class EndGameSpiritView : SpiritView;
