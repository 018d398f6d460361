/*
 * Carries the settings of the next game on a scene node that is reached through a static
 * reference. CreateInstance puts an empty container in place of any earlier one, the setup code
 * fills it, and CreateGame passes the collected values to the engine. The reference is cleared
 * when the current container is destroyed, so readers must expect null.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What has been chosen for the next game. It goes from the screen that chose to the game screen, which uses it up.</summary>
public sealed class NewGameDataContainer : Component
{
    public static NewGameDataContainer? Instance { get; private set; }

    public List<string> Spirits { get; } = [];
    public List<string> ProgressionSpirits { get; } = [];
    public List<string> Boards { get; } = [];
    public List<(string BottomSide, string TopSide)>? BoardLayout { get; set; }
    public string? Adversary { get; set; }
    public int? AdversaryLevel { get; set; }
    public string? Scenario { get; set; }
    public bool IsTutorial { get; set; }
    public int? RandomSeed { get; set; }
    public List<PracticeModeType> PracticeModes { get; } = [];
    public IReadOnlyList<string>? RequiredInvaderCards { get; set; }
    public IReadOnlyList<string>? RequiredFearCards { get; set; }

    /// <summary>In place of the one there is.</summary>
    public static NewGameDataContainer CreateInstance(bool dontDestroy)
    {
        Instance?.Node.Destroy();
        var node = new Node(nameof(NewGameDataContainer));
        Instance = node.Add<NewGameDataContainer>();

        // Lets the node outlive the unloading of the scene in which it was made.
        if (dontDestroy)
            Scenes.Keep(node);

        return Instance;
    }

    public Game CreateGame() => new(
        Boards,
        BoardLayout,
        Spirits,
        blightCardIdentifier: null,
        spiritsUsingPowerProgression: ProgressionSpirits,
        adversaryIdentifier: Adversary,
        adversaryLevel: AdversaryLevel,
        scenarioIdentifier: Scenario,
        includeInvaderCardIdentifiers: RequiredInvaderCards,
        includeFearCardIdentifiers: RequiredFearCards,
        randomSeed: RandomSeed,
        practiceModes: PracticeModes);

    protected override void OnDestroyed()
    {
        // A replaced container may learn of its end only after its successor is in place; the
        // comparison keeps it from clearing the successor's reference.
        if (Instance == this)
            Instance = null;
    }
}
