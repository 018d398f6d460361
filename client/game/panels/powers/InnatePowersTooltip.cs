using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Opens from the elements of a spirit: all its innate powers, with the thresholds that it reaches. It leaves the cards in sight that
/// bring the missing elements, and is made only while it is shown.
/// </summary>
public class InnatePowersTooltip : Component
{
    private const float Scale = 0.86f, Gap = 14;

    private SpiritView _spirit = null!;

    public static void Add(Node elements, SpiritView spirit)
    {
        var root = Node.Ui("Innate Powers", elements);
        elements.AddTooltip(root);
        root.Add<RowLayout>(static row => (row.Spacing, row.FitsChildren) = (Gap, true));
        root.Add<InnatePowersTooltip>(tooltip => tooltip._spirit = spirit);
    }

    protected override void OnEnabled()
    {
        foreach (var power in _spirit.SpiritController?.InnatePowerControllers ?? [])
            AimedPowerPanel.CreateFramed(Node).Configure(power);

        PlaceBesidePanel();
    }

    protected override void OnDisabled() => Node.DestroyAllChildren();

    /// <summary>Between the panel and the middle of the screen.</summary>
    private void PlaceBesidePanel()
    {
        bool isBelow = Node.Parent!.Position.Y > 0;
        float edge = Stage.Stage.Current.CanvasSize.Y / 2 - SpiritPanelTemplate.BandHeight - Gap;
        Node.Get<RowLayout>()!.ChildAlignment = new(0, isBelow ? 1 : 0);
        Node.HangOn(isBelow, gap: 0);
        Node.LocalScale = new(Scale);
        Node.Position = Node.Position with { Y = isBelow ? edge : -edge };
    }
}
