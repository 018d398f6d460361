namespace Quillmarsh.Emberveil.View;

/// <summary>A pile of cards that have been used.</summary>
public class DiscardView : LocationView;
