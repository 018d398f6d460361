using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Short ways for pieces to come and to travel: invaders by weight, the Zezir and the spirits by light, blight out of the ground.</summary>
internal static class PieceMotion
{
    public const float Arrival = 0.45f;

    private const float DropHeight = 0.8f;
    private const float DropTime = 0.22f;
    private const float HopHeight = 0.7f;
    private const float Depth = 0.55f;

    public static void Arrive(PieceView view)
    {
        EffectsHelper.PlayEffect(FindSound(view.Piece));

        if (view.Rect != null || view.Piece.IsZezir || view.Piece.IsPresence)
            Grow(view.Node);
        else if (view.Piece.IsBlight)
            Rise(view.Node);
        else
            Drop(view);
    }

    /// <summary>From where it stands now, in a bow.</summary>
    public static void Go(PieceView view, Vector3 local, float duration)
    {
        EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceMoveLong);
        Tweens.Kill(view.Node);
        view.Node.LocalScale = Vector3.One;

        if (view.Rect != null)
        {
            view.Node.MoveTo(local, duration);
            return;
        }

        var start = view.Node.LocalPosition;
        view.Value(0, 1, duration, share => view.Node.LocalPosition = Vector3.Lerp(start, local, share) + new Vector3(0, 0, HopHeight * MathF.Sin(MathF.PI * share)));
    }

    private static void Grow(Node node)
    {
        node.LocalScale = new(0.05f);
        node.ScaleTo(1, Arrival);
    }

    private static void Rise(Node node)
    {
        var place = node.LocalPosition;
        node.LocalPosition = place with { Z = place.Z - Depth };
        node.MoveTo(place, Arrival).With(Ease.CubicOut);
    }

    private static void Drop(PieceView view)
    {
        const float bounce = 0.12f;
        var place = view.Node.LocalPosition;
        view.Value(1, 0, DropTime, height => view.Node.LocalPosition = place with { Z = place.Z + DropHeight * height })
            .With(Ease.CubicIn)
            .Then(() => view.Node.PunchMove(new(0, 0, bounce), Arrival - DropTime, vibrato: 2, elasticity: 0));
    }

    private static string FindSound(PieceController piece) => piece switch
    {
        { IsExplorer: true } => GameConstants.EffectExplore,
        { IsTown: true } => GameConstants.EffectBuildTown,
        { IsCity: true } => GameConstants.EffectBuildCity,
        { IsZezir: true } => GameConstants.EffectZezirAdd,
        { IsBlight: true } => GameConstants.EffectBlightAdd,
        _ => GameConstants.EffectPieceEndDrag,
    };
}
