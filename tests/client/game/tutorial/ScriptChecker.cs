/*
 * Checks the JSON of the tutorial script against a tree of shapes and lists what doesn't fit. The
 * constructor starts the game that the tutorial is set up with and takes from it the names of
 * lands, cards, powers, growth groups and pieces, so the script is measured by the game itself.
 * From these it builds the shapes from the inside out: popups, hints and conditions, then moments,
 * then the whole script. FindProblems walks the parsed script through that tree, and the checks
 * hand their complaints, with the place, to a shared report action.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Engine;
using Quillmarsh.Emberveil.View;
using static Quillmarsh.Emberveil.Tests.Engine.RowShape;

namespace Quillmarsh.Emberveil.Tests.Client.GameTutorial;

/// <summary>Finds what is wrong in the script of the tutorial: unknown keys, names that the game doesn't know, and parts of prompts that no prompt has.</summary>
internal sealed class ScriptChecker
{
    /// <summary>
    /// These three lists are written out here and not read from the game: a new mood, part or use
    /// must be added before the script may name it.
    /// </summary>
    private static readonly string[] Moods = ["Calm", "Point", "Worry", "Glad", "Stern"];
    private static readonly string[] InterfaceParts = ["Energy", "Discard", "Hand", "Fear", "Innate", "EnergyPerTurn", "Blight", "ExploreDeck", "CardPlaysPerTurn"];
    private static readonly string[] InterfaceUses = ["OpenFear", "CloseFear", "OpenDiscard", "CloseDiscard"];

    /// <summary>The beginnings of the identities of prompts, with what may follow.</summary>
    private readonly Dictionary<string, IReadOnlyCollection<string>> _prompts;

    private readonly RowShape _script;

    public ScriptChecker()
    {
        var setup = new NewGameDataContainer();
        setup.ConfigureForTutorial();
        var rules = new GameController(setup.CreateGame());
        var spirit = rules.SpiritControllers[0];
        // A spirit without a power progression has null there, which counts as no further cards.
        string[] cards = [.. spirit.Spirit.UniquePowerCardIdentifiers, .. spirit.Spirit.PowerProgressionIdentifiers ?? []];
        string[] powers = [.. cards, .. spirit.InnatePowerControllers.Select(static power => power.Identifier!)];
        string[] lands = [.. rules.IslandController.LandControllers.Select(static land => land.Identifier!)];
        string[] groups = [.. spirit.GrowthGroupControllers.Select(static group => group.Identifier!)];
        string[] presence = [.. spirit.PresenceControllers.Select(static piece => piece.Identifier!)];
        // These are the pieces that stand on the island when the game is set up. One that comes
        // later has no name here.
        string[] pieces = [.. rules.IslandController.LandControllers.SelectMany(static land => land.Zezir).Select(static piece => piece.Identifier!)];
        // A kind may stand alone or be followed by one of its names and a hyphen. An empty list
        // means that nothing may follow: "GrowthGroup-" is accepted and "GrowthGroup-1-" is not.
        _prompts = new()
        {
            ["GrowthGroup-"] = [],
            ["MovePresenceActivation-"] = [],
            ["PushPieces-"] = [],
            ["GatherPieces-"] = [],
            ["DealDamage-"] = [],
            ["PlayPowerCard-"] = cards,
            ["UnplayPowerCard-"] = cards,
            ["UsePower-"] = powers,
            ["Continue-"] = Enum.GetNames<ContinueReason>(),
        };

        var popup = new RowShape()
            .Needs("text", Text).May("sprite", OneOf(Moods)).May("modal", Flag).May("requireClick", Flag).May("y", Number)
            .May("zoomToLand", OneOf(lands)).May("resetZoom", Flag).May("highlightLands", ListOf(OneOf(lands))).May("unhighlightLands", ListOf(OneOf(lands)))
            .May("teaches", ListOf(ClassOf<Activation>)).May("highlightPieces", ListOf(Word)).May("unhighlightPieces", ListOf(Word)).May("allows", ListOf(Prompt))
            .May("highlightInterface", OneOf(InterfaceParts)).May("unhighlightInterface", OneOf(InterfaceParts));
        // Hints share the keys of a popup and add what calls them up. The key lastGuided is left
        // to the popups of moments, which get it in a shape of their own further down.
        var hint = new RowShape().Like(popup)
            .May("activation", ClassOf<Activation>).May("action", ClassOf<GameAction>).May("variant", Word);
        var condition = new RowShape()
            .May("initial", Flag).May("energy", Number).May("handCount", Number).May("playedCount", Number).May("presenceOnIsland", Number)
            .May("zezirOnIsland", Number).May("blightOnIsland", Number).May("invadersOnIsland", Number).May("fearGenerated", Number).May("defenseOnIsland", Number)
            .May("activation", Prompt).May("noActivation", Prompt).May("powersUsed", ListOf(OneOf(powers)))
            .May("elements", TableOf(Name<ElementType>(), Number)).May("usedInterface", OneOf(InterfaceUses));
        string[] choices = [.. lands, .. groups, .. presence];
        // The single form of restrictChoices takes a land, growth group or presence. The list form
        // also takes cards, pieces and the word for skipping, so a name may be right in one and
        // unknown in the other.
        var moment = new RowShape()
            .May("name", Text).May("start", condition.Check).May("end", condition.Check)
            .Needs("popups", Popups(new RowShape().Like(popup).May("lastGuided", Flag)))
            .May("prevents", ListOf(Prompt)).May("highlights", ListOf(Prompt))
            .May("restrictChoices", TableOf(Prompt, OneOf(choices)))
            .May("restrictChoicesList", TableOf(Prompt, ListOf(OneOf([.. choices, .. cards, .. pieces, TutorialDataModel.RestrictedSkip]))))
            .May("restrictDestinations", TableOf(Prompt, OneOf(lands)));
        // Each turn is a table from a StateType to its moments, while the pregame is a plain list
        // of moments, as it belongs to no state. The popups at this level are the hints.
        _script = new RowShape()
            .Needs("turns", ListOf(TableOf(Name<StateType>(), ListOf(moment.Check))))
            .Needs("popups", ListOf(hint.Check))
            .Needs("pregame", ListOf(moment.Check));
    }

    /// <summary>One line for each problem, with its place.</summary>
    public IReadOnlyList<string> FindProblems(string script)
    {
        var problems = new List<string>();
        // The checks report and go on, so one run can find several slips. The empty place makes
        // paths begin with the first key, as in "pregame[1].popups[0]". Text that isn't JSON
        // throws here and is not listed as a problem.
        _script.Check(JsonElement.Parse(script), "", problems.Add);
        return problems;
    }

    private void Prompt(JsonElement value, string place, Action<string> report)
    {
        string text = value.GetString()!;

        // "PlayPowerCard-BoonOfVigor-" passes by its kind and name. "PlayPowerCard-BoonOfVigour-"
        // equals no kind and no kind with a name, so it is reported. The hyphen at the end is part
        // of the match.
        foreach (var (kind, names) in _prompts)
            if (text == kind || names.Any(name => text == $"{kind}{name}-"))
                return;

        report($"{place}: no prompt is called '{text}'");
    }

    /// <summary>One without a button that stands before another would keep it away for ever.</summary>
    private static ValueCheck Popups(RowShape popup) => (value, place, report) =>
    {
        // The list may be empty: a moment can restrict or highlight without saying anything.
        ListOf(popup.Check, atLeast: 0)(value, place, report);

        // Of three popups, 0 and 1 are looked at and 2 is free. As the last is cut off at the end,
        // the index stays that of the script. The presence of either key is enough, whatever its
        // value.
        foreach (var (index, entry) in value.EnumerateArray().SkipLast(1).Index())
            if (!entry.TryGetProperty("requireClick", out _) && !entry.TryGetProperty("modal", out _))
                report($"{place}[{index}]: only the last popup may do without a click");
    };

    private static ValueCheck OneOf(IReadOnlyCollection<string> names) => (value, place, report) =>
    {
        // The kind is tested first because GetString throws on a number or a table. The comparison
        // heeds upper and lower case, and the raw text keeps its quotation marks in the message.
        if (value.ValueKind != JsonValueKind.String || !names.Contains(value.GetString()))
            report($"{place}: {value.GetRawText()} isn't known here");
    };

    private static ValueCheck TableOf(ValueCheck key, ValueCheck item) => (value, place, report) =>
    {
        foreach (var property in value.EnumerateObject())
        {
            // The name is wrapped as a JSON string so that the same checks serve for keys and for
            // values. Both get the place with the name added, as in "turns[0].FastPowers".
            key(JsonSerializer.SerializeToElement(property.Name), $"{place}.{property.Name}", report);
            item(property.Value, $"{place}.{property.Name}", report);
        }
    };

    private static void ClassOf<T>(JsonElement value, string place, Action<string> report)
    {
        // Searches the assembly that holds T, by the short name of the class. The type must also
        // derive from T or be T, so a GameAction isn't accepted where an Activation is wanted.
        if (!typeof(T).Assembly.GetTypes().Any(type => type.Name == value.GetString() && type.IsAssignableTo(typeof(T))))
            report($"{place}: there is no {typeof(T).Name} called {value}");
    }
}
