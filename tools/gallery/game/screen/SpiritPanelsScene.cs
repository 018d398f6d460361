using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The panels of a running game with one and two spirits: growing, placing presence and playing cards, with the large panel and without.</summary>
public sealed class SpiritPanelsScene : GameScene
{
    /// <summary>Spirits, the focused one, the prompt that is open, and the sheet that the player opens.</summary>
    private static readonly (int Count, int? Focused, Type Asked, int? Sheet)[] Moments =
    [
        (1, null, typeof(SelectGrowthGroupActivation), null),
        (1, null, typeof(MovePresenceActivation), null),
        (1, null, typeof(PlayPowerCardActivation), null),
        (1, null, typeof(PlayPowerCardActivation), 2),
        (2, null, typeof(SelectGrowthGroupActivation), null),
        (2, null, typeof(MovePresenceActivation), null),
        (2, null, typeof(PlayPowerCardActivation), null),
        (2, 0, typeof(SelectGrowthGroupActivation), null),
        (2, 1, typeof(MovePresenceActivation), null),
        (2, 1, typeof(PlayPowerCardActivation), null),
    ];

    public override string Name => "spirits";
    public override int Pages => Moments.Length;

    /// <summary>Until the sheets have come.</summary>
    public override float Seconds => 2.5f;

    protected override void Build(Node canvas) => canvas.Get<Canvas>()!.Schedule(nameof(Show), 0, () => Show(canvas));

    private void Show(Node canvas)
    {
        var (count, focused, asked, sheet) = Moments[Page];
        var rules = Play(count, asked);
        var screen = canvas.Add<GameViewController>(screen => screen.Enabled = false);
        GameScreenTemplate.Build(screen);
        screen.ConfigurePanels(rules);

        if (count == 1 || focused != null)
            screen.IntentManager!.Start(screen.ToggleSpiritFocus(rules.SpiritControllers[focused ?? 0], animated: false, updateStatusEffects: false));

        screen.Offer([.. rules.Activations.Where(static activation => activation.CanBeUsedByView)], allowProceed: true);

        if (sheet != null && screen.FocusSpiritView!.Sheets is { } sheets)
            sheets.Toggle(sheets.Sheets[sheet.Value]);
    }

    /// <summary>Until somebody is asked, from the third turn on.</summary>
    private static GameController Play(int spirits, Type asked)
    {
        const int seed = 7, turn = 2;
        var game = PlayableContent.CreateGame(seed, new[] { "A", "B" }[..spirits], GalleryGame.TwoSpirits[..spirits]);
        var driver = new GameDriver(game, rules => new GreedyPlayer(rules, seed));

        while (!driver.IsOver && (driver.Rules.TurnIndex < turn || !driver.Rules.Activations.Any(asked.IsInstanceOfType)))
            driver.Step();

        return driver.Rules;
    }
}
