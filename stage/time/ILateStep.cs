namespace Quillmarsh.Stage;

/// <summary>A component that is called every frame while it is live, after routines and tweens.</summary>
public interface ILateStep
{
    void LateStep();
}
