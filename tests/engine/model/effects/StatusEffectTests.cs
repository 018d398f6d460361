using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The saved record of a status effect: its names and what its lists mean.</summary>
public class StatusEffectTests
{
    [Fact]
    public void ADefenceNamesThePiecesThatGrantIt()
    {
        var source = new FearCard(new());
        string[] titles =
        [
            new DefendStatusEffect(source, 2, 0, null, null, null).Title!,
            new DefendStatusEffect(source, 2, 0, [PieceType.Presence, PieceType.IslandPiece], null, null).Title!,
            new DefendStatusEffect(source, 0, 1, [PieceType.IslandPiece, PieceType.Token], [IslandPieceType.Zezir, IslandPieceType.Town], null).Title!,
        ];

        Assert.Equal(
            ["Pieces grant 2 Defense: Source-", "Presence, IslandPiece grant 2 Defense: Source-", "Zezir, Town, Token grant 0 Defense: Source-"],
            titles);
    }

    /// <summary>Whether a list is missing or empty means something to the rules: no limit, or nothing in it.</summary>
    [Fact]
    public void AMissingListStaysMissingOnlyWhereItMeansNoLimit()
    {
        var skip = new SkipInvaderActionsStatusEffect(null, null, 1, null, null);
        var cancel = new CancelActionStatusEffect(null, CancelActionType.Build, null, null, false, null, null, false, null, null, false);

        Assert.Empty(skip.StatesToSkip);
        Assert.Empty(skip.TargetTypesToAffect);
        Assert.Null(cancel.IslandPieceTypes);
        Assert.Null(cancel.TargetTypes);
        Assert.Equal(("SkipInvaderActionsStatusEffect--1", "CancelActionStatusEffect--"), (skip.Identifier, cancel.Identifier));
    }
}
