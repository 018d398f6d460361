using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>What a position consists of, place by place, so that two moments of a game can be compared. It takes no longer than an action.</summary>
internal sealed class Snapshot
{
    private readonly Dictionary<object, int> _parts = [];

    public Snapshot(GameController rules)
    {
        foreach (var place in rules.LocationControllers)
            _parts[place] = Add(place);

        foreach (var land in rules.IslandController.LandControllers)
            _parts[land] = HashCode.Combine(_parts[land], land.DamageTaken, land.DefenseValue);

        foreach (var spirit in rules.SpiritControllers)
        {
            int elements = spirit.Spirit.Elements.Values.Aggregate(0, HashCode.Combine);
            _parts[spirit] = HashCode.Combine(spirit.RemainingCardPlays, elements);
            _parts[spirit.Spirit] = spirit.Energy;
        }

        foreach (var effect in rules.StatusEffectControllers)
            _parts[effect] = effect.NumberOfUses ?? -1;

        _parts[rules] = HashCode.Combine(rules.FearGenerated, rules.TerrorLevel);
    }

    /// <summary>What has come of a power besides its price: energy, and effects that allowed the use and are used up by it.</summary>
    public IEnumerable<object> FindGains(Snapshot later, UsePowerAction use) =>
        FindChanges(later).Where(change => change != use.SpiritUsingPower?.Spirit && !(change is StatusEffectController && _parts.ContainsKey(change)));

    /// <summary>
    /// Places, spirits and lasting effects that aren't as they were, the models of spirits for their energy, and the rules themselves for fear.
    /// </summary>
    public IEnumerable<object> FindChanges(Snapshot later) =>
        _parts.Keys.Union(later._parts.Keys).Where(part => !_parts.TryGetValue(part, out int before) || !later._parts.TryGetValue(part, out int after) || before != after);

    /// <summary>In whatever order they lie, except for the one on top.</summary>
    private static int Add(LocationController place)
    {
        int sum = 0;

        foreach (var piece in place.Location.Pieces)
            sum += piece is Engine.Model.IslandPiece body ? HashCode.Combine(piece, body.DamageTaken, body.MaxHealth, body.NumberOfStrifes) : HashCode.Combine(piece);

        foreach (var card in place.Location.Cards)
            sum += HashCode.Combine(card, card.IsFlipped);

        return HashCode.Combine(sum, place.Location.TopCard);
    }
}
