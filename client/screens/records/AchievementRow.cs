/*
 * Fills one row of the list from an achievement and the player's progress. Configure derives
 * everything from one percentage: whether the achievement is earned, whether its content stays
 * masked, and the colours and the bar.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One achievement in the list.</summary>
public sealed class AchievementRow : Component
{
    private const double Complete = 100;
    private const float DimEmblem = 0.4f;

    public Label TitleLabel = null!;
    public Label TextLabel = null!;
    public Label PercentLabel = null!;

    /// <summary>Dim until the achievement is earned; then in a golden ring.</summary>
    public Image EmblemImage = null!, RingImage = null!;

    /// <summary>As long as what has been done.</summary>
    public Image ProgressImage = null!;

    /// <summary>
    /// Set by Configure, so AchievementsViewController counts the earned rows only after it has
    /// configured them.
    /// </summary>
    public bool IsEarned { get; private set; }

    public void Configure(Achievement achievement)
    {
        double percent = SocialHelper.GetProgress(achievement.Identifier);
        IsEarned = percent >= Complete;
        // A hidden achievement gives away neither title, text, emblem nor progress until it is
        // earned.
        bool isMasked = achievement.IsHidden && !IsEarned;
        TitleLabel.Text = isMasked ? "Hidden" : achievement.Title;
        TextLabel.Text = isMasked ? "Revealed when you earn it." : TextHelper.ReplaceTemplates(achievement.Text);
        TitleLabel.Color = IsEarned ? Palette.Gold : Palette.Bone;
        EmblemImage.Sprite = Assets.Sprite(isMasked ? UiPictures.Diamond : achievement.Emblem);
        EmblemImage.Color = Color.White.WithAlpha(IsEarned ? 1 : DimEmblem);
        RingImage.Color = IsEarned ? Palette.Gold : Palette.Mist.WithAlpha(0.3f);

        // Nearly everything isn't everything.
        PercentLabel.Text = isMasked ? "" : $"{Math.Floor(percent)}%";
        PercentLabel.Color = IsEarned ? Palette.Gold : percent > 0 ? Palette.Bone : Palette.Mist.WithAlpha(0.6f);
        // The right anchor is a share of the track: 45 percent puts it at 0.45.
        ProgressImage.Node.Rect!.AnchorMax = new(isMasked ? 0 : (float)(percent / Complete), 1);
    }
}
