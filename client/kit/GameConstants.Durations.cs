namespace Quillmarsh.Emberveil.View;

// Times in seconds. They follow the player's preferences at once.
public static partial class GameConstants
{
    /// <summary>The card stays until the player dismisses it.</summary>
    public const float ForeverDuration = 9999999;

    public const float Land3DHighlightLoopDuration = 1;
    public const float Land3DHighlightResetDuration = 0.3f;

    public static float DestroyFullCardPauseDuration => GetAnimationDuration(1);
    public static float ZoomToLandDuration => GetAnimationDuration(1.5f);
    public static float ZoomToLandDelay => GetAnimationDuration(0.1f);
    public static float ZoomResetDuration => GetAnimationDuration(1);
    public static float CardFlipDuration => GetAnimationDuration(0.6f);

    /// <summary>So long an invader card is seen when it has turned over.</summary>
    public static float TurnedCardDuration => GetAnimationDuration(0.5f);
    public static float FullCardMoveToSmallCardDuration => GetAnimationDuration(1);
    public static float InvaderCardMoveDuration => GetAnimationDuration(0.5f);
    public static float FadeDuration => GetAnimationDuration(0.3f);
    public static float PieceMoveDuration => GetAnimationDuration(1);
    public static float PieceEmergeDuration => GetAnimationDuration(0.5f);
    public static float CardMoveDuration => GetAnimationDuration(0.25f);
    public static float PauseDuration => GetAnimationDuration(0.3f);

    /// <summary>Before the banner of the end comes.</summary>
    public static float LastBlowPauseDuration => GetAnimationDuration(1);
    public static float PanelMoveDuration => GetAnimationDuration(1);
    public static float SpiritFocusDuration => GetAnimationDuration(0.4f);
    public static float PiecePartialMoveDuration => GetAnimationDuration(0.3f);
    public static float GenerateFearDuration => GetAnimationDuration(1);
    public static float GenerateFearDelay => GetAnimationDuration(0.5f);
    public static float StateChangePanelMoveDuration => GetAnimationDuration(0.3f);
    public static float PresenceMoveDuration => GetAnimationDuration(0.7f);
    public static float DamageMoveDuration => GetAnimationDuration(0.3f);
    public static float DamageRotationDuration => GetAnimationDuration(0.6f);
    public static float CardZoomDuration => GetAnimationDuration(0.3f);
    public static float ShuffleAnimationDuration => GetAnimationDuration(0.07f);
    public static float ControlBounceDuration => GetAnimationDuration(0.3f);
    public static float PieceDestructionDuration => GetAnimationDuration(1);
    public static float PieceRemovalDuration => GetAnimationDuration(1);
    public static float PieceReplacementDuration => GetAnimationDuration(1);
    public static float DiscardCardDuration => GetAnimationDuration(0.5f);
    public static float ShowFullCardDuration => GetAnimationDuration(1);

    /// <summary>Not faster with faster animations: the player looks at the boards here.</summary>
    public static float NewGameBoardChangeAnimationDuration => UseInstantAnimations ? 0 : 0.5f;

    // How long something stands to be read.
    public static float FearCardDisplayDuration => GetReadingDuration(4);
    public static float StateChangePanelPauseDuration => GetFullCardDuration(4);

    /// <summary>A step in which nothing can happen is only mentioned.</summary>
    public static float IdleStatePauseDuration => GetFullCardDuration(0.9f);
    public static float MessageDuration => GetFullCardDuration(4);
    public static float BlightCardDisplayDuration => GetReadingDuration(4);
    public static float ProgressionPowerCardDisplayDuration => GetReadingDuration(4);
    public static float TerrorLevelCardDisplayDuration => GetReadingDuration(4);

    /// <summary>A scenario or an adversary that the player has met before.</summary>
    public static float KnownRulesDisplayDuration => GetReadingDuration(4);

    public static bool UseInstantAnimations => !TypedPreferences.GetBool(EnableAnimationsKey, EnableAnimationsDefaultValue);

    /// <summary>From half the speed over the normal one in the middle to four times as fast.</summary>
    public static float AnimationSpeedFactor
    {
        get
        {
            float speed = Math.Clamp(TypedPreferences.GetFloat(AnimationSpeedKey, AnimationSpeedDefaultValue), 0, 1);
            return speed < 0.5f ? Curve(speed * 2, 0.5f, 1, 0.5f, 1.75f) : Curve(speed * 2 - 1, 1, 4, 1.75f, 3);
        }
    }

    public static float GetAnimationDuration(float canonical) => UseInstantAnimations ? 0 : canonical / AnimationSpeedFactor;

    /// <summary>Reading takes its time, however fast the animations are.</summary>
    public static float GetFullCardDuration(float canonical)
    {
        float factor = Math.Clamp(TypedPreferences.GetFloat(FullCardDurationKey, FullCardDurationDefaultValue), 0, 1) + 0.5f;
        return factor < 1.5f ? factor * factor * canonical : ForeverDuration;
    }

    /// <summary>Whoever wants short banners still wants to read what a card says.</summary>
    private static float GetReadingDuration(float canonical)
    {
        const float shortest = 3;
        return Math.Max(shortest, GetFullCardDuration(canonical));
    }

    /// <summary>Leads from one value to the other and has the given slopes at its ends, so that two of them join without a kink.</summary>
    private static float Curve(float share, float from, float to, float slopeFrom, float slopeTo)
    {
        float rest = 1 - share;
        return from * (1 + 2 * share) * rest * rest + slopeFrom * share * rest * rest
            + to * (3 - 2 * share) * share * share - slopeTo * share * share * rest;
    }
}
