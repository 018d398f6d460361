using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The invaders of a land damage the land and the Zezir in it; whoever of the Zezir survives strikes back. Deaths, fear and
/// blight follow from the damage.
/// </summary>
public class RavageAction(GameController gameController, BaseController? source, LandController land, int? damageAdjustment)
    : InvaderAction(gameController, source, land)
{
    /// <summary>Whatever its health and its rules say.</summary>
    public const int DamageOfEachZezir = 2;

    public int NumberOfZezirDestroyed { get; private set; }

    /// <summary>Added to the damage of the invaders.</summary>
    public int? DamageAdjustment { get; } = damageAdjustment;

    public LandController LandBeingRavaged => LandTargetForInvaderAction;
    public int LandDefense => LandBeingRavaged.DefenseValue;
    public IEnumerable<IslandPieceController> LandInvaders => LandBeingRavaged.Invaders;

    public int TotalAmountOfDamage =>
        Rules.GetInvaderDamageForLand(LandBeingRavaged, includeDefense: false, damageToZezirOrLand: true);

    public int AmountOfDamage => Math.Max(
        0, Rules.GetInvaderDamageForLand(LandBeingRavaged, includeDefense: true, damageToZezirOrLand: true) + (DamageAdjustment ?? 0));

    /// <summary>How many of the Zezir the next ravage would destroy, as the land is now.</summary>
    public static int CountFallingZezir(LandController land)
    {
        int damage = land.Rules.GetDamageAhead(land);

        // The turn heals them, and ends all that protects them.
        if (land.Rules.IsTurnEnding)
            return Math.Min(land.NumberOfZezir, damage / Constants.ZezirHealth);

        var targets = land.Rules.GetRavageTargetsForLand(land).OrderBy(static target => target.CurrentHealth).ToList();
        return SpreadDamage(targets, damage).Count(share => share.Key is IslandPieceController zezir && share.Value >= zezir.CurrentHealth && !land.Rules.IsProtected(zezir));
    }

    public override Routine DoActionRoutine()
    {
        Record();

        var targets = Rules.GetRavageTargetsForLand(LandBeingRavaged).OrderBy(target => target.CurrentHealth).ToList();
        bool isAgainstLandOrZezir = targets.Any(target => target is LandController or IslandPieceController { IsZezir: true });
        var damageByInvader = new OrderedDictionary<DamageSourceController, int>();
        yield return Run(AddUpDamage(damageByInvader, isAgainstLandOrZezir));
        int damage = AdjustDamage(damageByInvader.Values.Sum(), isAgainstLandOrZezir);

        if (!isAgainstLandOrZezir)
        {
            yield return Run(Rules.DistributeDamage(
                this, damageSources: null, damage, directDamageTargets: targets, damageAmountsBySource: damageByInvader));
            yield break;
        }

        var damageActions = new List<DealDamageAction>();
        var distribution = SpreadDamage(targets, damage);
        bool isSimultaneous = Rules.DoZezirDealSimultaneousDamage(LandBeingRavaged);

        if (isSimultaneous && CanZezirStrike)
        {
            Log.Debug("Zezir deal their damage at the same time as the invaders.");
            yield return Run(StrikeBack(distribution, damageActions));
        }
        else if (distribution.Count > 0)
        {
            damageActions.Add(Rules.DealDamage(
                this, damageByInvader, distribution, targetLand: LandBeingRavaged, targetCriteria: piece => piece.IsZezir));
            yield return Do(damageActions[0]);
        }

        NumberOfZezirDestroyed = damageActions.Sum(action => action.DestroyPiecesAction?.PiecesBeingDestroyed.Count(piece => piece.IsZezir) ?? 0);

        if (!isSimultaneous && CanZezirStrike)
            yield return Run(StrikeBack());
    }

    /// <summary>A land whose ravage was stopped has had its turn.</summary>
    public override void PerformOnCancel(CancelAction cancel) => Record();

    public override string ToFriendlyString(bool pastTense) => $"The invaders {(pastTense ? "ravaged" : "ravage")} {LandBeingRavaged.Title}!";

    private bool CanZezirStrike => LandBeingRavaged.HasInvaders() && LandBeingRavaged.HasZezir;

    private void Record() => SetJournalIndex(Rules.Journal.RecordRavageLandJournalEntry(LandBeingRavaged.Land));

    /// <summary>Invaders with strife lose one of it instead of hurting the land or the Zezir.</summary>
    private Routine AddUpDamage(OrderedDictionary<DamageSourceController, int> damageByInvader, bool isAgainstLandOrZezir)
    {
        foreach (var invader in LandInvaders.ToList())
        {
            if (isAgainstLandOrZezir && invader.HasStrife)
                yield return Do(Rules.RemoveTokens(this, [invader.Strifes.First()]));
            else
                damageByInvader.Add(invader, invader.DamageToDeal ?? 0);
        }
    }

    private int AdjustDamage(int damage, bool isAgainstLandOrZezir)
    {
        int defense = LandDefense;

        if (defense > 0 && isAgainstLandOrZezir)
        {
            Log.Debug($"Invaders' combined damage is {damage}, but {LandBeingRavaged.Identifier}'s defense is {defense}, "
                + $"so they deal {Math.Max(0, damage - defense)} damage.");
            damage -= defense;
        }

        if (DamageAdjustment is { } adjustment and not 0)
        {
            Log.Debug($"Invaders adjust their damage output by {adjustment}.");
            damage += adjustment;
        }

        return Math.Max(0, damage);
    }

    /// <summary>The weakest Zezir fall first, as many as the damage can kill. The land takes all of it besides.</summary>
    private static OrderedDictionary<DamageTargetController, int> SpreadDamage(List<DamageTargetController> targetsFromWeakest, int damage)
    {
        var distribution = new OrderedDictionary<DamageTargetController, int>();
        int left = damage;

        foreach (var zezir in targetsFromWeakest.OfType<IslandPieceController>().Where(piece => piece.IsZezir))
        {
            if (left <= 0)
                break;

            int share = Math.Min(left, zezir.CurrentHealth);
            distribution.Add(zezir, share);
            left -= share;
        }

        if (targetsFromWeakest.OfType<LandController>().FirstOrDefault() is { } land)
            distribution.Add(land, damage);

        return distribution;
    }

    /// <summary>The player chooses whom the Zezir hit. Damage of the invaders that is given along is dealt in the same moment.</summary>
    private Routine StrikeBack(OrderedDictionary<DamageTargetController, int>? damageOfInvaders = null, List<DealDamageAction>? storedResults = null)
    {
        var damageByZezir = new OrderedDictionary<DamageSourceController, int>();

        foreach (var zezir in LandBeingRavaged.Zezir)
            damageByZezir.Add(zezir, DamageOfEachZezir);

        return Rules.DistributeDamage(
            this,
            damageSources: null,
            DamageOfEachZezir * damageByZezir.Count,
            directDamageTargets: [.. LandInvaders],
            storedResults: storedResults,
            damageDistribution: damageOfInvaders,
            damageAmountsBySource: damageByZezir);
    }
}
