namespace Quillmarsh.Stage;

/// <summary>Its rectangle clips drawing and hits of everything below; a canvas that overrides the order escapes.</summary>
public class Mask : Component;
