namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces that come into a land.</summary>
public class GatherPiecesActivationView : ActivationView;
