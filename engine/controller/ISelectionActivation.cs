using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public interface ISelectionActivation
{
    int NumberOfChoices { get; }
    void GiveInfo(int index);
}
