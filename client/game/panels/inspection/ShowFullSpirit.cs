/*
 * Lets the base class's click handling open a spirit's panel, with an effect chosen by the
 * spirit's identifier.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens the panel of a spirit at full size.</summary>
public class ShowFullSpirit : ShowFull<SpiritController, SpiritView>
{
    /// <summary>
    /// Show calls this only when Thing is null and MainView is not.
    /// </summary>
    protected override SpiritController? GetThingToShow() => MainView!.SpiritController;

    protected override void ShowThing(SpiritController thing)
    {
        EffectsHelper.PlayEffect("Spirit-" + thing.Identifier);
        FullCardPanel!.ShowSpirit(thing, OverrideShowFrontSide ?? true, Context);
    }
}
