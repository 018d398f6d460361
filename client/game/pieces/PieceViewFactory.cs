using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes the view of a piece, solid or flat.</summary>
public static class PieceViewFactory
{
    private static PieceViewPrefabs? _pieceViewPrefabs2D;
    private static PieceViewPrefabs? _pieceViewPrefabs3D;

    private static PieceViewPrefabs PieceViewPrefabs2D => _pieceViewPrefabs2D ??= FlatPieces.CreatePrefabs();
    private static PieceViewPrefabs PieceViewPrefabs3D => _pieceViewPrefabs3D ??= SolidPieces.CreatePrefabs();

    /// <summary>None for a piece that has no form of its own, such as a token.</summary>
    public static PieceView? CreatePieceView(PieceController piece, Node parent, bool use3D)
    {
        if (Create(piece, parent, use3D ? PieceViewPrefabs3D : PieceViewPrefabs2D) is not { } view)
        {
            Log.Warning("Prefab for piece view is null!");
            return null;
        }

        view.Configure(piece, true);
        view.Node.Name = "PieceView " + piece.Identifier;
        return view;
    }

    /// <summary>Ask before a spot is given to a piece.</summary>
    public static bool HasView(PieceController piece) => piece.IsBlight || piece.IsPresence || piece.IsIslandPiece;

    private static PieceView? Create(PieceController piece, Node parent, PieceViewPrefabs prefabs) => piece switch
    {
        { IsBlight: true } => prefabs.BlightPrefab?.Create(parent),
        { IsCity: true } => prefabs.CityPrefab?.Create(parent),
        { IsZezir: true } => prefabs.ZezirPrefab?.Create(parent),
        { IsExplorer: true } => prefabs.ExplorerPrefab?.Create(parent),
        { IsPresence: true } => prefabs.PresencePrefab?.Create(parent),
        { IsTown: true } => prefabs.TownPrefab?.Create(parent),
        _ => null,
    };
}
