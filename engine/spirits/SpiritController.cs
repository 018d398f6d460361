using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One spirit as rules see it. Each spirit has a class of its own, which places its first presence and answers for its special rules.</summary>
public abstract partial class SpiritController : BaseController, DamageSourceController, PowerTargetController
{
    protected SpiritController(GameController gameController, Spirit spirit)
        : base(gameController)
    {
        Spirit = spirit;

        if (spirit.AlwaysSpiritGrowthOption is { } always)
            AlwaysGrowthGroupController = CreateGrowthGroup([always], groupNumber: 0);

        GrowthGroupControllers = [.. spirit.GrowthOptions.Select((options, i) => CreateGrowthGroup(options, groupNumber: i + 1))];
        PresenceTrackNodeControllers = [.. spirit.PresenceTrackNodes.Select(node => new PresenceTrackNodeController(gameController, node))];
        InnatePowerControllers =
            [.. spirit.InnatePowers.Select(power => PowerControllerFactory.CreatePowerController(gameController, this, power)).OfType<PowerController>()];

        PlayArea = CreateLocation(spirit.PlayArea);
        Deck = CreateLocation(spirit.Deck);
        Discard = CreateLocation(spirit.Discard);
        Hand = CreateLocation(spirit.Hand);
        PowerProgressionDeck = CreateLocation(spirit.PowerProgressionDeck);
        OutOfGame = CreateLocation(spirit.OutOfGame);
        RevealLocation = CreateLocation(spirit.RevealLocation);

        if (spirit.SpecialRuleLocation is { } specialRuleLocation)
            SpecialRuleLocation = CreateLocation(specialRuleLocation);

        var usableRules = spirit.SpecialRules.Where(rule => rule.RequiresActivation);
        gameController.Activate(this, usableRules.Select(rule => gameController.CreateSpecialRuleActivation(this, rule.Identifier!)));
    }

    public Spirit Spirit { get; set; }
    public override BaseModel? BaseModel => Spirit;
    public PowerTarget PowerTarget => Spirit;
    public DamageSource DamageSourceModel => Spirit;
    public int? DamageToDeal => Spirit.DamageToDeal;
    public bool IsIslandPiece => Spirit.IsIslandPiece;
    public bool IsSpirit => Spirit.IsSpirit;
    public bool IsPower => Spirit.IsPower;
    public bool IsScenario => Spirit.IsScenario;

    public IReadOnlyList<PowerController> InnatePowerControllers { get; }

    public LocationController PlayArea { get; }
    public LocationController Deck { get; }
    public LocationController Discard { get; }
    public LocationController Hand { get; }
    public LocationController PowerProgressionDeck { get; }

    /// <summary>Forgotten cards, and the presence that is neither on the track nor on the island.</summary>
    public LocationController OutOfGame { get; }

    /// <summary>Cards shown for a choice, neither gained nor discarded yet.</summary>
    public LocationController RevealLocation { get; }

    /// <summary>Only for spirits whose special rule puts something aside.</summary>
    public LocationController? SpecialRuleLocation { get; }

    public int Energy => Spirit.Energy;
    public int RemainingCardPlays => Spirit.RemainingCardPlays;

    /// <summary>None outside the spirit phase.</summary>
    public SpiritPhaseStatus? SpiritPhaseStatus => Spirit.SpiritPhaseStatus;
    public IslandBoardController StartingIslandBoardController => FindIslandBoardController(Spirit.StartingIslandBoard)!;
    public IReadOnlyList<SpecialRule> SpecialRules => Spirit.SpecialRules;

    /// <summary>The game was set up with a power progression for the spirit.</summary>
    public bool SpiritUsesPowerProgression => Spirit.SpiritUsesPowerProgression;
    public bool IsCurrentlyUsingPowerProgression => Spirit.IsCurrentlyUsingPowerProgression;

    public string? ShortTitle => Spirit.ShortTitle;
    public IReadOnlyList<string>? Backstory => Spirit.Backstory;

    /// <summary>The set-up in the player's words.</summary>
    public string? SetupBody => Spirit.Setup;
    public IReadOnlyList<string>? PlayStyle => Spirit.PlayStyle;
    public Complexity Complexity => Spirit.Complexity;
    public int ComplexityValue => Spirit.ComplexityValue;
    public int Offense => Spirit.Offense;
    public int Control => Spirit.Control;
    public int Fear => Spirit.Fear;
    public int Defense => Spirit.Defense;
    public int Utility => Spirit.Utility;
    public string? SpiritUniqueActionDescription => Spirit.SpiritUniqueActionDescription;
    public string ArtistName => Spirit.ArtistName;

    /// <summary>Places the first presence of the spirit.</summary>
    public abstract Routine Setup();

    /// <summary>What the spirit alone can do to pieces, when a rule of it says so.</summary>
    public virtual Routine PerformSpiritUniqueAction(BaseController source, IEnumerable<PieceController> piecesToAffect)
    {
        yield return null;
    }

    /// <summary>The player uses a special rule that has a prompt of its own.</summary>
    public virtual Routine PerformSpecialRule(BaseController source, string specialRuleIdentifier)
    {
        yield return null;
    }

    public virtual bool ShouldSpecialRuleActivationBeEnabled(SpecialRuleActivation activation) => false;

    /// <summary>Whether the spirit's own rule lets it use this slow power as a fast one.</summary>
    public virtual bool CanBeSwift(PowerController power) => false;

    /// <summary>Its presence lives on where such blight comes.</summary>
    public virtual bool EnduresBlightOf(BaseControllerSourced source) => false;

    /// <summary>Its special rule. A spirit with several registers each under its identifier.</summary>
    public override NamedRule? UsualRule => SpecialRules is [{ Identifier: { } onlyRule }] ? FindNamedRule(onlyRule) : null;

    public SpecialRule? GetSpecialRule(string specialRuleIdentifier) => Spirit.SpecialRules.FirstOrDefault(rule => rule.Identifier == specialRuleIdentifier);

    public DamageSourceController[] ToDamageSourceArray() => [this];

    /// <summary>Registers triggers and answers of a special rule. Whenever they act, players are told its name.</summary>
    protected void ByRule(string specialRuleIdentifier, Action register) => Rules.RegisterFor(() => FindNamedRule(specialRuleIdentifier), register);

    public SpiritController[] ToArray() => [this];

    private NamedRule? FindNamedRule(string specialRuleIdentifier) =>
        GetSpecialRule(specialRuleIdentifier) is { } rule ? new(this, rule.Title ?? "", string.Join(' ', rule.Body ?? [])) : null;

    private LocationController CreateLocation(Location location) => LocationControllerFactory.CreateLocationController(GameController, location);

    private GrowthGroupController CreateGrowthGroup(IEnumerable<GrowthOption> options, int groupNumber) =>
        new(Rules, options.Select(option => new GrowthOptionController(Rules, option, this)), this, groupNumber);
}
