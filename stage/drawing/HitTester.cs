namespace Quillmarsh.Stage;

/// <summary>Beside a canvas: its parts get pointer events. Without it a canvas, nested ones too, is passed through.</summary>
public class HitTester : Component;
