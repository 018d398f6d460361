using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What a piece has suffered, what it deals, and the damage that the player is assigning to it.
public partial class PieceView
{
    /// <summary>The part of the body that tilts.</summary>
    public Node? RotatingTransform;

    /// <summary>By damage taken, the undamaged body first. Both lists have the same length.</summary>
    public Vector3[] DamageRotations = [];
    public Vector3[] DamagePositions = [];

    /// <summary>One for each possible point of health above the normal.</summary>
    public ExtraHealthIndicator[] ExtraHealthIndicators = [];

    /// <summary>Shown once for each point that the player assigns, side by side around the origin.</summary>
    public Template<Graphic>? DamageSelectionIndicatorPrefab;

    /// <summary>In the same row: one for each point that the piece still bears.</summary>
    public Template<Graphic>? HealthLeftPrefab;
    public Vector3 DamageSelectionOrigin;
    public Vector3 DamageSelectionOffset;

    private const float BlowSize = 0.1f;
    private const float BlowDistance = 0.2f;

    private readonly List<Node> _damageSelectionIndicators = [];
    private readonly List<Node> _healthLeft = [];

    public void UpdateExtraHealthIndicators(bool animated)
    {
        if (_piece is not IslandPieceController piece)
            return;

        int extra = piece.MaxHealth - piece.NormalMaxHealth;
        var camera = ExtraHealthIndicators.Length > 0 && extra > 0 ? FindIslandView()?.Camera : null;

        for (int i = 0; i < ExtraHealthIndicators.Length; i++)
        {
            var indicator = ExtraHealthIndicators[i];
            indicator.Node.SetActive(i < extra);
            indicator.ShowDamaged(false);

            if (camera != null)
                indicator.FaceCamera(camera);
        }
    }

    public virtual void ShowDamage(bool animated)
    {
        if (RotatingTransform == null || DamageRotations.Length == 0 || _piece is not IslandPieceController piece)
            return;

        int worst = DamageRotations.Length - 1;
        int tilt = Math.Clamp(piece.DamageTaken, 0, worst);
        Tilt(RotatingTransform, DamageRotations[tilt], DamagePositions[tilt], animated);

        if (animated && piece.DamageTaken > 0)
            EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceTakeDamage);

        FindPlacement()?.UpdatePieceView(this, animated);

        if (piece.MaxHealth <= piece.NormalMaxHealth)
            return;

        // The body can't tilt any further: the rest shows on the extra health.
        for (int i = 0; i < ExtraHealthIndicators.Length; i++)
            ExtraHealthIndicators[i].ShowDamaged(i < piece.DamageTaken - worst);
    }

    /// <summary>A short blow. Nothing waits for it.</summary>
    public void AnimateDealingDamage()
    {
        if (Image != null)
            Node.PunchScale(BlowSize, 0.4f);
        else
            Node.PunchMove(Upwards(BlowDistance), 0.2f);
    }

    /// <summary>While the player deals damage he sees what the piece bears. Until the question has ended.</summary>
    /// <param name="health">Without the damage that he is assigning.</param>
    public void ShowHealthLeft(int health)
    {
        if (HealthLeftPrefab == null || _healthLeft.Count == health)
            return;

        RemoveAll(_healthLeft);

        for (int i = 0; i < health; i++)
            _healthLeft.Add(AddMarker(HealthLeftPrefab));

        ArrangeMarkers();
    }

    public void AddDamageSelectionIndicator()
    {
        if (DamageSelectionIndicatorPrefab == null)
            return;

        var marker = AddMarker(DamageSelectionIndicatorPrefab);
        EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceAddDamage);
        _damageSelectionIndicators.Add(marker);
        ArrangeDamageSelection();
    }

    /// <summary>The player has taken the last point back.</summary>
    public void RemoveDamageSelectionIndicator()
    {
        if (_damageSelectionIndicators.Count == 0)
            return;

        _damageSelectionIndicators[^1].Destroy();
        _damageSelectionIndicators.RemoveAt(_damageSelectionIndicators.Count - 1);
        ArrangeDamageSelection();
    }

    private void ArrangeDamageSelection()
    {
        ArrangeMarkers();
        SpreadOverSlots();
    }

    /// <summary>Each point of damage stands in the place of the health that it takes.</summary>
    private void ArrangeMarkers()
    {
        int damage = _damageSelectionIndicators.Count, places = Math.Max(damage, _healthLeft.Count);

        for (int i = 0; i < places; i++)
        {
            var place = DamageSelectionOrigin + DamageSelectionOffset * (i - (places - 1) / 2f);

            if (i < damage)
                _damageSelectionIndicators[i].LocalPosition = place;

            if (i >= _healthLeft.Count)
                continue;

            _healthLeft[i].LocalPosition = place;
            _healthLeft[i].SetActive(i >= damage);
        }
    }

    private Node AddMarker(Template<Graphic> template)
    {
        var marker = template.Create(Node).Node;

        // The template's root may be a holder around the picture.
        while (marker.Parent != Node)
            marker = marker.Parent!;

        if (marker.Get<Billboard>() is { } billboard)
            billboard.Camera = FindIslandView()?.Camera;

        return marker;
    }

    private void RemoveDamageSelectionIndicators()
    {
        RemoveAll(_damageSelectionIndicators);
        RemoveAll(_healthLeft);
    }

    private static void RemoveAll(List<Node> markers)
    {
        foreach (var marker in markers)
            marker.Destroy();

        markers.Clear();
    }

    /// <summary>On the flat map, pieces of one kind stand apart by the damage that the player is assigning.</summary>
    private void SpreadOverSlots()
    {
        if (FindPlacement() is not { } placement || placement.GetSlotForPiece(_piece) is not { } own || _piece is not IslandPieceController { OwnerLandController: { } land } piece)
            return;

        bool isAlone = land.AllIslandPieceControllers.Count(other => other.IslandPieceType == piece.IslandPieceType) < 2;
        int index = Array.IndexOf(placement.Slots, own) + _damageSelectionIndicators.Count;
        var slot = placement.Slots[Math.Min(index, placement.Slots.Length - 1)];

        if (isAlone || slot == FindPlacementSlot())
            return;

        Log.Debug("Next slot: " + slot.Node.Name);
        slot.AddPieceView(this, updateCountLabels: true);
        Node.MoveTo(Vector3.Zero, GameConstants.DamageMoveDuration);
    }

    private static void Tilt(Node body, Vector3 rotation, Vector3 position, bool animated)
    {
        if (animated)
        {
            body.TurnToEuler(rotation, GameConstants.DamageRotationDuration);
            body.MoveTo(position, GameConstants.DamageRotationDuration);
            return;
        }

        Tweens.Kill(body);
        body.LocalEuler = rotation;
        body.LocalPosition = position;
    }
}
