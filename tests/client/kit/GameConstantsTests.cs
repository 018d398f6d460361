/*
 * Checks the durations, speeds and content lists that GameConstants offers. Most tests write a
 * preference through TypedPreferences and then read the computed members, which must reflect the
 * new value at once. The preferences are static and outlive a test, so Dispose removes the three
 * timing keys, and the "Stage" collection keeps xUnit from running these tests in parallel with
 * others of that collection.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Kit;

/// <summary>Times and choices that follow the preferences.</summary>
[Collection("Stage")]
public sealed class GameConstantsTests : IDisposable
{
    public void Dispose()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        TypedPreferences.DeleteKey(GameConstants.AnimationSpeedKey);
        TypedPreferences.DeleteKey(GameConstants.FullCardDurationKey);
    }

    [Fact]
    public void AnimationsGetFasterWithTheSlider()
    {
        // Samples the slider at 0, 0.01 and so on up to 1. The last write stays in the
        // preferences, so the durations asserted below are those for slider 1 and factor 4.
        float[] factors = [.. Enumerable.Range(0, 101).Select(percent =>
        {
            TypedPreferences.SetFloat(GameConstants.AnimationSpeedKey, percent / 100f);
            return GameConstants.AnimationSpeedFactor;
        })];

        Assert.Equal((0.5f, 1, 4), (factors[0], factors[50], factors[100]));
        // Zipping the list with itself shifted by one gives 100 neighbouring pairs. The comparison
        // is strict, so a flat stretch of the curve would fail too.
        Assert.All(factors.Zip(factors.Skip(1)), pair => Assert.True(pair.First < pair.Second));
        Assert.Equal((0.25f, 0.375f), (GameConstants.PieceMoveDuration, GameConstants.ZoomToLandDuration));

        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        Assert.Equal(0, GameConstants.PieceMoveDuration);
        // Switching animations off brings movement down to 0 but must leave messages on screen
        // long enough to read.
        Assert.Equal(4, GameConstants.MessageDuration);
    }

    /// <summary>Banners may be short. A card can be read in any case.</summary>
    [Theory]
    [InlineData(0, 1, 3)]
    [InlineData(0.5f, 4, 4)]
    [InlineData(0.99f, 8.88f, 8.88f)]
    [InlineData(1, GameConstants.ForeverDuration, GameConstants.ForeverDuration)]
    public void BannersAndCardsStayAsLongAsThePlayerWants(float slider, float banner, float card)
    {
        // In these rows the card gets the banner's time but not less than 3: slider 0 gives 1 for
        // the banner and 3 for the card, while 0.5 gives 4 for both. The end of the slider jumps
        // to ForeverDuration.
        TypedPreferences.SetFloat(GameConstants.FullCardDurationKey, slider);
        Assert.Equal(banner, GameConstants.StateChangePanelPauseDuration, 0.01f);
        Assert.Equal(card, GameConstants.FearCardDisplayDuration, 0.01f);
    }

    [Fact]
    public void OnlyBeginnersHaveAPowerProgression()
    {
        // A missing key reads as false, so a spirit without a stored flag counts as having no
        // progression.
        bool HasProgression(string spirit) => TypedPreferences.GetBool(GameConstants.PowerProgressionKeyPrefix + spirit);

        foreach (var level in new[] { PlayerExperienceLevel.Expert, PlayerExperienceLevel.Beginner })
        {
            GameConstants.SetPlayerExperienceLevel(level);
            Assert.Equal(level, GameConstants.GetPlayerExperienceLevel());
            Assert.All(GameConstants.AvailableProgressionSpirits, spirit => Assert.Equal(level == PlayerExperienceLevel.Beginner, HasProgression(spirit)));
        }
    }

    [Fact]
    public void AllContentOnOfferExists()
    {
        // Except leaves the identifiers that are offered but unknown to the engine, and a failure
        // lists them. The engine may know more than is offered.
        Assert.Empty(GameConstants.AvailableSpirits.Except(Constants.AvailableSpiritIdentifiers));
        Assert.Empty(GameConstants.AvailableAdversaries.Except(Constants.AvailableAdversaryIdentifiers));
        Assert.Empty(GameConstants.AvailableScenarios.Except(Constants.AvailableScenarioIdentifiers));
        Assert.Empty(GameConstants.AvailableMinorPowerCards.Except(Constants.AvailableMinorPowerCardIdentifiers));
        Assert.Empty(GameConstants.AvailableMajorPowerCards.Except(Constants.AvailableMajorPowerCardIdentifiers));
        Assert.Empty(GameConstants.TutorialInvaderDeckOrder.Except(Constants.AvailableInvaderCardIdentifiers));
        Assert.Empty(GameConstants.TutorialFearDeckOrder.Except(Constants.AvailableFearCardIdentifiers));
    }

    [Fact]
    public void EveryTerrainHasSixHighlightColors()
    {
        // Coastal is left out of the check, so the tables need no six colors for it.
        foreach (var colors in new[] { GameConstants.Land3DHighlightColors, GameConstants.Land2DHighlightColors, GameConstants.Land3DThematicHighlightColors, GameConstants.Land2DThematicHighlightColors })
            Assert.All(Enum.GetValues<LandType>().Where(type => type != LandType.Coastal), type => Assert.Equal(6, colors[type].Count));
    }
}
