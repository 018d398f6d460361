using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Growth options that are taken together.</summary>
public class GrowthGroupView : BaseView
{
    // Set by the builder.
    public Template<GrowthOptionView> GrowthOptionViewPrefab = null!;
    public Node OptionParent = null!;

    public GrowthGroupController? GrowthGroup { get; private set; }

    public void Configure(GrowthGroupController group)
    {
        GrowthGroup = group;
        OptionParent.DestroyAllChildren();

        foreach (var option in group.GrowthOptionControllers)
            GrowthOptionViewPrefab.Create(OptionParent).Configure(option);

        GrowthTemplates.ShareHeight(OptionParent);
    }
}
