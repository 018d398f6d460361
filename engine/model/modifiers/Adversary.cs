/*
 * Joins the levels of an adversary into one modifier. Building it sets the definition, which makes
 * the levels, then limits the chosen level, then sums the health adjustments; each step needs the
 * one before. During setup, the steps overridden here are passed to the active levels, lowest
 * first. Loading sets the definition again and renews the sums, which are not saved.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The kingdom that the invaders serve. Its chosen level brings the changes of all levels up to it.</summary>
public sealed class Adversary : GameModifier
{
    private List<AdversaryLevel> _adversaryLevels = [];
    [NotSaved] private int? _townMaxHealthAdjustment;
    [NotSaved] private int? _cityMaxHealthAdjustment;

    public Adversary(AdversaryDefinition definition, int? level)
        : base(definition)
    {
        // The base constructor has already called SetDefinition, so the levels exist by now and
        // can be counted. The sums below depend on Level and must come after it.
        Level = LimitLevel(level);
        SetTownMaxHealthAdjustment();
        SetCityMaxHealthAdjustment();
    }

    /// <summary>From 1; none plays the adversary without levels.</summary>
    public int? Level { get; private set; }

    /// <summary>One for each level there is, chosen or not.</summary>
    public IReadOnlyList<AdversaryLevel> AdversaryLevels => _adversaryLevels;

    public AdversaryDefinition? AdversaryDefinition => BaseDefinition as AdversaryDefinition;
    public override string? Title => AdversaryDefinition?.Title;
    public string? ShortTitle => AdversaryDefinition?.ShortTitle;
    public string? StageIIEscalationTitle => AdversaryDefinition?.StageIIEscalationTitle;
    public string? StageIIEscalationBody => AdversaryDefinition?.StageIIEscalationBody;

    public int BaseDifficulty => 1;
    /// <summary>
    /// The difficulty of the chosen level alone, not a sum. Without a level nothing matches, no
    /// level is active, and the base difficulty of 1 holds.
    /// </summary>
    public int Difficulty => _adversaryLevels.Find(level => level.LevelNumber == Level)?.Difficulty ?? ActiveLevels.LastOrDefault()?.Difficulty ?? BaseDifficulty;

    public override int? TownMaxHealthAdjustment => _townMaxHealthAdjustment;
    public override int? CityMaxHealthAdjustment => _cityMaxHealthAdjustment;

    /// <summary>
    /// Takes levels by position, not by number, so the list must run from the lowest level up.
    /// Level 2 of 6 gives the first two.
    /// </summary>
    private IEnumerable<AdversaryLevel> ActiveLevels => _adversaryLevels.Take(Level ?? 0);

    public override void SetDefinition(BaseDefinition? definition)
    {
        base.SetDefinition(definition);
        _adversaryLevels = SetChildDefinitions(AdversaryDefinition?.AdversaryLevelDefinitions, _adversaryLevels);

        // A level compares its limit with the Level of its owner, so it needs the owner whenever
        // the list is set.
        foreach (var level in _adversaryLevels)
            level.SetOwnerAdversary(this);
    }

    public override void MakeSetupIslandAdjustments(Game game)
    {
        foreach (var level in ActiveLevels)
            level.MakeSetupIslandAdjustments(game);
    }

    public override void MakeSetupInvaderDeckAdjustments(Game game)
    {
        foreach (var level in ActiveLevels)
            level.MakeSetupInvaderDeckAdjustments(game);
    }

    public override void MakeSetupInvaderSlotsAdjustments(List<Location> invaderSlots)
    {
        foreach (var level in ActiveLevels)
            level.MakeSetupInvaderSlotsAdjustments(invaderSlots);
    }

    public override void MakeSetupStateAdjustments(List<State> states)
    {
        foreach (var level in ActiveLevels)
            level.MakeSetupStateAdjustments(states);
    }

    public override void MakeSetupFearPoolAdjustments(ref int fearRequiredForFearCard, int numberOfPlayers)
    {
        // Each level adds to the same running number, so the extra fear of all active levels piles
        // up.
        foreach (var level in ActiveLevels)
            level.MakeSetupFearPoolAdjustments(ref fearRequiredForFearCard, numberOfPlayers);
    }

    protected override void Deserialize()
    {
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(Identifier));
        SetTownMaxHealthAdjustment();
        SetCityMaxHealthAdjustment();
    }

    private void SetTownMaxHealthAdjustment() => _townMaxHealthAdjustment = SumOrNone(level => level.TownMaxHealthAdjustment);

    private void SetCityMaxHealthAdjustment() => _cityMaxHealthAdjustment = SumOrNone(level => level.CityMaxHealthAdjustment);

    private int? SumOrNone(Func<AdversaryLevel, int?> adjustmentOf)
    {
        // OfType drops the levels without an adjustment. None, 1 and 1 give 2; if all have none
        // the result is null, not 0.
        var adjustments = ActiveLevels.Select(adjustmentOf).OfType<int>().ToList();
        return adjustments.Count > 0 ? adjustments.Sum() : null;
    }

    private int? LimitLevel(int? level)
    {
        // With six levels, 8 is cut to 6. Zero, negative numbers and null all end as null, since a
        // comparison with null is false.
        if (level > _adversaryLevels.Count)
        {
            Log.Warning($"{Title} has no level {level}. Playing its highest level, {_adversaryLevels.Count}.");
            level = _adversaryLevels.Count;
        }

        return level > 0 ? level : null;
    }
}
