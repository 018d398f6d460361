namespace Quillmarsh.Stage;

/// <summary>A component that is called every frame while it is live.</summary>
public interface IStep
{
    void Step();
}
