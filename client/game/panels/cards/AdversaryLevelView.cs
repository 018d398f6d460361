/*
 * Fills one row with the numbers and the effect of a level, and lights it if the level played is
 * at least as high. Configure also keeps the row's number, which EnableButton's click handler
 * passes on.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One level on the card of a kingdom.</summary>
public class AdversaryLevelView : Component
{
    // Set by the builder.
    public Label LevelLabel = null!, FearLabel = null!, EffectsLabel = null!;
    public Node ActiveIndicator = null!;
    public Color ActiveNumberColor = Color.White;
    public Color NumberColor = Color.Black;
    public Button LevelButton = null!;

    private int? _levelNumber;

    /// <param name="level">What is shown.</param>
    /// <param name="levelNumber">The level that is played; none before one is chosen.</param>
    public void Configure(AdversaryLevelController level, int? levelNumber)
    {
        _levelNumber = level.LevelNumber;
        int fearCards = level.StageIFearCards + level.StageIIFearCards + level.StageIIIFearCards;
        LevelLabel.Text = $"<b>{level.LevelNumber}</b><sub> ({level.Difficulty})</sub>";
        // The sum, then its stages: 3, 4 and 3 cards give "10 (3/4/3)".
        FearLabel.Text = $"{fearCards} ({level.StageIFearCards}/{level.StageIIFearCards}/{level.StageIIIFearCards})";
        EffectsLabel.Text = TextHelper.ReplaceTemplates($"<b>{level.GameEffectTitle}:</b> {level.GameEffectBody}");

        // Levels add up: with 3 played, rows 1 to 3 are lit and 4 is not. None chosen counts as 0,
        // so row 1 stays dark.
        bool isActive = (levelNumber ?? 0) >= level.LevelNumber;
        ActiveIndicator.SetActive(isActive);
        LevelLabel.Color = isActive ? ActiveNumberColor : NumberColor;
    }

    public void EnableButton(bool buttonEnabled, Action<int?> callback)
    {
        LevelButton.Interactable = buttonEnabled;

        if (LevelButton.Node.Get<Graphic>() is { } face)
            face.CatchesPointer = buttonEnabled;

        if (!buttonEnabled)
            return;

        // Enabling twice would otherwise call back twice for one click. The handler reads the
        // number when clicked, so it follows a later Configure.
        LevelButton.ClearClicked();
        LevelButton.Clicked += () => callback(_levelNumber);
    }
}
