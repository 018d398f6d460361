using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The panel lies on free water. Where there is none, it hides no more of the targets than it must, and gives way to the pointer.
public partial class AimedPowerPanel
{
    private const float AsideAlpha = 0.2f, AsideDuration = 0.15f;

    /// <summary>Where an island leaves little water, the words may be a little smaller.</summary>
    private static readonly float[] Sizes = [1, 0.9f];

    private readonly List<ElementOptionView> _options = [];
    private bool _isAside;
    private UsePowerActivationView? _view;
    private HashSet<PowerTargetController> _targets = [];

    /// <summary>Of the drawer with the hints, when the panel found its place.</summary>
    private Vector2 _hints;

    private HintPanel? Hints => _view?.GameViewController.HintPanel;
    private Vector2 HintSize => Hints is { } hints ? new(hints.Node.Rect!.Size.X, hints.HintParent.Rect!.Size.Y) : default;

    public override void Step()
    {
        base.Step();

        // What to do now is written only after the power was clicked.
        if (_hints != HintSize)
            Place();

        bool isAside = GivesWay();

        if (_isAside == isAside)
            return;

        _isAside = isAside;
        Tweens.Kill(Group);
        Group.FadeTo(isAside ? AsideAlpha : 1, AsideDuration);
    }

    private bool GivesWay() => ChoicesBehind.IsUnderPointer(Node) && !IsOnOption() && ChoicesBehind.IsAny(Group);

    /// <summary>There the player leaves out a threshold.</summary>
    private bool IsOnOption()
    {
        for (int i = 0; _canLeaveOut && i < _options.Count; i++)
            if (_options[i].IgnoreToggle is { Node.IsActiveInScene: true } && ChoicesBehind.IsUnderPointer(_options[i].Node))
                return true;

        return false;
    }

    private void Place()
    {
        const float targetWeight = 8, sizeWeight = 0.1f;
        _hints = HintSize;
        var ground = _view!.IslandView is { } island ? FindGround(island, _targets).ToList() : [];
        var places = from size in Sizes
                     from isHigh in new[] { false, true }
                     from side in new[] { 0, 1 }
                     select (size, isHigh, side);
        var best = places.MinBy(place =>
        {
            PlaceAt(place.size, place.isHigh, place.side);
            int hidden = ground.Sum(point => IsCovering(point.Place) ? point.IsTarget ? (int)targetWeight : 1 : 0);
            return hidden / Math.Max(1f, ground.Count) + (1 - place.size) * sizeWeight;
        });
        PlaceAt(best.size, best.isHigh, best.side);
    }

    private void PlaceAt(float size, bool isHigh, int side)
    {
        Node.LocalScale = new(size);
        Rect!.Pin(new(side, isHigh ? 1 : 0));

        // Spirits lie on one side of the island, the strip with the hints on the other.
        float distance = isHigh == _room.HasSpiritsBelow ? FindStripHeight(size, side) : isHigh ? _room.Above : _room.Below;
        Rect.AnchoredPosition = new(side == 0 ? Rim : -Rim, isHigh ? -distance : distance);
    }

    /// <summary>Beside the hints there is more room than above them.</summary>
    private float FindStripHeight(float size, int side)
    {
        const float gap = 16, handle = 40;
        float height = HudTemplate.Height + gap;
        float shift = Hints?.Node.Rect!.AnchoredPosition.X ?? 0;
        float beside = (Node.Parent!.Rect!.Size.X - _hints.X) / 2 + (side == 0 ? shift : -shift) - handle;
        return Rim + Rect!.Size.X * size < beside ? height : height + _hints.Y + gap;
    }

    private bool IsCovering(Vector2 point) => Rect!.Local.Contains((point - new Vector2(Node.Position.X, Node.Position.Y)) / Node.LocalScale.X);

    /// <summary>Points all over the lands, as they are seen now.</summary>
    private static IEnumerable<(Vector2 Place, bool IsTarget)> FindGround(IslandView island, HashSet<PowerTargetController> targets)
    {
        const int steps = 7;

        foreach (var view in island.Boards.SelectMany(static board => board.LandViews))
        {
            var area = view.FindGround();
            float height = Vector3.Transform(view.GetCenterLocalPosition(), view.Node.World).Z;

            for (int i = 0; i < steps * steps; i++)
            {
                var point = area.Low + area.Size * (new Vector2(i % steps, i / steps) + new Vector2(0.5f)) / steps;

                if (area.Contains(point))
                    yield return (See(island, new(point, height)), targets.Contains(view.Land));
            }
        }
    }

    private static Vector2 See(IslandView island, Vector3 point)
    {
        var seen = Camera.Interface.ToWorld((island.Camera ?? Camera.Interface).ToScreen(point), 0);
        return new(seen.X, seen.Y);
    }
}
