using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A spot of a land where pieces stand. On the flat map it is the place of one kind of piece and has slots, so that equal ones share a count.</summary>
public class Placement : Component
{
    private const float MoveDuration = 0.3f;

    /// <summary>By damage taken; for presence, by the order of the spirits. Empty on solid boards.</summary>
    public PlacementSlot[] Slots = [];

    public PlacementSlot? GetSlotForPiece(PieceController? piece)
    {
        if (Slots.Length == 0)
            return null;

        return piece switch
        {
            IslandPieceController { DamageTaken: > 0 } hurt => GetSlotForDamage(hurt),
            PresenceController { GameController: { } game, OwnerSpiritController: { } spirit } => Slots[game.SpiritControllers.ToList().IndexOf(spirit)],
            _ => Slots[0],
        };
    }

    public PieceView? AddPieceView(PieceController piece, bool updateCountLabel) => GetSlotForPiece(piece)?.AddPieceView(piece, updateCountLabel);

    /// <summary>The view stays where it is in the world; whoever calls leads it home.</summary>
    public void AddPieceView(PieceView view, bool updateCountLabels)
    {
        if (GetSlotForPiece(view.Piece) is { } slot)
            slot.AddPieceView(view, updateCountLabels);
        else
            Take(view, Node);
    }

    /// <summary>Keeps the place in the world, but not the size: that is a matter of the land.</summary>
    internal static void Take(PieceView view, Node parent)
    {
        // A blow that it was just dealing would otherwise leave it larger or smaller for good.
        Tweens.Kill(view.Node);
        view.Node.SetParent(parent);
        view.Node.LocalScale = Vector3.One;
    }

    /// <summary>A piece that was hurt or healed joins its equals.</summary>
    public void UpdatePieceView(PieceView view, bool animated)
    {
        if (GetSlotForPiece(view.Piece) is not { } slot || view.FindPlacementSlot() == slot)
            return;

        slot.AddPieceView(view, updateCountLabels: true);
        view.Node.MoveTo(Vector3.Zero, animated ? MoveDuration : 0);
    }

    public void FixRotation()
    {
        foreach (var slot in Slots)
            slot.FixRotation();
    }

    private PlacementSlot GetSlotForDamage(IslandPieceController piece)
    {
        if (piece.DamageTaken < Slots.Length)
            return Slots[piece.DamageTaken];

        Log.Warning($"Piece {piece.Identifier} has damage {piece.DamageTaken} and there is no slot for it!");
        return Slots[0];
    }
}
