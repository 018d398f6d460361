using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The words in which powers are written. Each starts its work at once: yield it on the same line, never keep it for later.
// All words have the same order: land, number, kinds of piece. Only fear and damage begin with the amount.
public partial class PowerController
{
    protected static readonly PieceKind Explorer = PieceKind.Explorer;
    protected static readonly PieceKind Town = PieceKind.Town;
    protected static readonly PieceKind City = PieceKind.City;
    protected static readonly PieceKind Zezir = PieceKind.Zezir;
    protected static readonly PieceKind Invader = PieceKind.Invader;
    protected static readonly PieceKind Blight = PieceKind.Blight;
    protected static readonly PieceKind Beast = PieceKind.Beast;
    protected static readonly PieceKind Wild = PieceKind.Wild;
    protected static readonly PieceKind Disease = PieceKind.Disease;
    protected static readonly PieceKind Strife = PieceKind.Strife;

    /// <summary>The spirit with the power. It also answers the questions, unless <see cref="LetDecide"/> says otherwise.</summary>
    protected SpiritController Owner => OwnerSpiritController!;

    /// <summary>The lands that the last push has led to, in order and each once.</summary>
    protected IReadOnlyList<LandController> LandsPushedInto { get; private set; } = [];

    /// <summary>Whether the use has the elements for the stronger effect. Ask where the text says so: steps before may change the answer.</summary>
    protected bool Threshold(int option = 0) => ShouldUseElementalThreshold(Now.Target, Now.Elements, option);

    /// <summary>For the few texts that count elements instead of naming a threshold.</summary>
    protected int CountElements(ElementType element) => Owner.GetNumberOfElements(element, Now.Elements);

    protected IReadOnlyList<LandController> Adjacent(LandController land) => land.GetAdjacentLands(Now.Source);

    protected Handle Fear(int amount, LandController? land = null) => Run(Rules.GenerateFear(Now.Source, amount, land ?? Now.Land));

    /// <summary>The player spreads it over the invaders of the land, or over the named kinds.</summary>
    protected Handle Damage(int amount, LandController? land = null, params PieceKind[] kinds) =>
        Run(Rules.DistributeDamage(Now.Source, [this], amount, land ?? Here, kinds.Length == 0 ? null : PieceKind.AnyOf(kinds)));

    /// <summary>The player spreads it over the invaders of all the lands.</summary>
    protected Handle DamageAcross(IReadOnlyCollection<LandController> lands, int amount) =>
        Run(Rules.DistributeDamage(Now.Source, [this], amount, targetCriteria: piece => piece.IsInvader && piece.IsInLand(lands.Contains)));

    /// <summary>The full amount to every piece of the kinds.</summary>
    protected Handle DamageEach(LandController land, int amount, params PieceKind[] kinds) =>
        Do(Rules.DealDamage(Now.Source, this, land, amount, PieceKind.AnyOf(kinds)));

    protected Handle Defend(LandController land, int amount) => Do(Rules.DefendLand(Now.Source, land, amount));

    protected Handle Defend(IEnumerable<LandController> lands, int amount) => Do(Rules.DefendLands(Now.Source, [.. lands], amount));

    /// <summary>Exactly the number, or all when there are fewer.</summary>
    protected Handle Push(LandController land, int number, params PieceKind[] kinds) => Run(PushBetween(land, number, number, kinds));

    protected Handle PushUpTo(LandController land, int most, params PieceKind[] kinds) => Run(PushBetween(land, 0, most, kinds));

    /// <summary>As many as the player likes.</summary>
    protected Handle PushAny(LandController land, params PieceKind[] kinds) => Run(PushBetween(land, null, null, kinds));

    /// <summary>Exactly the number, or all when there are fewer in the lands around.</summary>
    protected Handle Gather(LandController land, int number, params PieceKind[] kinds) =>
        Run(Rules.ActivateGather(Now.Source, Now.Decider, land, PieceKind.AnyOf(kinds), number, number));

    protected Handle GatherUpTo(LandController land, int most, params PieceKind[] kinds) =>
        Run(Rules.ActivateGather(Now.Source, Now.Decider, land, PieceKind.AnyOf(kinds), 0, most));

    /// <summary>The player picks the pieces; all when there are fewer.</summary>
    protected Handle Destroy(LandController land, int number, params PieceKind[] kinds) =>
        Run(Rules.DestroyPieces(Now.Source, Now.Decider, land, number, PieceKind.AnyOf(kinds), PieceKind.GetText(kinds)));

    protected Handle DestroyAll(LandController land, params PieceKind[] kinds) =>
        Do(Rules.DestroyPieces(Now.Source, land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)).ToList()));

    /// <summary>A strife goes onto an invader that the player picks.</summary>
    protected Handle Add(LandController land, int number, PieceKind kind)
    {
        if (kind.IslandPieceType is { } pieceType)
            return Do(Rules.AddIslandPieces(Now.Source, pieceType, [land], number));

        return Run(kind.TokenType switch
        {
            TokenType.Beast => Rules.AddBeasts(Now.Source, land, number),
            TokenType.Wild => Rules.AddWilds(Now.Source, land, number),
            TokenType.Disease => Rules.AddDiseases(Now.Source, land, number),
            TokenType.Strife => Rules.AddStrifes(Now.Source, land, number, allowRepeats: true),
            _ when kind == Blight => Rules.AddBlight(Now.Source, land, numberOfBlight: number),
            _ => throw new ArgumentException($"{kind.Text} can't be added to a land."),
        });
    }

    /// <summary>Out of the game without fear. The player picks the pieces, except for blight.</summary>
    protected Handle Remove(LandController land, int number, PieceKind kind) => kind == Blight
        ? Do(Rules.RemoveBlight(Now.Source, land, number))
        : WithPieces(
            number, land.PieceControllersInPlay.Where(kind.Includes), SelectPieceReason.RemovePiece,
            piece => Do(Rules.RemoveIslandPieces(Now.Source, [piece])), kind.Text);

    /// <summary>The new pieces take over the damage of the old one.</summary>
    protected Handle Replace(PieceController piece, int number, PieceKind kind) => kind.TokenType is { } tokenType
        ? Do(Rules.ReplacePieces(Now.Source, piece, tokenType, number))
        : Do(Rules.ReplacePieces(Now.Source, piece, kind.IslandPieceType!.Value, number));

    /// <summary>Neither a push nor a gather.</summary>
    protected Handle Move(IEnumerable<PieceController> pieces, LandController land) => Do(Rules.MovePieces(Now.Source, [.. pieces], land));

    private LandController Here =>
        Now.Land ?? throw new InvalidOperationException($"{Identifier} has a spirit as its target: name the land.");

    private Routine PushBetween(LandController land, int? least, int? most, PieceKind[] kinds)
    {
        var prompts = new List<PushPiecesActivation>();
        yield return Run(Rules.ActivatePush(Now.Source, Now.Decider, land, PieceKind.AnyOf(kinds), least, most, prompts));
        LandsPushedInto = [.. GetLandsPushedInto(prompts) ?? []];
    }
}
