/*
 * Crowds each land that isn't ocean with one shared list of pieces, then adds either a spirit's
 * home or the defence badge with its effects. OnStarted makes the list once and passes it to Fill
 * for each land; the public fields, which must be set before that, decide what goes in. Apart from
 * this, each press of the pointer casts a ray from the camera and logs what it hits.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Fills all lands with the same pieces and badges: do they have room, and can they be told apart?</summary>
public class MapTest : Component, IStep
{
    private const int Defence = 2, Blight = 3, MostSpirits = 4, Presence = 2;

    // Set by the builder.
    public Camera Camera = null!;
    public IslandBoardView[] IslandBoardViews = [];
    public Template<SpiritHomeIndicator>? SpiritHomeIndicatorPrefab;
    public Template<DefendIndicator>? DefendIndicatorPrefab;

    /// <summary>Three pieces of each kind instead of one.</summary>
    public bool Overfill = true;
    public bool OnlyDefendIndicators;

    /// <summary>Shows nothing but the home of this spirit.</summary>
    public string TestSpiritHome = "";

    void IStep.Step()
    {
        if (!Pointer.WentDown())
            return;

        var (origin, direction) = Camera.Ray(Pointer.Position);

        if (World.Cast(origin, direction, out var hit, out _))
            Log.Debug("Click hit object: " + hit.Node.Name);
    }

    /// <summary>
    /// Needs at least one board whose island already has its game controller, since the rules of
    /// the first board make the pieces for all of them.
    /// </summary>
    protected override void OnStarted()
    {
        // Each land has views of its own, so all can show the same pieces.
        var pieces = CreatePieces(IslandBoardViews[0].IslandBoard.GameController!).ToList();

        foreach (var land in IslandBoardViews.Where(static board => board.IsLive).SelectMany(static board => board.LandViews).Where(static land => !land.Land.IsOcean))
            Fill(land, pieces);
    }

    /// <summary>
    /// A spirit's home wins over OnlyDefendIndicators: with both set, the list holds that spirit's
    /// presence and nothing else.
    /// </summary>
    private IEnumerable<PieceController> CreatePieces(GameController rules)
    {
        if (TestSpiritHome.Length > 0)
            return FindPresence(TestSpiritHome);

        if (OnlyDefendIndicators)
            return [];

        // At most 4 × 2 = 8 presence and 3 blight, then each piece type with damage 0, 1 and 2, or
        // just 0 without Overfill.
        return
        [
            .. GameConstants.AvailableSpirits.Take(MostSpirits).SelectMany(FindPresence),
            .. rules.BlightCardController!.BlightLocation.AllBlightPieceControllers.Take(Blight),
            .. Enum.GetValues<IslandPieceType>().SelectMany(type => Enumerable.Range(0, Overfill ? 3 : 1).Select(damage => CreatePiece(rules, type, damage))),
        ];
    }

    private static IEnumerable<PresenceController> FindPresence(string spirit) => LibraryCards.CreateSpirit(spirit).PresenceControllers.Take(Presence);

    /// <summary>As much of the damage as it bears.</summary>
    private static IslandPieceController CreatePiece(GameController rules, IslandPieceType type, int damage)
    {
        var piece = rules.CreateIslandPiece(type);
        // One health is left, so no piece is shown as destroyed: with a MaxHealth of 2, the
        // damages 0, 1 and 2 become 0, 1 and 1.
        piece.IslandPiece.SetDamageTaken(Math.Min(damage, piece.MaxHealth - 1));
        return piece;
    }

    private void Fill(LandView land, List<PieceController> pieces)
    {
        land.ShowLandNumber(true);

        foreach (var piece in pieces)
            land.AddPiece(piece, updateCountLabel: true);

        if (TestSpiritHome.Length > 0)
        {
            land.SpiritHomeIndicatorPrefab = SpiritHomeIndicatorPrefab;
            land.ShowSpiritHome(TestSpiritHome, animated: false);
            return;
        }

        land.DefendIndicator ??= DefendIndicatorPrefab!.Create(land.Node);
        land.DefendIndicator.ShowDefense(Defence);

        foreach (var effect in land.DefendIndicator.EffectIndicators)
        {
            effect.Node.SetActive(true);
            // Relies on a game that was created with a scenario, as TestIsland does.
            effect.Configure(land.Land.GameController!.ScenarioController!);
        }
    }
}
