using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Meshes are closed, look outwards and can be hit.</summary>
public class MeshTests
{
    private static readonly Vector2[] Square = [new(0, 0), new(4, 0), new(4, 4), new(0, 4)];
    private static readonly Vector2[] WithPointsOnItsSides = [new(0, 0), new(2, 0), new(4, 0), new(4, 4), new(1, 4), new(0, 4), new(0, 1)];
    private static readonly Vector2[] Comb = [new(0, 0), new(6, 0), new(6, 5), new(5, 5), new(5, 1), new(4, 1), new(4, 5), new(3, 5), new(3, 1), new(1, 1), new(1, 5), new(0, 5)];
    private static readonly Vector2[] Arrow = [new(0, 0), new(4, 2), new(0, 4), new(1, 2)];

    public static TheoryData<Vector2[], float> Outlines => new()
    {
        { Square, 16 },
        { WithPointsOnItsSides, 16 },
        { Comb, 6 + 4 * 3 },
        { [.. Comb.Reverse()], 6 + 4 * 3 },
        { Arrow, 6 }
    };

    /// <summary>The triangles cover the outline exactly: equal area, nothing turned over, nothing outside.</summary>
    [Theory]
    [MemberData(nameof(Outlines))]
    public void APolygonFillsAnyOutline(Vector2[] outline, float area)
    {
        var mesh = Mesh.Build(b => b.Polygon(outline, 0.5f, Color.White));
        float sum = 0;

        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]].Place, mesh.Vertices[mesh.Indices[i + 1]].Place, mesh.Vertices[mesh.Indices[i + 2]].Place);
            float part = Vector3.Cross(b - a, c - a).Z / 2;
            Assert.True(part > 0);
            sum += part;
        }

        Assert.Equal(area, sum, 3);
        Assert.Equal(0.5f, mesh.Center.Z);
    }

    [Fact]
    public void ARayHitsTheCombBetweenItsTeethOnlyOutside()
    {
        var mesh = Mesh.Build(b => b.Polygon(Comb, 0, Color.White));

        foreach (var (x, y, isHit) in ((float, float, bool)[])[(0.5f, 3, true), (2, 3, false), (2, 0.5f, true), (3.5f, 4.9f, true), (4.5f, 3, false), (7, 1, false)])
            Assert.Equal(isHit, mesh.Hit(new(x, y, 10), -Vector3.UnitZ) != null);
    }

    [Fact]
    public void ABodyThatLeansKeepsItsFootAndItsFacesStillLookOutwards()
    {
        var mesh = Mesh.Build(b =>
        {
            b.Block(default, new(1, 1, 2), Color.White);
            b.Lean(0.5f, 1.1f);
        });

        Assert.Equal(new Vector3(-0.5f, -0.5f, 0), mesh.Minimum);
        Assert.Equal(new Vector3(0.5f, 0.5f + 1, 2.2f), mesh.Maximum);

        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            var face = Vector3.Normalize(Vector3.Cross(b.Place - a.Place, c.Place - a.Place));
            Assert.Equal(1, Vector3.Dot(face, a.Normal), 4);
            Assert.True(Vector3.Dot(face, a.Place - mesh.Center) > 0);
        }
    }

    /// <summary>Both ways round, the line runs inside the outline.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARibbonRunsInsideTheOutline(bool isReversed)
    {
        var outline = isReversed ? Square.Reverse().ToArray() : Square;
        var mesh = Mesh.Build(b => b.Ribbon(outline, 0, inset: 0.5f, width: 0.25f, Color.White));

        Assert.Equal(new Vector3(0.25f, 0.25f, 0), mesh.Minimum);
        Assert.Equal(new Vector3(3.75f, 3.75f, 0), mesh.Maximum);
        Assert.NotNull(mesh.Hit(new(0.5f, 2, 1), -Vector3.UnitZ));
        Assert.Null(mesh.Hit(new(2, 2, 1), -Vector3.UnitZ));
    }
}
