namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Powers became fast or slow, fell back to what is printed, or came under the special rule of a spirit.</summary>
public sealed class ModifyPowersJournalEntry(
    Game game, BaseModel? modifySource, IEnumerable<Power>? powersModified, bool resetPower, bool? modifiedSpeed, Spirit? modifyingSpiritRule)
    : JournalEntry(game)
{
    private readonly List<Power> _powersModified = powersModified?.ToList() ?? [];

    public readonly BaseModel? ModifySource = modifySource;
    public readonly bool ResetPower = resetPower;

    /// <summary>True is fast; none when the speed stays.</summary>
    public readonly bool? ModifiedSpeed = modifiedSpeed;
    public readonly Spirit? ModifyingSpiritRule = modifyingSpiritRule;

    public IReadOnlyList<Power> PowersModified => _powersModified;

    public override string ToString() =>
        $"{nameof(ModifyPowersJournalEntry)}: ModifySource:{ModifySource?.Title} ResetPower: {ResetPower} ModifiedSpeed: {ModifiedSpeed} "
        + $"ModifyingSpiritRule: {ModifyingSpiritRule?.Title} ModifiedPowers: {PowersModified.ToCommaList()}";
}
