using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole game screen: the island of a running game with everything that stands around it.</summary>
public abstract class GameScreenScene : IslandScene
{
    protected List<SpiritView> Panels { get; } = [];
    protected abstract string Hint { get; }
    protected abstract bool CanContinue { get; }

    protected override void Build(Node canvas)
    {
        base.Build(canvas);
        var spirits = Game.SpiritControllers;

        for (int i = 0; i < spirits.Count; i++)
        {
            Panels.Add(SpiritPanelTemplate.Create(canvas, i, spirits.Count));
            Panels[i].Configure(spirits[i], fullCardPanel: null);
        }

        HudTemplate.Create(canvas).Configure(Game);
        var (hint, buttons) = HintTemplate.Create(canvas);
        hint.HintLabel.Text = TextHelper.ReplaceTemplates(Hint);
        hint.SpiritImages[0].Sprite = Panels[0].EmblemImage!.Sprite;
        hint.SpiritImages[0].Node.SetActive(true);

        if (CanContinue)
            buttons.Button("Continue", 0, 0, 150, 50, isMain: true);
    }
}
