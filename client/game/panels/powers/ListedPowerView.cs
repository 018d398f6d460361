using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>An innate power in the list of its spirit's. It takes as much room as its text needs.</summary>
public class ListedPowerView : PowerView
{
    private const float TitleLeft = 14, TitleWidth = 290, MarkWidth = 36;

    public override void Configure(PowerController power)
    {
        base.Configure(power);
        BodyLabel!.MinimumSize = 0;
        BodyLabel.Node.SetActive(BodyLabel.Text.Length > 0);

        // The mark of the library stands in front of the title.
        float mark = AchievementIndicator is { Node.IsActive: true } ? MarkWidth : 0;
        var title = TitleLabel!.Node.Rect!;
        title.Place(TitleLeft + mark, 0, TitleWidth - mark, title.Size.Y);
    }
}
