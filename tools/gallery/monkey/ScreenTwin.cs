using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>A second game screen for the same rules, built from nothing but the position of now. It only shows, and stands where nobody looks.</summary>
internal sealed class ScreenTwin : GameViewController
{
    /// <summary>So far away that neither pointer nor ray meets both islands.</summary>
    private const float Distance = 1000;

    /// <param name="screen">Is copied.</param>
    /// <param name="wait">Lets seconds pass.</param>
    public static ScreenTwin Create(GameViewController screen, Action<float> wait)
    {
        var node = Node.Ui("Twin", screen.Node);
        node.Rect!.Fill();
        var twin = node.Add<ScreenTwin>(twin =>
        {
            twin.Enabled = false;
            twin.IsInverted = screen.IsInverted;
        });
        GameScreenTemplate.Build(twin);
        var rules = screen.GameController!;
        var island = twin.Start(twin.ShowIsland(rules, screen.World!, screen.IslandView is IslandView2D));

        while (!island.IsDone)
            wait(0.02f);

        twin.ConfigurePanels(rules);

        if (screen.FocusSpiritView is { Node.IsActive: true, SpiritController: { } focused })
            twin.Start(twin.ToggleSpiritFocus(focused, animated: false, updateStatusEffects: false));

        twin.ShowAllStatusEffects(rules);

        // The screen finds this out by and by.
        screen.PowerProspects.Complete();
        twin.PowerProspects = screen.PowerProspects;

        // Follows from the files and not from the rules.
        twin.HUDView!.UndoButton!.Interactable = screen.HUDView!.UndoButton!.Interactable;
        twin.Offer([.. screen.FindActivations<Activation>()], allowProceed: true);
        twin.UpdateActivationDisplays();
        return twin;
    }

    public void Remove()
    {
        IslandView!.Node.Destroy();
        Node.Destroy();
    }

    private Routine ShowIsland(GameController rules, Node world, bool isFlat)
    {
        var island = IslandView = Assets.Template<IslandView>(isFlat ? "IslandView2D" : "IslandView3D")!.Create(world);
        island.SetRoom(MapRoom.BesideSpirits(IsInverted));
        yield return Start(island.ConfigureAsync(rules.IslandController, isFlat ? BoardStyle.Classic2D : BoardStyle.Classic3D, useAlternateMaterial: false, previous: null));

        island.Node.LocalPosition += new System.Numerics.Vector3(Distance, 0, 0);
        island.FinishConfiguration();
        island.ShowLandNumbers(TypedPreferences.GetBool(GameConstants.ShowLandNumbersKey));
    }
}
