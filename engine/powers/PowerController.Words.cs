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
    protected IReadOnlyList<PieceController> PushedPieces { get; private set; } = [];

    /// <summary>The pieces that the last damage has killed.</summary>
    protected IReadOnlyList<PieceController> Killed { get; private set; } = [];

    /// <summary>Whether the use has the elements for the stronger effect. Ask where the text says so: steps before may change the answer.</summary>
    protected bool Threshold(int option = 0) => ShouldUseElementalThreshold(Now.Target, Now.Elements, option);

    /// <summary>For the few texts that count elements instead of naming a threshold.</summary>
    protected int CountElements(ElementType element) => Owner.GetNumberOfElements(element, Now.Elements);

    protected IReadOnlyList<LandController> Adjacent(LandController land) => land.GetAdjacentLands(Now.Source);

    /// <summary>The lands in play with presence of the spirit.</summary>
    protected IReadOnlyList<LandController> LandsOf(SpiritController spirit) => [.. FindLandControllers(land => land.HasPresenceOfSpirit(spirit))];

    protected bool IsSacredTo(SpiritController spirit, LandController land) => Rules.DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting: false);

    /// <summary>A range that the text names, with all that lets the power reach further.</summary>
    protected int Reach(int range) => Rules.GetPowerRange(this, this, range)!.Value;

    protected Handle Fear(int amount, LandController? land = null) => Run(Rules.GenerateFear(Now.Source, amount, land ?? Now.Land));

    /// <summary>The player spreads it over the invaders of the land, or over the named kinds.</summary>
    protected Handle Damage(int amount, LandController? land = null, params PieceKind[] kinds) =>
        Run(SpreadDamage([this], amount, land ?? Here, kinds));

    /// <summary>The player spreads it over no more than the given number of pieces.</summary>
    protected Handle DamageFew(int amount, int mostTargets, LandController? land = null, params PieceKind[] kinds) =>
        Run(SpreadDamage([this], amount, land ?? Here, kinds, mostTargets));

    /// <summary>The spirit itself deals it, so nothing that makes powers stronger adds to it.</summary>
    protected Handle DamageBy(SpiritController spirit, int amount, LandController? land = null) => Run(SpreadDamage([spirit], amount, land ?? Here, []));

    /// <summary>Each of the pieces deals its own damage, or the given amount, to invaders of the land. None hits itself.</summary>
    protected Handle DamageFrom(IEnumerable<IslandPieceController> pieces, int? each = null, LandController? land = null)
    {
        var amounts = new OrderedDictionary<DamageSourceController, int> { [this] = 0 };

        foreach (var piece in pieces)
            amounts.Add(piece, each ?? piece.DamageToDeal ?? 0);

        return Run(SpreadDamage(damageSources: null, amounts.Values.Sum(), land ?? Here, [], amountsBySource: amounts));
    }

    /// <summary>The player spreads it over the invaders of all the lands.</summary>
    protected Handle DamageAcross(IReadOnlyCollection<LandController> lands, int amount) =>
        Run(Rules.DistributeDamage(Now.Source, [this], amount, targetCriteria: piece => piece.IsInvader && piece.IsInLand(lands.Contains)));

    /// <summary>The full amount to every piece of the kinds.</summary>
    protected Handle DamageEach(LandController land, int amount, params PieceKind[] kinds) => Run(DamageAll(land, amount, kinds));

    protected Handle Defend(LandController land, int amount) => Do(Rules.DefendLand(Now.Source, land, amount));

    protected Handle Defend(IEnumerable<LandController> lands, int amount) => Do(Rules.DefendLands(Now.Source, [.. lands], amount));

    /// <summary>Exactly the number, or all when there are fewer.</summary>
    protected Handle Push(LandController land, int number, params PieceKind[] kinds) => Run(PushBetween(land, number, number, kinds));

    protected Handle PushUpTo(LandController land, int most, params PieceKind[] kinds) => Run(PushBetween(land, 0, most, kinds));

    /// <summary>As many as the player likes.</summary>
    protected Handle PushAny(LandController land, params PieceKind[] kinds) => Run(PushBetween(land, null, null, kinds));

    /// <summary>Exactly the number, or all when there are fewer, and only into some of the lands around.</summary>
    protected Handle PushInto(IReadOnlyCollection<LandController> destinations, LandController land, int number, params PieceKind[] kinds) =>
        Run(PushPieces(land, land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)), number, number, destinations.Contains));

    /// <summary>Only these very pieces, as far as they are in the land. Without numbers as many as the player likes.</summary>
    protected Handle PushOf(
        IEnumerable<PieceController> pieces, LandController land, int? least = null, int? most = null, Func<LandController, bool>? into = null) =>
        Run(PushPieces(land, pieces.Where(piece => piece.IsInLand(land)), least, most, into));

    /// <summary>Exactly the number, or all when there are fewer in the lands around.</summary>
    protected Handle Gather(LandController land, int number, params PieceKind[] kinds) =>
        Run(Rules.ActivateGather(Now.Source, Now.Decider, land, PieceKind.AnyOf(kinds), number, number));

    protected Handle GatherUpTo(LandController land, int most, params PieceKind[] kinds) =>
        Run(Rules.ActivateGather(Now.Source, Now.Decider, land, PieceKind.AnyOf(kinds), 0, most));

    /// <summary>The player picks the pieces; all when there are fewer. <see cref="ChosenPieces"/> names them.</summary>
    protected Handle Destroy(LandController land, int number, params PieceKind[] kinds) => DestroyPicked(land, number, kinds, isOptional: false);

    protected Handle DestroyUpTo(LandController land, int most, params PieceKind[] kinds) => DestroyPicked(land, most, kinds, isOptional: true);

    protected Handle DestroyAll(LandController land, params PieceKind[] kinds) =>
        Do(Rules.DestroyPieces(Now.Source, land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)).ToList()));

    /// <summary>A strife goes onto an invader that the player picks.</summary>
    protected Handle Add(LandController land, int number, PieceKind kind) => Run(Rules.AddPieces(Now.Source, land, number, kind));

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

    /// <summary>All at once. It counts as a push only when the text says so.</summary>
    protected Handle Move(IEnumerable<PieceController> pieces, LandController land, bool isPush = false) =>
        Do(Rules.MovePieces(Now.Source, [.. pieces], land, isPush: isPush));

    private LandController Here =>
        Now.Land ?? throw new InvalidOperationException($"{Identifier} has a spirit as its target: name the land.");

    private Routine PushBetween(LandController land, int? least, int? most, PieceKind[] kinds) =>
        PushPieces(land, land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)), least, most);

    private Routine PushPieces(LandController land, IEnumerable<PieceController> pieces, int? least, int? most, Func<LandController, bool>? into = null)
    {
        var prompts = new List<PushPiecesActivation>();
        yield return Run(Rules.ActivatePush(Now.Source, Deciders, land, [.. pieces], least, most, prompts, into));
        LandsPushedInto = [.. GetLandsPushedInto(prompts) ?? []];
        PushedPieces = prompts.FirstOrDefault()?.PiecesPushed ?? [];
    }

    private Handle DestroyPicked(LandController land, int number, PieceKind[] kinds, bool isOptional)
    {
        var source = Now.Source;
        return WithPieces(
            number,
            land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)),
            SelectPieceReason.DestroyPiece,
            piece => Do(Rules.DestroyPiece(source, piece)),
            PieceKind.GetText(kinds),
            isOptional,
            Now.Decider);
    }

    private Routine SpreadDamage(
        DamageSourceController[]? damageSources,
        int amount,
        LandController land,
        PieceKind[] kinds,
        int? mostTargets = null,
        OrderedDictionary<DamageSourceController, int>? amountsBySource = null)
    {
        var damage = new List<DealDamageAction>();
        yield return Run(Rules.DistributeDamage(
            Now.Source,
            damageSources,
            amount,
            land,
            kinds.Length == 0 ? null : PieceKind.AnyOf(kinds),
            storedResults: damage,
            maxNumberOfTargets: mostTargets,
            damageAmountsBySource: amountsBySource));
        Killed = damage.FirstOrDefault()?.DestroyPiecesAction?.PiecesBeingDestroyed ?? [];
    }

    private Routine DamageAll(LandController land, int amount, PieceKind[] kinds)
    {
        var damage = Rules.DealDamage(Now.Source, this, land, amount, PieceKind.AnyOf(kinds));
        yield return Do(damage);
        Killed = damage.DestroyPiecesAction?.PiecesBeingDestroyed ?? [];
    }
}
