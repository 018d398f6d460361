using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The result of a game and the spirits that played it. Victory and defeat have one each.</summary>
public sealed class EndGamePanel : Component
{
    public EndingTitle Title = null!;
    public Label ResultLabel = null!;
    public Node SpiritParent = null!;

    /// <summary>Of views for this many spirits.</summary>
    public Func<int, Template<EndGameSpiritView>> SpiritPrefab = EndGameTemplate.CreateSpiritTemplate;

    public FullCardPanel? FullCardPanel;

    public void Configure(GameController gc, string resultText)
    {
        SpiritParent.DestroyAllChildren();
        var spirits = gc.SpiritControllers;
        var template = SpiritPrefab(spirits.Count);

        foreach (var spirit in spirits)
        {
            var view = template.Create(SpiritParent);
            view.Configure(spirit, FullCardPanel, _ => spirits);
            view.Node.Get<SpiritDeeds>()!.Configure(spirit);
            view.ShowFullSpirit!.AllowLeftClick = true;
        }

        ResultLabel.Text = resultText;
    }
}
