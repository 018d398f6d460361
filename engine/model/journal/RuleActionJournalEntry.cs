namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A rule action began. All entries up to the next of this kind belong to it.</summary>
public sealed class RuleActionJournalEntry(Game game, RuleActionType ruleActionType, BaseModel? source)
    : JournalEntry(game)
{
    public RuleActionType RuleActionType { get; } = ruleActionType;
    public BaseModel? Source { get; } = source;

    public override string ToString() => $"[{nameof(RuleActionJournalEntry)}: RuleActionType={RuleActionType} Source={Source}]";
}
