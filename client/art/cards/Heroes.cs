/*
 * Turns the hero word of a picture line into a Hero. SceneLine.Parse calls Create only to learn
 * whether the word is known and keeps the word itself, so the hero made for that check is dropped.
 * An unknown word gives null instead of an exception, and Parse makes the FormatException from it.
 */
namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>All heroes by the names that the lines use.</summary>
internal static class Heroes
{
    /// <summary>
    /// The values are factories and not finished heroes because a Hero keeps its parts and its
    /// Random in fields: a second Draw on one object would add to the parts of the first. Keys are
    /// matched with their case, so "Stag" is not found. A key written twice would silently replace
    /// the earlier entry.
    /// </summary>
    private static readonly Dictionary<string, Func<Hero>> All = new()
    {
        ["ants"] = () => new Ants(),
        ["band"] = () => new Band(),
        ["bird"] = () => new Bird(),
        ["blossom"] = () => new Blossom(),
        ["bolt"] = () => new Bolt(),
        ["canoe"] = () => new Canoe(),
        ["city"] = () => new City(),
        ["cloud"] = () => new Cloud(),
        ["comet"] = () => new Comet(),
        ["crystal"] = () => new Crystal(),
        ["eye"] = () => new Eye(),
        ["eyes"] = () => new Eyes(),
        ["fish"] = () => new Fish(),
        ["flame"] = () => new Flame(),
        ["fungi"] = () => new Fungi(),
        ["gate"] = () => new Gate(),
        ["ghosts"] = () => new Ghosts(),
        ["giant"] = () => new Giant(),
        ["hand"] = () => new Hand(),
        ["hearth"] = () => new Hearth(),
        ["jaws"] = () => new Jaws(),
        ["knot"] = () => new Knot(),
        ["kraken"] = () => new Kraken(),
        ["moon"] = () => new Moon(),
        ["moth"] = () => new Moth(),
        ["panther"] = () => new Panther(),
        ["rift"] = () => new Rift(),
        ["ring"] = () => new Ring(),
        ["roots"] = () => new Roots(),
        ["ruin"] = () => new Ruin(),
        ["serpent"] = () => new Serpent(),
        ["ship"] = () => new Ship(),
        ["stag"] = () => new Stag(),
        ["stones"] = () => new Stones(),
        ["swarm"] = () => new Swarm(),
        ["town"] = () => new Town(),
        ["tree"] = () => new Tree(),
        ["turtle"] = () => new Turtle(),
        ["village"] = () => new Village(),
        ["vines"] = () => new Vines(),
        ["volcano"] = () => new Volcano(),
        ["wave"] = () => new Wave(),
        ["whale"] = () => new Whale(),
        ["whirl"] = () => new Whirl()
    };

    /// <summary>A new one for each picture, since several are painted at once.</summary>
    public static Hero? Create(string name) => All.TryGetValue(name, out var create) ? create() : null;
}
