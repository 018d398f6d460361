namespace Quillmarsh.Emberveil.View;

/// <summary>The cards that a spirit has played this turn, and its innate powers that can be used.</summary>
public class PlayAreaView : LocationView;
