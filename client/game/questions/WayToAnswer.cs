namespace Quillmarsh.Emberveil.View;

/// <summary>A step by which the player can answer a question, or go on with the answer.</summary>
/// <param name="View">Is clicked, or dragged.</param>
/// <param name="Target">On which it is dropped; none for a click.</param>
internal sealed record WayToAnswer(BaseView View, BaseView? Target);
