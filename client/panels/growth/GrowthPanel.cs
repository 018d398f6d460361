using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All ways in which a spirit can grow.</summary>
public class GrowthPanel : BaseView
{
    // Set by the builder.
    public Template<GrowthGroupView> GrowthGroupViewPrefab = null!;
    public Node GroupParent = null!;
    public Label? HeadingLabel;

    public virtual void Configure(SpiritController spirit)
    {
        GroupParent.DestroyAllChildren();

        if (HeadingLabel != null)
            HeadingLabel.Text = spirit.Spirit.NumberOfGrowthGroupsToUse == 2 ? "Choose two" : "Choose one";

        if (spirit.AlwaysGrowthGroupController is { } always)
            GrowthGroupViewPrefab.Create(GroupParent).Configure(always);

        foreach (var group in spirit.GrowthGroupControllers)
            GrowthGroupViewPrefab.Create(GroupParent).Configure(group);

        float width = (GroupParent.Rect!.Size.X - GrowthTemplates.Gap * (GroupParent.Children.Count - 1)) / GroupParent.Children.Count;

        foreach (var group in GroupParent.Children)
            group.Rect!.SetSize(width, group.Rect.Size.Y);
    }
}
