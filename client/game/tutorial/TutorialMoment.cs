/*
 * Holds one step of the script, read from JSON, and answers the manager's questions about it. What
 * was read stays fixed; progress lies in Finished and in the flags of the popups, which decide
 * whether the game is held and which prompts are released. The manager asks ShouldEnd and CanGoOn
 * as the game moves, and either finishes the moment or resets it and the one before. Rules for
 * prompts are matched against the prompt's identifier.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One step of the tutorial: what it says, and what the player may do meanwhile.</summary>
public sealed class TutorialMoment
{
    /// <summary>
    /// The list stays as the constructor fills it, but its popups change: their flags are the
    /// progress of the moment.
    /// </summary>
    private readonly List<TutorialPopup> _popups;

    // Each names prompts by a part of their identity.
    private readonly IReadOnlyList<string> _preventedActivations;
    private readonly IReadOnlyList<string> _highlightedActivations;
    /// <summary>
    /// The order of entries matters in these tables, because Find takes the first key that fits.
    /// </summary>
    private readonly OrderedDictionary<string, string> _restrictedChoices;
    private readonly OrderedDictionary<string, IReadOnlyList<string>> _restrictedChoicesList;
    private readonly OrderedDictionary<string, string> _restrictedDestinations;

    /// <summary>
    /// Only "popups" is required: GetProperty throws when it is missing.
    /// </summary>
    internal TutorialMoment(JsonElement entry, TutorialState state)
    {
        TutorialState = state;
        Name = entry.GetText("name");
        StartCondition = ReadCondition(entry, "start");
        EndCondition = ReadCondition(entry, "end");
        // Each popup gets this moment while it is still being built: state, name and conditions
        // are set by now, the rules for prompts are not.
        _popups = [.. entry.GetProperty("popups").EnumerateArray().Select(popup => new TutorialPopup(popup, this))];
        _preventedActivations = entry.GetTexts("prevents") ?? [];
        _highlightedActivations = entry.GetTexts("highlights") ?? [];
        // A JSON null is read as an empty text. That is not null, so IsRestricting still counts it
        // as a restriction.
        _restrictedChoices = entry.GetTable("restrictChoices", static choice => choice.GetString() ?? "");
        _restrictedChoicesList = entry.GetTable("restrictChoicesList", static choices => choices.ReadTexts());
        _restrictedDestinations = entry.GetTable("restrictDestinations", static land => land.GetString() ?? "");
    }

    public TutorialState TutorialState { get; }

    /// <summary>For the log.</summary>
    public string? Name { get; }

    /// <summary>Without one it never starts.</summary>
    public TutorialCondition? StartCondition { get; }

    /// <summary>Without one it lasts until another moment takes its place.</summary>
    public TutorialCondition? EndCondition { get; }

    /// <summary>
    /// Prevented prompts and narrowed choices alone don't count.
    /// </summary>
    public bool AsksForSomething => EndCondition != null || _highlightedActivations.Count > 0;

    /// <summary>It never starts again.</summary>
    public bool Finished { get; set; }

    /// <summary>A popup that holds the game hasn't been clicked away yet.</summary>
    public bool IsBeingRead => _popups.Exists(static popup => popup is { HoldsGame: true, HasBeenClosed: false });

    /// <summary>
    /// Finished is not looked at here, so whoever picks a moment has to check it as well.
    /// </summary>
    public bool ShouldStart(GameController? gc, bool first) => StartCondition?.IsApplicable(gc, first) == true;

    /// <summary>
    /// The game may be null: MarkInterfaceUsed leads here without one when a part of the screen has
    /// been used.
    /// </summary>
    public bool ShouldEnd(GameController? gc)
    {
        Log.Debug($"Checking if {Name} should end");
        bool shouldEnd = EndCondition?.IsApplicable(gc, first: false) == true;
        Log.Debug($"{Name} should end: {shouldEnd}");
        return shouldEnd;
    }

    /// <summary>What it began with is still so.</summary>
    public bool CanGoOn(GameController gc) => StartCondition is not { IsInitial: false } start || start.IsApplicable(gc, first: false);

    /// <summary>As if it had never run.</summary>
    public void Reset()
    {
        Finished = false;

        // All three flags have to go. GetPopups would otherwise leave out popups that were shown
        // or queued, so RunMoment would have nothing to enqueue, and IsBeingRead would no longer
        // hold the game for those already closed.
        foreach (var popup in _popups)
            popup.WillBeShown = popup.HasBeenShown = popup.HasBeenClosed = false;
    }

    /// <summary>A popup that has been shown may have let go of it.</summary>
    public bool ShouldPreventActivation(Activation activation) =>
        FindsAny(_preventedActivations, activation)
        && !_popups.Exists(popup => popup is { HasBeenShown: true, AllowActivations: { } allowed } && FindsAny(allowed, activation));

    /// <summary>
    /// A prompt that is also prevented stays unlit, because HandleDidProcessActivation asks for
    /// both.
    /// </summary>
    public bool ShouldHighlightActivation(Activation activation) => FindsAny(_highlightedActivations, activation);

    public string? GetRestrictedChoice(Activation activation) => Find(_restrictedChoices, activation);

    public IReadOnlyList<string>? GetRestrictedChoiceList(Activation activation) => Find(_restrictedChoicesList, activation);

    public string? GetRestrictedDestination(Activation activation) => Find(_restrictedDestinations, activation);

    /// <summary>
    /// Tests for null, not for emptiness: an empty list is a restriction, too. Follow asks this of
    /// the old moment and the new one, so prompts are also found when a restriction ends.
    /// </summary>
    public bool IsRestricting(Activation activation) =>
        GetRestrictedChoice(activation) != null || GetRestrictedChoiceList(activation) != null || GetRestrictedDestination(activation) != null;

    /// <param name="all">Also those that have been shown or wait for it.</param>
    public IEnumerable<TutorialPopup> GetPopups(bool all) => _popups.Where(popup => all || popup is { HasBeenShown: false, WillBeShown: false });

    public override string ToString()
    {
        var lines = _popups.Select(static popup => popup.ToString()).DefaultIfEmpty("(No popups)");
        return string.Join(Environment.NewLine, lines.Select(static line => "    • " + line).Prepend("Moment: " + Name));
    }

    private static TutorialCondition? ReadCondition(JsonElement entry, string key) => entry.TryGetProperty(key, out var condition) ? new(condition) : null;

    private static bool FindsAny(IReadOnlyList<string> fragments, Activation activation) => fragments.Any(fragment => Fits(fragment, activation));

    /// <summary>
    /// Without a fitting key FirstOrDefault gives an empty pair, whose Value is null because T is a
    /// class. With the keys "Card" and "CardDraw" in this order, a prompt "CardDraw1" gets the
    /// value of "Card", so narrower keys must stand first.
    /// </summary>
    private static T? Find<T>(OrderedDictionary<string, T> table, Activation activation)
        where T : class => table.FirstOrDefault(entry => Fits(entry.Key, activation)).Value;

    /// <summary>
    /// Case matters, and the fragment may stand anywhere: "Card" fits "PlayCards" but not
    /// "playcards". An empty fragment would fit every prompt.
    /// </summary>
    private static bool Fits(string fragment, Activation activation) => activation.Identifier.Contains(fragment, StringComparison.Ordinal);
}
