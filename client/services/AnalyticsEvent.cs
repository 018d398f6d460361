namespace Quillmarsh.Emberveil.View;

/// <summary>What the analytics know by themselves; everything else is a custom event with a name of its own.</summary>
public enum AnalyticsEvent
{
    Custom,
    ScreenVisit,
    TutorialStart,
    TutorialStep,
    TutorialSkip,
    TutorialComplete,
    AchievementUnlocked,
    FirstInteraction,
    GameStart,
    GameOver,
}
