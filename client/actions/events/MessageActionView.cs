using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>A box says something to the player.</summary>
public class MessageActionView : GameActionView<MessageAction>;
