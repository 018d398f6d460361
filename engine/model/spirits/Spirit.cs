/*
 * Keeps the state of one spirit through a game and ties it to its printed definition. The
 * constructor links the definition, then makes the card locations and last the presence, since
 * each step uses the one before. Loading goes through Deserialize, which runs the same linking and
 * fills in missing locations but makes no presence. SetDefinition is the centre of both paths: it
 * creates parts that are missing and relinks those that exist. During play, the adjusting methods
 * change energy, card plays and elements, while printed values are read from the definition.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit in the game: its energy, elements, cards, presence and progress through the turn.</summary>
public class Spirit : BaseModel, DamageSource, PowerTarget
{
    /// <summary>
    /// The outer index is one less than the group number: group 1 stands at index 0. The always
    /// option isn't in here.
    /// </summary>
    private readonly List<List<GrowthOption>> _spiritGrowthOptions = [];
    /// <summary>
    /// May be null after loading a save that has no such list; LinkPresenceTrack then puts an empty
    /// one in place.
    /// </summary>
    private List<PresenceTrackNode>? _presenceTrack = [];

    /// <summary>Old saved games have two tracks; new ones have none here and all nodes in <see cref="_presenceTrack"/>.</summary>
    private readonly List<PresenceTrackNode>? _presenceTrackEnergy;
    private readonly List<PresenceTrackNode>? _presenceTrackCardPlays;
    private readonly List<Power> _innatePowers = [];
    private readonly List<SpecialRule> _specialRules = [];
    private List<Presence> _presence = [];

    /// <summary>
    /// The order matters: the locations take their names from Title, and the presence needs
    /// OutOfGame to stand in.
    /// </summary>
    public Spirit(SpiritDefinition definition, bool usePowerProgression)
    {
        _presenceTrackEnergy = null;
        _presenceTrackCardPlays = null;
        SpiritUsesPowerProgression = usePowerProgression;
        SetDefinition(definition);
        CreateLocations();
        CreatePresence();
    }

    public int Energy { get; private set; }
    public int RemainingCardPlays { get; private set; }

    /// <summary>Taken in every growth phase, besides the chosen groups.</summary>
    public GrowthOption? AlwaysSpiritGrowthOption { get; private set; }

    /// <summary>The growth groups. The first has the number 1; 0 stands for the always option.</summary>
    public IReadOnlyList<IReadOnlyList<GrowthOption>> GrowthOptions => _spiritGrowthOptions;
    public IReadOnlyList<PresenceTrackNode> PresenceTrack => _presenceTrack ?? [];
    public IReadOnlyList<PresenceTrackNode>? PresenceTrackEnergy => _presenceTrackEnergy;
    public IReadOnlyList<PresenceTrackNode>? PresenceTrackCardPlays => _presenceTrackCardPlays;
    public IReadOnlyList<Power> InnatePowers => _innatePowers;
    public IReadOnlyList<SpecialRule> SpecialRules => _specialRules;

    public Location PlayArea { get; private set; }
    public Location Deck { get; private set; }
    public Location Discard { get; private set; }
    public Location Hand { get; private set; }
    public Location PowerProgressionDeck { get; private set; }

    /// <summary>Forgotten cards, and the presence that is neither on the track nor on the island.</summary>
    public Location OutOfGame { get; private set; }

    /// <summary>Cards shown for a choice, neither gained nor discarded yet.</summary>
    public Location RevealLocation { get; private set; }

    /// <summary>Only for spirits whose special rule keeps cards.</summary>
    public Location? SpecialRuleLocation { get; private set; }

    /// <summary>
    /// The eight counts change through AdjustElement, which keeps them at 0 or more.
    /// </summary>
    public int ElementsSun { get; private set; }
    public int ElementsMoon { get; private set; }
    public int ElementsFire { get; private set; }
    public int ElementsAir { get; private set; }
    public int ElementsWater { get; private set; }
    public int ElementsEarth { get; private set; }
    public int ElementsPlant { get; private set; }
    public int ElementsAnimal { get; private set; }

    /// <summary>
    /// Null until SetStartingIslandBoard is called.
    /// </summary>
    public IslandBoard? StartingIslandBoard { get; private set; }
    public IReadOnlyList<Presence> Presence => _presence;

    /// <summary>None outside the spirit phase.</summary>
    public SpiritPhaseStatus? SpiritPhaseStatus { get; private set; }
    public bool SpiritUsesPowerProgression { get; private set; }

    public SpiritDefinition? SpiritDefinition => BaseDefinition as SpiritDefinition;
    public override string? Title => SpiritDefinition?.Title;
    public string? ShortTitle => Printed.ShortTitle;
    public IReadOnlyList<string>? Backstory => Printed.Backstory;
    public string? Setup => Printed.Setup;
    public IReadOnlyList<string>? PlayStyle => Printed.PlayStyle;
    public Complexity Complexity => Printed.Complexity;
    public int ComplexityValue => Printed.ComplexityValue;
    public int NumberOfGrowthGroupsToUse => Printed.NumberOfGrowthGroupsToUse;
    public int[]? GrowthGroupCosts => Printed.GrowthGroupCosts;
    public IReadOnlyList<string> UniquePowerCardIdentifiers => Printed.UniquePowerCardIdentifiers;
    public IReadOnlyList<string>? PowerProgressionIdentifiers => Printed.PowerProgressionIdentifiers;
    public string? SpiritUniqueActionDescription => Printed.SpiritUniqueActionDescription;
    public string? SpecialRuleLocationTitle => Printed.SpecialRuleLocationTitle;
    public int Offense => Printed.Offense;
    public int Control => Printed.Control;
    public int Fear => Printed.Fear;
    public int Defense => Printed.Defense;
    public int Utility => Printed.Utility;
    public string ArtistName => Printed.ArtistName;

    /// <summary>
    /// Null because a spirit has no strength of its own; whatever rule deals the damage names the
    /// amount.
    /// </summary>
    public int? DamageToDeal => null;
    public bool IsIslandPiece => false;
    public bool IsSpirit => true;
    public bool IsPower => false;
    public bool IsScenario => false;

    /// <summary>
    /// With an old save this stays on the two old tracks even after the new list has been filled.
    /// Nodes taken over by identifier are the same objects in both, so their presence agrees.
    /// </summary>
    public IReadOnlyList<PresenceTrackNode> PresenceTrackNodes => OldPresenceTrack ?? PresenceTrack;

    /// <summary>A spirit may come to a progression deck during the game, too.</summary>
    public bool IsCurrentlyUsingPowerProgression => SpiritUsesPowerProgression || PowerProgressionDeck.NumberOfCards > 0;

    /// <summary>A copy: changing it changes nothing here.</summary>
    public Dictionary<ElementType, int> Elements => new()
    {
        [ElementType.Sun] = ElementsSun,
        [ElementType.Moon] = ElementsMoon,
        [ElementType.Fire] = ElementsFire,
        [ElementType.Air] = ElementsAir,
        [ElementType.Water] = ElementsWater,
        [ElementType.Earth] = ElementsEarth,
        [ElementType.Plant] = ElementsPlant,
        [ElementType.Animal] = ElementsAnimal,
    };

    private SpiritDefinition Printed => DefinitionLinks.Linked<SpiritDefinition>(this);

    /// <summary>
    /// Needs both old tracks; if either is missing the result is null and the single track counts.
    /// Energy nodes come first, a node in both lists appears once, and each call builds a new
    /// array.
    /// </summary>
    private PresenceTrackNode[]? OldPresenceTrack =>
        _presenceTrackEnergy != null && _presenceTrackCardPlays != null ? [.. _presenceTrackEnergy.Union(_presenceTrackCardPlays)] : null;

    /// <summary>Energy never falls below 0.</summary>
    public void AdjustEnergy(int adjustment) => Energy = Math.Max(0, Energy + adjustment);

    /// <summary>
    /// Unlike energy, this isn't held at 0: 1 play left and an adjustment of -2 give -1.
    /// </summary>
    public void AdjustRemainingCardPlays(int adjustment) => RemainingCardPlays += adjustment;

    /// <summary>No element falls below 0.</summary>
    public void AdjustElement(ElementType element, int adjustment)
    {
        // What goes below 0 is lost, not owed: 1 with -3 gives 0, and a later +3 gives 3 rather
        // than 1.
        int Adjust(int count) => Math.Max(0, count + adjustment);

        switch (element)
        {
            case ElementType.Sun: ElementsSun = Adjust(ElementsSun); break;
            case ElementType.Moon: ElementsMoon = Adjust(ElementsMoon); break;
            case ElementType.Fire: ElementsFire = Adjust(ElementsFire); break;
            case ElementType.Air: ElementsAir = Adjust(ElementsAir); break;
            case ElementType.Water: ElementsWater = Adjust(ElementsWater); break;
            case ElementType.Earth: ElementsEarth = Adjust(ElementsEarth); break;
            case ElementType.Plant: ElementsPlant = Adjust(ElementsPlant); break;
            case ElementType.Animal: ElementsAnimal = Adjust(ElementsAnimal); break;
            // An unknown element is only logged, and no count changes.
            default: Log.Warning("Attempted to get an Element value that doesn't exist"); break;
        }
    }

    public void SetSpiritPhaseStatus(SpiritPhaseStatus? status) => SpiritPhaseStatus = status;

    public void SetStartingIslandBoard(IslandBoard board) => StartingIslandBoard = board;

    /// <summary>Links the spirit and all its parts. Parts that are there keep what the game has stored in them.</summary>
    public override void SetDefinition(BaseDefinition? definition)
    {
        // Must come first, because SpiritDefinition and all the linking below read what the base
        // stores.
        base.SetDefinition(definition);

        // With null, or a definition of another kind, the parts stay as they are.
        if (SpiritDefinition is not { } spirit)
            return;

        LinkGrowthOptions(spirit);
        LinkPresenceTrack();
        DefinitionLinks.LinkByPosition(_innatePowers, spirit.InnatePowerDefinitions, power => new Power(power, this));
        DefinitionLinks.LinkByPosition(_specialRules, spirit.SpecialRuleDefinitions, rule => new SpecialRule(rule));
    }

    /// <summary>Creates the card locations that are missing: all at first, later those that an old saved game doesn't have.</summary>
    [MemberNotNull(nameof(PlayArea), nameof(Deck), nameof(Discard), nameof(Hand), nameof(PowerProgressionDeck), nameof(OutOfGame), nameof(RevealLocation))]
    public void CreateLocations()
    {
        // An existing location is never replaced, as the cards in it would be lost with it. That
        // makes repeated calls harmless.
        PlayArea ??= CreateLocation(LocationType.PlayArea, "PlayArea", "Play Area");
        Deck ??= CreateLocation(LocationType.Deck, "Deck", "Deck");
        Discard ??= CreateLocation(LocationType.Discard, "Discard", "Discard");
        Hand ??= CreateLocation(LocationType.Hand, "Hand", "Hand");
        PowerProgressionDeck ??= CreateLocation(LocationType.ProgressionDeck, "ProgressionDeck", "Progression Deck");
        OutOfGame ??= CreateLocation(LocationType.OutOfGame, "OutOfGame", "Out of Game");
        RevealLocation ??= CreateLocation(LocationType.Reveal, "Reveal", "Reveal Location");

        // Without a printed title there is no such location, and SpecialRuleLocation stays null.
        if (SpecialRuleLocationTitle is { } title)
            SpecialRuleLocation ??= CreateLocation(LocationType.SpecialRule, "SpecialRuleLocation", title);
    }

    /// <summary>
    /// Makes a full new set, numbered from 1. Deserialize must not call it, or the new set would
    /// take the place of the presence that was loaded.
    /// </summary>
    public void CreatePresence()
    {
        _presence = [.. PieceFactory.CreatePresenceForSpirit(this, Constants.NumberOfPresencePerSpirit)];
        // The new pieces already name OutOfGame as their location, but its own list learns of them
        // only here.
        OutOfGame.AddPieces(_presence);
    }

    /// <summary>Fills the list with one node for each definition; nodes of an old saved game keep the presence on them.</summary>
    public void MakePresenceTrackNodes(List<PresenceTrackNode> list)
    {
        // For a new spirit this is the very list being filled, still empty at this point. For an
        // old save it holds the nodes of both old tracks. Each search below ends before the next
        // node is added, so the list doesn't change while it is being read.
        var existing = PresenceTrackNodes;

        foreach (var definition in Printed.PresenceTrackNodeDefinitions)
        {
            // The old node object itself moves into the new list, and with it the presence that
            // covers it; only its definition is renewed.
            if (existing.FirstOrDefault(n => n.Identifier == definition.Identifier) is { } node)
                node.SetDefinition(definition);
            else
                node = new PresenceTrackNode(this, definition);

            list.Add(node);
        }

        // A second pass, because a node can point to one that is defined later and so doesn't
        // exist yet during the first.
        foreach (var node in list)
            node.PointToNextNodes(list);
    }

    /// <summary>
    /// Touches only nodes without a definition and matches them by identifier. A node that no
    /// definition names is left without one. Which nodes come next isn't set here.
    /// </summary>
    public void SetPresenceTrackNodeDefinitions(IEnumerable<PresenceTrackNode> nodes)
    {
        foreach (var node in nodes.Where(n => n.PresenceTrackNodeDefinition == null))
            node.SetDefinition(Printed.PresenceTrackNodeDefinitions.FirstOrDefault(d => d.Identifier == node.Identifier));
    }

    protected override void Deserialize()
    {
        // Comes before the locations, since their titles and the question whether a special rule
        // location is needed depend on the definition.
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(Identifier));
        CreateLocations();
    }

    private void LinkGrowthOptions(SpiritDefinition spirit)
    {
        if (spirit.AlwaysGrowthOptionDefinition is { } always)
        {
            // A new option is created only where none was loaded; a loaded one keeps its
            // UsedThisTurn and just gets its definition back.
            AlwaysSpiritGrowthOption ??= new GrowthOption(always);
            AlwaysSpiritGrowthOption.SetDefinition(always);
        }

        for (int i = 0; i < spirit.GrowthOptionDefinitions.Count; i++)
        {
            // Groups are added only at the end. With 2 stored groups and 3 defined ones, index 2
            // equals the count and an empty third group is added, which the link below then fills.
            // Stored groups past the defined ones stay untouched.
            if (i == _spiritGrowthOptions.Count)
                _spiritGrowthOptions.Add([]);

            DefinitionLinks.LinkByPosition(_spiritGrowthOptions[i], spirit.GrowthOptionDefinitions[i], option => new GrowthOption(option));
        }
    }

    private void LinkPresenceTrack()
    {
        _presenceTrack ??= [];

        // A filled track only needs its definitions back. An empty one belongs to a new spirit or
        // to an old save, and both get their nodes made, the latter from its old tracks where
        // identifiers match.
        if (_presenceTrack.Count > 0)
            SetPresenceTrackNodeDefinitions(_presenceTrack);
        else
            MakePresenceTrackNodes(_presenceTrack);
    }

    /// <summary>
    /// The identifier is joined without a separator: a spirit Abc gets AbcDeck. The spirit becomes
    /// the owner of the location.
    /// </summary>
    private Location CreateLocation(LocationType type, string identifier, string title) =>
        new(this, type, Identifier + identifier, $"{Title}'s {title}");
}
