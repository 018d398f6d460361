namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a land or a pile of cards.</summary>
public class SelectLocationActivationView : ActivationView;
