namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A prompt that asks for one of several choices, whatever their kind.</summary>
public interface ISelectionActivation
{
    int NumberOfChoices { get; }

    /// <summary>Chooses by position among the choices on offer; -1 asks to skip.</summary>
    void GiveInfo(int index);
}
