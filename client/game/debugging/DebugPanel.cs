using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Cheats for developers, beside the menu of the game. The game goes on while one is at work.</summary>
public partial class DebugPanel : Component
{
    // Set by the builder.
    public GameViewController GameViewController = null!;

    /// <summary>The name of a land, or of an ending.</summary>
    public TextField DebugInput = null!;

    public GameController? GameController { get; set; }

    /// <summary>The menu lets the game go on meanwhile.</summary>
    public bool IsDoingAction { get; private set; }

    public void Configure(GameController gameController)
    {
        GameController = gameController;

        // A cheat that was at work has gone with its game.
        IsDoingAction = false;
        EnableButtons(true);
    }

    public void EnableButtons(bool isEnabled)
    {
        var buttons = new List<Button>();
        Node.GetInChildren(buttons, inactive: true);

        foreach (var button in buttons)
            button.Interactable = isEnabled;
    }

    // Bound to the buttons.
    public void GenerateFear(int amount) => Do(nameof(GenerateFear), rules => rules.GenerateFear(rules.TerrorLevelCardController, amount));

    public void AddIslandPiece(string pieceType) => Do(nameof(AddIslandPiece), rules =>
        FindLand() is { } land ? rules.DoAction(rules.AddIslandPieces(null, Enum.Parse<IslandPieceType>(pieceType), [land], 1)) : rules.DoNothing());

    public void AddBlight() => Do(nameof(AddBlight), rules =>
        FindLand() is { } land ? rules.AddBlight(null, land) : rules.DoNothing());

    public void GainElements() => Do(nameof(GainElements), GainElements);

    public void Win() => End(nameof(Win), EndingResult.WinInvadersDestroyed);

    public void Lose() => End(nameof(Lose), EndingResult.LoseSpiritDestroyed);

    /// <summary>Adds the numbers of the whole game to the statistics once more.</summary>
    public void IncrementStats()
    {
        Log.Debug("DebugPanel: " + nameof(IncrementStats));

        if (GameController != null)
            DIZivuvaDedere.IncrementStatsFromGame(GameController);
    }

    protected override void OnEnabled() => EnableButtons(!IsDoingAction);

    private static Routine GainElements(GameController rules)
    {
        foreach (var spirit in rules.SpiritControllers)
            yield return rules.Run(rules.DoAction(rules.GainElements(null, spirit, Enum.GetValues<ElementType>())));
    }

    private void End(string name, EndingResult usual) => Do(name, rules =>
        rules.DoAction(rules.GameOver(null, Enum.TryParse<EndingResult>(DebugInput.Text.Trim(), out var ending) && Enum.IsDefined(ending) ? ending : usual)));

    /// <summary>It belongs to the game, not to the panel, which the player may close.</summary>
    private void Do(string name, Func<GameController, Routine> cheat)
    {
        Log.Debug("DebugPanel: " + name);

        if (GameController != null && !IsDoingAction)
            GameViewController.IntentManager!.Start(DoAndWait(cheat));
    }

    private Routine DoAndWait(Func<GameController, Routine> cheat)
    {
        IsDoingAction = true;
        EnableButtons(false);

        // A cheat that fails is reported, and the next one may work.
        for (var step = GameViewController.IntentManager!.Start(cheat(GameController!)); !step.IsDone;)
            yield return null;

        IsDoingAction = false;
        EnableButtons(true);
    }

    /// <summary>By its whole name or by board and number, such as "WetlandA6" or "a6".</summary>
    private LandController? FindLand()
    {
        string identifier = DebugInput.Text.Trim();
        var land = identifier.Length < 2
            ? null
            : GameController!.IslandController.LandControllers.FirstOrDefault(land => land.Identifier!.EndsWith(identifier, StringComparison.OrdinalIgnoreCase));

        if (land == null)
            Log.Warning("Land not found: " + identifier);

        return land;
    }
}
