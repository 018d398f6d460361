/*
 * Lays out one button for each adversary level and lights the chosen one. Build has to run before
 * Show, which goes through the entries that AddLevel stored. A click only calls the callback; the
 * light moves when Show is called.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All levels of an adversary side by side, the base level first. The chosen one is lit.</summary>
public sealed class NewGameLevelRow : Component
{
    private readonly List<(Node Light, Label Number)> _levels = [];

    public IReadOnlyList<Button> Buttons { get; private set; } = [];

    /// <param name="choose">None for the base level.</param>
    public void Build(Action<int?> choose) =>
        Buttons = [.. Enumerable.Range(0, GameConstants.MaxAdversaryLevel + 1).Select(level => AddLevel(level, () => choose(level == 0 ? null : level)))];

    public void Show(int? level)
    {
        for (int i = 0; i < _levels.Count; i++)
        {
            // The index in _levels is the level itself, as Build adds them in order; null and 0
            // both light the first.
            bool isChosen = i == (level ?? 0);
            _levels[i].Light.SetActive(isChosen);
            _levels[i].Number.Color = isChosen ? Color.White : Palette.Bone;
        }
    }

    private Button AddLevel(int level, Action choose)
    {
        const float gap = 6;
        int count = GameConstants.MaxAdversaryLevel + 1;
        var room = Node.Rect!.Size;
        // One gap fewer than buttons fills the row exactly: 7 buttons in 204 units get (204 + 6) /
        // 7 - 6 = 24 each.
        float width = (room.X + gap) / count - gap;
        var node = Node.Box("Level " + level, level * (width + gap), 0, width, room.Y);
        var button = node.MakeButton().OnClick(this, choose);
        var light = node.Cover("Light");
        light.Show(Assets.Sprite(NewGamePictures.LevelLight)).Color = Palette.Invader;
        _levels.Add((light, node.Line(level == 0 ? "B" : $"{level}", 0, 0, width, room.Y, 19, Weight.SemiBold, Palette.Bone)));
        return button;
    }
}
