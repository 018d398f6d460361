namespace Quillmarsh.Emberveil.Common;

/// <summary>Takes the messages of one kind, without the prefix they have on the console.</summary>
public delegate void LoggerDelegate(string message);
