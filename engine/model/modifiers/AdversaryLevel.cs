using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One level of an adversary, with the changes that it adds to those of the levels below.</summary>
public sealed class AdversaryLevel : GameModifier
{
    public AdversaryLevel()
    {
    }

    public AdversaryLevel(AdversaryLevelDefinition definition)
        : base(definition)
    {
    }

    /// <summary>None only until the adversary has taken the level in.</summary>
    public Adversary? OwnerAdversary { get; private set; }

    public AdversaryLevelDefinition? AdversaryLevelDefinition => BaseDefinition as AdversaryLevelDefinition;
    public override string? Title => GameEffectTitle;
    public int LevelNumber => AdversaryLevelDefinition?.LevelNumber ?? 0;
    public int StageIFearCards => AdversaryLevelDefinition?.StageIFearCards ?? 0;
    public int StageIIFearCards => AdversaryLevelDefinition?.StageIIFearCards ?? 0;
    public int StageIIIFearCards => AdversaryLevelDefinition?.StageIIIFearCards ?? 0;
    public string? GameEffectTitle => AdversaryLevelDefinition?.GameEffectTitle;

    /// <summary>What holds at the level that is played: a higher one may lift a limit.</summary>
    public string? GameEffectBody => HasLimit ? $"{AdversaryLevelDefinition!.GameEffectBody} {AdversaryLevelDefinition.GameEffectLimit}" : AdversaryLevelDefinition?.GameEffectBody;
    public int Difficulty => AdversaryLevelDefinition?.Difficulty ?? 0;

    private bool HasLimit => AdversaryLevelDefinition?.GameEffectLimit != null && !(OwnerAdversary?.Level >= AdversaryLevelDefinition.GameEffectLimitEndsAtLevel);

    public void SetOwnerAdversary(Adversary adversary) => OwnerAdversary = adversary;
}
