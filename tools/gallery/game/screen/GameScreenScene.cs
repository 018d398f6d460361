using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole game screen: the island of a running game with everything that stands around it.</summary>
public class GameScreenScene(string name, string boards) : IslandScene(name, boards)
{
    /// <summary>What the bar below the island says; may hold tokens like {Town}.</summary>
    public required string Hint { get; init; }

    /// <summary>The main button of that bar; none without a text.</summary>
    public string? Button { get; init; }

    protected List<SpiritView> Panels { get; } = [];

    protected override void Build(Node canvas)
    {
        base.Build(canvas);
        Panels.Clear();
        var spirits = Game.SpiritControllers;

        for (int i = 0; i < spirits.Count; i++)
        {
            Panels.Add(SpiritPanelTemplate.Create(canvas, i, spirits.Count));
            Panels[i].Configure(spirits[i], fullCardPanel: null);
        }

        HudTemplate.Create(canvas).Configure(Game);
        var (hint, buttons) = HintTemplate.Create(canvas);
        hint.ShowSample(Hint, Panels[0].EmblemImage!.Sprite);

        if (Button != null)
            buttons.Button(Button, 0, 0, 150, 50, isMain: true);
    }
}
