using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The badge of a land that is being ravaged, and where it and other signs find room.
public partial class EventMarks
{
    private readonly Dictionary<LandController, RavageBadge> _badges = [];

    /// <summary>In real seconds.</summary>
    private float _sinceSigns;

    public void BeginRavage(RavageAction ravage)
    {
        var land = ravage.LandBeingRavaged;
        SetActive(land);
        RemoveBadge(land);

        if (IslandView.FindLandView(land) is not { } view)
            return;

        // Blight may spread to a land beside it: the badge would hide who lives there. When Zezir strike back, it would hide what the invaders bear.
        int damage = Math.Max(0, ravage.TotalAmountOfDamage + (ravage.DamageAdjustment ?? 0));
        var badge = _badges[land] = new(_layer, view, damage, ravage.LandDefense) { IsInTheWay = () => _isChoosing || _causes.Count > 0 };
        _marks.Add(badge);
        PlaceSigns();
    }

    /// <summary>False as long as the number of the land is still to be read.</summary>
    public bool IsRavageRead(LandController land) => !_badges.TryGetValue(land, out var badge) || badge.IsRead;

    public void EndRavage(LandController land)
    {
        SetDone(land);

        if (_badges.Remove(land, out var badge))
            badge.Leave();
    }

    private void RemoveBadge(LandController land)
    {
        if (!_badges.Remove(land, out var badge))
            return;

        badge.Remove();
        _marks.Remove(badge);
    }

    /// <summary>The map may have come near, pieces may have moved, and the player may be asked for one that is hidden.</summary>
    private void FollowSigns()
    {
        const float interval = 0.2f;
        _sinceSigns += Clock.RealDelta;

        if (IslandView.IsFlying)
            _sinceSigns = interval;
        else if (_sinceSigns >= interval && HasSigns())
            PlaceSigns();
    }

    private bool HasSigns()
    {
        for (int i = 0; i < _marks.Count; i++)
            if (_marks[i] is LandSign)
                return true;

        return false;
    }

    private void PlaceSigns()
    {
        _sinceSigns = 0;
        var signs = _marks.OfType<LandSign>().Where(static sign => !sign.IsLeaving && !sign.Land.Node.IsDestroyed).ToList();

        if (signs.Count == 0)
            return;

        var room = new SignRoom(_layer, IslandView);

        foreach (var sign in signs)
            room.Place(sign);
    }
}
