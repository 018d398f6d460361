using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Cards fly from their deck and turn over, for a spirit to choose from.</summary>
public class RevealCardsActionView : GameActionView<RevealCardsAction>;
