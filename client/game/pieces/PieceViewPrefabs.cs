using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The templates of one style, one for each kind of piece. Other pieces are not shown.</summary>
public sealed class PieceViewPrefabs
{
    public Template<ExplorerView>? ExplorerPrefab;
    public Template<TownView>? TownPrefab;
    public Template<CityView>? CityPrefab;
    public Template<ZezirView>? ZezirPrefab;
    public Template<PresenceView>? PresencePrefab;
    public Template<BlightView>? BlightPrefab;
}
