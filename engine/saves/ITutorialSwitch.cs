namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The tutorial as far as saved games know it: they remember whether it runs.</summary>
public interface ITutorialSwitch
{
    bool IsTutorialEnabled { get; }

    /// <summary>Whether the player wants hints once the tutorial is over.</summary>
    bool ArePostTutorialHintsWanted { get; }

    void EnableTutorial(bool isEnabled);

    void EnablePostTutorialHints(bool isEnabled);
}
