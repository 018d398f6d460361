/*
 * Brings the menu in: with a show the first time in a run, otherwise at once. BeginIntro either
 * calls ShowEverything or starts two routines side by side, ShowSymbols for the entries and
 * ShowShips for the ships with the flags. FinishIntro cuts the show short by stopping both and
 * calling ShowEverything. Each way ends in EndIntro, which marks the animation as finished.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// At the first visit ships bring the flags, later they are there already.
public sealed partial class MainMenuViewController
{
    private const float ShipScatter = 100;
    private const float DelayScatter = 0.2f;

    public float InitialShipDelay = 1;

    /// <summary>Nothing can be clicked until then.</summary>
    public float InitialSymbolDelay = 0.3f;

    public float LogoFadeDuration = 1.5f;

    /// <summary>Those with a ship of their own, in the order in which the ships come.</summary>
    public MainMenuButton[] Buttons = [];

    /// <summary>Entries in words, without flags.</summary>
    public MainMenuButton[] PlainButtons = [];

    /// <summary>Swallows clicks until the menu is there.</summary>
    public Node BlockingPanel = null!;

    public Node ShipParent = null!;
    public Template<MainMenuShip> ShipPrefab = MainMenuTemplate.Ship;
    public Image LogoImage = null!;
    public Node IntroAnimator = null!;
    public Shine LogoShiny = null!;
    public Node[] OceanParticles = [];

    private readonly List<MainMenuShip> _ships = [];
    /// <summary>
    /// Step reads this too: only when it is true does the news slide in and the back button ask
    /// about quitting. Before that, back finishes the intro.
    /// </summary>
    private bool _animationFinished;

    /// <summary>In this run of the program.</summary>
    public static bool StartupAnimationHasBeenShown { get; set; }

    /// <summary>The options call it, too.</summary>
    public void UpdateAnimationsEnabled(bool animationsEnabled)
    {
        foreach (var particles in OceanParticles)
            particles.SetActive(animationsEnabled);

        LogoShiny.Enabled = animationsEnabled;
    }

    /// <summary>Whoever has seen enough clicks into the picture.</summary>
    public void FinishIntro()
    {
        if (_animationFinished)
            return;

        StopRoutines();
        // A fade still running would go on changing the colour that is set next.
        Tweens.Kill(LogoImage);
        LogoImage.Color = Color.White;
        ShowEverything();
    }

    private void BeginIntro()
    {
        // Read before the next line sets the flag; the other way round the show would never run.
        bool isShown = !StartupAnimationHasBeenShown && !GameConstants.UseInstantAnimations;
        StartupAnimationHasBeenShown = true;

        if (!isShown)
        {
            ShowEverything();
            return;
        }

        LogoImage.Color = Color.White.WithAlpha(0);

        foreach (var button in EnumerateButtons())
            button.ShowSymbol(false, animated: false);

        IntroAnimator.SetActive(true);
        Start(ShowSymbols());
        Start(ShowShips());
    }

    private void ShowEverything()
    {
        IntroAnimator.SetActive(false);
        BlockingPanel.SetActive(false);

        // The show may be cut short halfway, so a ship that is already under way to this coast is
        // reused and only the missing ones are added. Hidden entries, such as Continue without a
        // saved game, get none.
        foreach (var button in Buttons.Where(button => button.Node.IsActive))
            (_ships.Find(ship => ship.CoastTarget == button.CoastTarget) ?? AddShip(button)).ShowFlagImmediate();

        EndIntro();
    }

    private void EndIntro()
    {
        foreach (var button in PlainButtons)
            button.FlagPlanted = true;

        _animationFinished = true;
    }

    private MainMenuShip AddShip(MainMenuButton button)
    {
        var ship = ShipPrefab.Create(ShipParent);
        ship.Configure(button);
        _ships.Add(ship);
        return ship;
    }

    private Routine ShowShips()
    {
        LogoImage.ColorTo(Color.White, LogoFadeDuration);
        yield return Wait.Seconds(InitialShipDelay);

        for (int i = 0; i < Buttons.Length; i++)
        {
            if (!Buttons[i].Node.IsActive)
                continue;

            // Delays add up, since each counts from the ship before. With a ShipDelay of 1 the
            // wait is between 0.8 and 1.2 seconds.
            yield return Wait.Seconds(Buttons[i].ShipDelay + Scatter(DelayScatter));
            var ship = AddShip(Buttons[i]);
            var coast = Buttons[i].CoastTarget!;
            // The height of the coast is a world position, so it is set first; the scatter of up
            // to 100 either way is then added in the parent's units.
            ship.Node.Position = ship.Node.Position with { Y = coast.Position.Y };
            ship.Node.LocalPosition += new Vector3(0, Scatter(ShipScatter), 0);
            EffectsHelper.PlayEffect(GameConstants.EffectIntroShipEnter);
            ship.Start(ship.Animate());

            // Goes by the place in Buttons, not by the number of ships sent: if the entry at 1 is
            // hidden, its sound is left out.
            if (i is 1 or 2)
                EffectsHelper.PlayEffect(i == 1 ? GameConstants.EffectIntroWater : GameConstants.EffectIntroShipsLanded);
        }

        // Hidden entries are left out because no ship comes for them, and the wait would never
        // end.
        while (EnumerateButtons().Any(button => button.Node.IsActive && !button.FlagPlanted))
            yield return null;

        EndIntro();
    }

    private Routine ShowSymbols()
    {
        yield return Wait.Seconds(InitialSymbolDelay);
        BlockingPanel.SetActive(false);

        // The symbols appear from the last entry to the first, each followed by its NextButton if
        // it has one, with pauses of 0.1 to 0.3 seconds.
        foreach (var button in Buttons.Reverse())
        {
            button.ShowSymbol(true, animated: true);
            yield return Wait.Seconds(0.2f + Scatter(0.1f));

            if (button.NextButton == null)
                continue;

            button.NextButton.ShowSymbol(true, animated: true);
            yield return Wait.Seconds(0.2f + Scatter(0.1f));
        }
    }

    /// <summary>
    /// Evenly spread from -by up to by: with 100, a random 0.75 gives (1.5 - 1) * 100 = 50.
    /// </summary>
    private static float Scatter(float by) => (Random.Shared.NextSingle() * 2 - 1) * by;
}
