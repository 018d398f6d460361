/*
 * Draws four rows, one for each Moment, with the same three spirits in every row on the first page
 * and four on the second. Build schedules the drawing with no delay; Show sets up a game for the
 * row, deals cards and creates the panels, and Ask then puts a panel into the state of its moment.
 * In the Focus row the third spirit also fills the large panel, while all panels shrink to strips.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The panels of three and four spirits: with cards, with their sheets, and as strips above the large panel.</summary>
public sealed class ManySpiritsScene : GameScene
{
    private const float RowHeight = 262;

    /// <summary>
    /// The value of a member is the index of its row: Presence is 2 and starts at 2 * 262 = 524.
    /// </summary>
    private enum Moment
    {
        Cards,
        Growth,
        Presence,
        Focus,
    }

    public override string Name => "many-spirits";

    /// <summary>Three spirits, then four.</summary>
    public override int Pages => 2;
    public override float Seconds => 1.5f;

    protected override void Build(Node canvas) => canvas.Get<Canvas>()!.Schedule(nameof(Show), 0, () =>
    {
        foreach (var moment in Enum.GetValues<Moment>())
            Show(canvas.Box(moment.ToString(), 0, (int)moment * RowHeight, 1920, RowHeight - 12), moment, count: Page + 3);
    });

    private static void Show(Node row, Moment moment, int count)
    {
        row.Add<Mask>();

        // Two with their own rules and presence, the others only to look at.
        var game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 1, StateType.Ravage);
        // The first two come from the running game. Skipping two of the others keeps the
        // positions, so index 2 is the third of AllSpirits.
        List<SpiritController> spirits = [.. game.SpiritControllers, .. AllSpirits.Create(game).Skip(2)];
        var cards = game.FindPowerCardControllers(_ => true).Select(card => card.Card).ToList();
        var focus = moment == Moment.Focus ? SpiritPanelTemplate.CreateFocused(row, count) : null;

        for (int i = 0; i < count; i++)
        {
            // Each hand starts one card later and is one card larger: with three spirits, the
            // first takes cards 3 and 4, the second 4 to 6.
            spirits[i].Hand.Location.AddCards(cards.Skip(count + i).Take(2 + i));
            spirits[i].PlayArea.Location.AddCards(cards.Take(i));
            var view = SpiritPanelTemplate.Create(row, i, count);
            view.Configure(spirits[i], null);
            // Only after Configure, because Ask relies on the spirit of the view.
            Ask(view, moment);

            if (focus == null)
                continue;

            view.SetMinimized(true, focused: i == 2, animated: false);
            view.ShowQuestion(i == 2 ? null : "Growth");

            if (i == 2)
                focus.UseHeaderOf(view);
        }

        focus?.Configure(spirits[2], null);
    }

    private static void Ask(SpiritView view, Moment moment)
    {
        var spirit = view.SpiritController!;

        if (moment == Moment.Presence)
            view.ShowPresenceTrack(true);

        if (moment != Moment.Growth)
            return;

        // The prompt belongs to no running question, and its callback does nothing, so a choice
        // has no effect.
        var prompt = new SelectGrowthGroupActivation(spirit.GameController!, null, spirit, null);
        prompt.EvaluateIsEnabled();
        view.GrowthPanel!.ActivateForSelectGrowthGroup(prompt, null, _ => { });
    }
}
