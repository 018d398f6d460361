/*
 * Lays out gallery rows of the game screen with the interface inverted, for one, two or four
 * spirits. Each row goes through Show, which turns a spirit count into boards and spirit names and
 * passes on the question to stop at and the step that opens something on the screen. Focus, Aim
 * and Announce are such steps, and the revealed cards are borrowed from Windows.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The game screen with the spirits at the bottom, one row for each part that changes sides.</summary>
public sealed class SpiritsBelow : ISceneTable
{
    private const string England = "TheKingdomOfEngland";

    /// <summary>
    /// Show cuts this list from the front, so a row with fewer spirits has the same first ones, and
    /// an index given to Focus means the same spirit in each row.
    /// </summary>
    private static readonly string[] FourSpirits = [.. GalleryGame.TwoSpirits, "LightningsSwiftStrike", "ShadowsFlickerLikeFlame"];

    /// <summary>
    /// Rows without a question of their own stop where a power card can be played; the growth and
    /// aim rows name theirs because what they show belongs to another prompt.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        Show("one", 1, static _ => { }),
        Show("two", 2, static _ => { }, adversary: England),
        Show("four", 4, static _ => { }),
        Show("one-growth", 1, static _ => { }, static prompt => prompt is SelectGrowthGroupActivation),
        Show("two-growth", 2, static _ => { }, static prompt => prompt is SelectGrowthGroupActivation),
        Show("two-focus", 2, static screen => Focus(screen, 1)),
        Show("two-focus-growth", 2, static screen => Focus(screen, 0), static prompt => prompt is SelectGrowthGroupActivation),
        Show("four-focus", 4, static screen => Focus(screen, 2)),
        Show("fear", 2, static screen => screen.HUDView!.ToggleFearInspector()),
        Show("invaders", 1, static screen => screen.HUDView!.ToggleInvaderInspector()),
        Show("deck", 1, static screen => screen.HUDView!.MinorPowerDeckView!.HandleClick()),
        Show("gain", 2, static screen => screen.HUDView!.MinorPowerDeckView!.HandleClick()),
        Show("innate", 2, static screen => screen.FindSpiritView(screen.GameController!.SpiritControllers[1]).ElementIndicators[0].Node.Parent!.Get<TooltipHelper>()!.ShowTooltip()),
        Show("reveal", 1, static screen => Windows.Reveal(screen)),
        Show("reveal-two", 2, static screen => Windows.Reveal(screen)),
        Show("aim", 2, static screen => Aim(screen), static prompt => prompt is UsePowerActivation),
        Show("banner", 2, static screen => Announce(screen)),
        Show("blight-card", 1, static screen => screen.HUDView!.ShowSmallBlightCard(screen.GameController!.BlightCardController!)),
    ];

    /// <summary>
    /// The board letters are cut from a string with blanks between them: 1 spirit takes 1
    /// character, "A", 2 take 3, "A B", and 4 take all 7. Counts from 1 to 4 fit; 0 or 5 would
    /// throw on the range.
    /// </summary>
    private static QuestionScene<Activation> Show(string name, int spirits, Action<GameViewController> open, Predicate<Activation>? question = null, string? adversary = null) =>
        new("below-" + name, question ?? (static prompt => prompt is PlayPowerCardActivation))
        {
            IsInverted = true,
            Boards = "A B C D"[..(2 * spirits - 1)],
            Spirits = string.Join(' ', FourSpirits[..spirits]),
            Turn = 2,
            Open = open,
            Adversary = adversary,
        };

    /// <summary>
    /// The spirit is an index from 0 and must be below the row's spirit count. The change is not
    /// animated, and the routine is started without waiting for it to end.
    /// </summary>
    private static void Focus(GameViewController screen, int spirit) =>
        screen.IntentManager!.Start(screen.ToggleSpiritFocus(screen.GameController!.SpiritControllers[spirit], animated: false, updateStatusEffects: true));

    /// <summary>
    /// First throws if no power can be used from the view, so the row has to stop at a question
    /// with a UsePowerActivation.
    /// </summary>
    private static void Aim(GameViewController screen) =>
        screen.ActivationViewFactory!.Find<UsePowerActivationView>().ToggleAiming(screen.FindActivations<UsePowerActivation>().First(static prompt => prompt.CanBeUsedByView));

    /// <summary>A banner that stays.</summary>
    private static void Announce(GameViewController screen)
    {
        // The panel is made ready before the text is set, as for the banners in ReadingScenes.
        // Here a click is required, and as nobody clicks, the banner remains.
        screen.StatePanel!.Prepare();
        screen.StatePanel.Start(screen.StatePanel.Show("The Invaders ravage.", "Invader Phase", "(click to continue)", requireClick: true, "PhaseInvader"));
    }
}
