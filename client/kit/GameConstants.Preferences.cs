namespace Quillmarsh.Emberveil.View;

// The player's preferences: their keys, their defaults and the rules that read them.
public static partial class GameConstants
{
    public const string EnableAnimationsKey = "EnableAnimations";
    public const string AnimationSpeedKey = "AnimationSpeed";
    public const string FullCardDurationKey = "FullCardDuration";
    public const string InvertInterfaceKey = "InvertInterface";
    public const string MusicVolumeKey = "MusicVolume";
    public const string EffectsVolumeKey = "EffectsVolume";
    public const string MainMenuIntroPopupHasBeenShownKey = "MainMenuIntroPopupHasBeenShown";

    /// <summary>Holds a <see cref="BoardStyle"/>; older than the other styles, so it is named after a switch.</summary>
    public const string BoardStyleKey = "Use3DBoard";

    public const string UseAlternateThematicMaterialKey = "UseAlternateThematicMaterial";
    public const string UseAlternateBalancedMaterialKey = "UseAlternateBalancedMaterial";
    public const string UseNewGameStoryKey = "UseNewGameStory";
    public const string BoardZoomingKey = "BoardZooming";
    public const string ShowLandNumbersKey = "ShowLandNumbers";
    public const string StatisticsHistoryAmountIndexKey = "StatisticsHistoryAmountIndex";

    /// <summary>The identifier of a spirit follows.</summary>
    public const string PowerProgressionKeyPrefix = "PowerProgression-";

    /// <summary>What has changed a game so far and was read before it began.</summary>
    public const string KnownRulesKey = "KnownRules";

    public const string PlayerExperienceLevelKey = "PlayerExperienceLevel";
    public const string UsingThematicMapKey = "UsingThematicMap";

    public const string NoBlightCardKey = "NoBlightCard";
    public const string BonusGrowthKey = "BonusGrowth";
    public const string OmitInitialExploreKey = "OmitInitialExplore";
    public const string UnlimitedUndoKey = "UnlimitedUndo";
    public const string EnablePostTutorialHintsKey = "EnablePostTutorialHintsKey";
    public const string ScreenResolutionWidthKey = "ScreenResolutionWidth";
    public const string ScreenResolutionHeightKey = "ScreenResolutionHeight";

    public const bool EnableAnimationsDefaultValue = true;
    public const float AnimationSpeedDefaultValue = 0.5f;
    public const float FullCardDurationDefaultValue = 0.5f;
    public const float MusicVolumeDefaultValue = 0.8f;
    public const float EffectsVolumeDefaultValue = 1;
    public const int BoardStyleDefaultValue = (int)BoardStyle.Textured3D;
    public const bool UseNewGameStoryDefaultValue = true;
    public const bool BoardZoomingDefaultValue = true;
    public const bool ShowLandNumbersDefaultValue = false;

    public static bool InvertInterface => TypedPreferences.GetBool(InvertInterfaceKey, Platform.IsMobilePlatform);

    public static PlayerExperienceLevel GetPlayerExperienceLevel() => (PlayerExperienceLevel)TypedPreferences.GetInt(PlayerExperienceLevelKey);

    /// <summary>The guide has led the player to the end. From then on the setting is there, whatever it says.</summary>
    public static bool HasFinishedTutorial => TypedPreferences.HasKey(EnablePostTutorialHintsKey);

    public static BoardStyle GetBoardStyle() => (BoardStyle)TypedPreferences.GetInt(BoardStyleKey, BoardStyleDefaultValue);

    /// <summary>Beginners don't choose new power cards themselves, all others do.</summary>
    public static void SetPlayerExperienceLevel(PlayerExperienceLevel level)
    {
        TypedPreferences.SetInt(PlayerExperienceLevelKey, (int)level);

        foreach (string spirit in AvailableProgressionSpirits)
            TypedPreferences.SetBool(PowerProgressionKeyPrefix + spirit, level == PlayerExperienceLevel.Beginner);

        TypedPreferences.Save();
    }

    /// <summary>The alternate material gives each kind of board the look of the other.</summary>
    public static bool IsThematicStyle(bool isThematic, bool useAlternateMaterial) => isThematic ^ useAlternateMaterial;

    public static bool IsThematicStyleFromPreferences(bool isThematic) =>
        IsThematicStyle(isThematic, TypedPreferences.GetBool(isThematic ? UseAlternateThematicMaterialKey : UseAlternateBalancedMaterialKey));
}
