/*
 * Takes the first power in the play areas that targets a land, highlights the lands it may choose,
 * and draws its aim to the first of them. Without such a power or land, no aim is drawn.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>One of the powers in play is being aimed at a land.</summary>
public sealed class AimingScene(string name, string boards) : GameScreenScene(name, boards)
{
    protected override void Arrange()
    {
        var views = new List<PowerView>();
        Panels.ForEach(panel => panel.PlayAreaView!.CardParent!.GetInChildren(views));

        if (views.Find(view => view.Power!.DoesTargetLand) is not { } view)
            return;

        var lands = view.Power!.GetPowerTargetChoices().OfType<LandController>().Select(Island.FindLandView).OfType<LandView>().ToList();
        lands.ForEach(land => land.SetHighlighted(true, LocationView.CanDropHighlightIndex));

        if (lands.Count == 0)
            return;

        view.SetInFront(true);
        view.TargetingLine!.Node.SetActive(true);
        view.TargetingImage!.Node.SetActive(true);
        // The island and the interface have different cameras, so the centre goes from the land to
        // the world, to the screen, and from there to the world of the interface.
        var target = Vector3.Transform(lands[0].GetCenterLocalPosition(), lands[0].Node.World);
        view.TargetingImage.Node.Position = Camera.Interface.ToWorld(Island.Camera!.ToScreen(target), 0);
        view.DrawAim();
    }
}
