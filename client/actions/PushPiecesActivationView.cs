namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces of a land and where each of them goes.</summary>
public class PushPiecesActivationView : ActivationView;
