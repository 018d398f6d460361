namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A file that can't become a game again; the message tells the player why.</summary>
public sealed class UnreadableSaveException(string message, Exception? innerException = null) : Exception(message, innerException);
