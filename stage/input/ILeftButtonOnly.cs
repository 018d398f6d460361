namespace Quillmarsh.Stage;

/// <summary>For components that other buttons pass through, on their way to whatever shows more.</summary>
public interface ILeftButtonOnly;
