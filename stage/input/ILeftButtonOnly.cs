namespace Quillmarsh.Stage;

/// <summary>A control that other buttons pass through.</summary>
internal interface ILeftButtonOnly;
