/*
 * Binds the explore, build, ravage and discard locations of a game to their views, and writes what
 * each step will do into the labels. Configure does both, cards first and words last; WriteTexts
 * alone renews the words and leaves the cards untouched. The High Immigration slot may be missing
 * from a game, so both methods look it up anew and handle it only when it is found.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invader cards of all slots and their discard pile, with what each of them will do.</summary>
public class InvaderInspectorPanel : MultiInspectorPanel
{
    // Set by the builder.
    public LocationView ExploreSlotView = null!, BuildSlotView = null!, RavageSlotView = null!, DiscardView = null!, HighImmigrationSlotView = null!;
    public Label ExploreLabel = null!, BuildLabel = null!, RavageLabel = null!, HighImmigrationLabel = null!;

    public override void Configure(GameController gc)
    {
        // This empties the base class's map of views, which ConfigureLocation then refills: called
        // later, it would lose the views already bound.
        base.Configure(gc);
        ConfigureLocation(gc.ExploreSlot, ExploreSlotView);
        ConfigureLocation(gc.BuildSlot, BuildSlotView);
        ConfigureLocation(gc.RavageSlot, RavageSlotView);
        ConfigureLocation(gc.DiscardSlot, DiscardView);
        var extra = HUDView.FindHighImmigrationSlot(gc);
        HighImmigrationSlotView.Node.SetActive(extra != null);
        // Four places are explore, build, ravage and discard; the extra slot makes five.
        Node.Rect!.SizeDelta = Node.Rect.SizeDelta with { X = InspectorTemplates.GetInvaderWidth(extra == null ? 4 : 5) };

        if (extra != null)
            ConfigureLocation(extra, HighImmigrationSlotView);

        WriteTexts(gc);
    }

    public override void WriteTexts(GameController gc)
    {
        ExploreLabel.Text = Write(StripTexts.DescribeExplore(gc));
        BuildLabel.Text = Write(StripTexts.DescribeBuild(gc, StateType.Build, ""));
        RavageLabel.Text = Write(StripTexts.DescribeRavage(gc));

        if (HUDView.FindHighImmigrationSlot(gc) != null)
            HighImmigrationLabel.Text = Write(StripTexts.DescribeBuild(gc, StateType.HighImmigration, ""));
    }

    private static string Write((string Title, string Text) description) => TextHelper.ReplaceTemplates(description.Text);
}
