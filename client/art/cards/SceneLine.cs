namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A picture in one line: "night jungle stag veil 70 3 motes" = mood, land, hero, accent, place of the light in percent of the width, seed, particles.</summary>
internal sealed record SceneLine(Mood Mood, Terrain Terrain, string? Hero, Accent Accent, double Light, int Seed, Particles Particles)
{
    /// <exception cref="FormatException">Says which word is wrong.</exception>
    public static SceneLine Parse(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != 7)
            throw new FormatException($"\"{line}\" should have seven words: mood, land, hero, accent, light, seed, particles.");

        return new(
            Mood.Find(words[0]) ?? throw Wrong("mood", words[0]),
            Named<Terrain>("land", words[1]),
            words[2] == "-" ? null : Heroes.Create(words[2]) != null ? words[2] : throw Wrong("hero", words[2]),
            Accent.Find(words[3]) ?? throw Wrong("accent", words[3]),
            double.TryParse(words[4], out double light) ? light / 100 : throw Wrong("place of the light", words[4]),
            int.TryParse(words[5], out int seed) ? seed : throw Wrong("seed", words[5]),
            Named<Particles>("kind of particles", words[6]));
    }

    private static T Named<T>(string what, string word)
        where T : struct, Enum =>
        Enum.TryParse<T>(word, ignoreCase: true, out var value) && Enum.IsDefined(value) ? value : throw Wrong(what, word);

    private static FormatException Wrong(string what, string word) => new($"\"{word}\" is no {what}.");
}
