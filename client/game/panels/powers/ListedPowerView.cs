using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>An innate power in the list of its spirit's. It takes as much room as its text needs.</summary>
public class ListedPowerView : PowerView
{
    public override void Configure(PowerController power)
    {
        base.Configure(power);
        BodyLabel!.MinimumSize = 0;
        BodyLabel.Node.SetActive(BodyLabel.Text.Length > 0);
    }
}
