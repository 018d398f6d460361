/*
 * Records how much defence a land has and what gave it; nothing here changes the amount
 * afterwards, so further defence needs another object.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Defence that protects a land until time passes.</summary>
public class Defend(BaseModel? source, Land ownerLand, int amount) : BaseModel
{
    public Land OwnerLand { get; private set; } = ownerLand;
    public BaseModel? Source { get; private set; } = source;
    public int Amount { get; private set; } = amount;

    public override string? Title => $"{OwnerLand}-Defend-{Amount}";

    public override string ToString() => $"[Defend: Source={Source}, OwnerLand={OwnerLand}, Amount={Amount}]";
}
