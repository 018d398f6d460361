using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Small solid bodies of few faces, with their colours in the corners. All of them lean back a little, so that one sees more than their tops.</summary>
internal sealed partial class SceneryModels(BoardPalette palette)
{
    /// <summary>So many variants of each kind.</summary>
    private const int Shades = 4;

    /// <summary>Faces with this normal keep the colours they are painted in.</summary>
    private static readonly Vector3 Lit = PieceShapes.TowardsLight;

    // Rock in the light, and on the other side.
    private static readonly Color Bright = Color.Hex("FFF4DC");
    private static readonly Color Dark = Color.Hex("1A2444");

    private static readonly Color Night = Color.Hex("0A3A38");
    private static readonly Color Sun = Color.Hex("E8FFB0");
    private static readonly Color Snow = Color.Hex("FDFBFF");
    private static readonly Color Wood = Color.Hex("6B4630");

    private readonly Dictionary<(SceneryKind Kind, int Shade), Mesh> _known = [];

    /// <summary>Everything on the ground at the given height.</summary>
    public Mesh Build(IEnumerable<SceneryItem> items, float ground) => Mesh.Build(builder =>
    {
        foreach (var item in items)
            builder.Add(Find(item), Matrix4x4.CreateScale(item.Size) * Matrix4x4.CreateTranslation(new(item.Place, ground)));
    });

    private Mesh Find(SceneryItem item)
    {
        int shade = Math.Min(Shades - 1, (int)(item.Shade * Shades));

        if (!_known.TryGetValue((item.Kind, shade), out var mesh))
            _known[(item.Kind, shade)] = mesh = PieceShapes.Build(builder => Build(builder, item.Kind, shade / (Shades - 1f)));

        return mesh;
    }

    /// <summary>A body of height 1.</summary>
    private void Build(MeshBuilder b, SceneryKind kind, float shade)
    {
        switch (kind)
        {
            case SceneryKind.RoundTree:
                BuildRoundTree(b, shade);
                break;
            case SceneryKind.Palm:
                BuildPalm(b, shade);
                break;
            case SceneryKind.Cypress:
                BuildCypress(b, shade);
                break;
            case SceneryKind.Parasol:
                BuildParasol(b, shade);
                break;
            case SceneryKind.Peak:
                BuildPeak(b, shade, width: 0.56f, snow: 0.64f);
                break;
            case SceneryKind.Horn:
                BuildPeak(b, shade, width: 0.4f, snow: 0.7f);
                break;
            case SceneryKind.Mesa:
                BuildMesa(b, shade);
                break;
            case SceneryKind.Reeds:
                BuildReeds(b, shade);
                break;
            case SceneryKind.Lotus:
                BuildLotus(b, shade);
                break;
            case SceneryKind.Boulder:
                BuildBoulder(b, shade);
                break;
            case SceneryKind.StandingStone:
                BuildStandingStone(b, shade);
                break;
            case SceneryKind.DuneGrass:
                BuildGrass(b, shade);
                break;
        }
    }
}
