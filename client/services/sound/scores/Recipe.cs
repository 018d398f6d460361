namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A sound effect as it is written: a tiny score in seconds. Several takes keep a sound that is heard often from wearing out.</summary>
internal sealed class Recipe
{
    private readonly Orchestra _orchestra;
    private readonly string[][] _parts;

    /// <summary>Reads "Click-Light  loudness -34  takes 3" and, below it, "tap @0 a5/d5/g5:0.03  place 0.1" for each instrument.</summary>
    public Recipe(IReadOnlyList<string> lines, Orchestra orchestra)
    {
        _orchestra = orchestra;
        _parts = [.. lines.Skip(1).Select(Words.Of)];
        string[] head = Words.Of(lines[0]);
        Name = head[0];
        var settings = new Settings(head[1..]);
        Loudness = settings["loudness", -24];
        Takes = (int)settings["takes", 1];
        Tail = settings["tail", 0.5];
        Gap = settings["gap", 0];
        settings.RefuseUnknown();
    }

    public string Name { get; }

    /// <summary>LUFS of its loudest 0.4 seconds.</summary>
    public double Loudness { get; }

    public int Takes { get; }

    /// <summary>Seconds for the room to die away after the last note.</summary>
    public double Tail { get; }

    /// <summary>Asked for again within this many seconds, it gets louder instead of sounding twice.</summary>
    public double Gap { get; }

    /// <summary>
    /// The lines of each effect under its name; only the first of them isn't indented.
    /// "Power-Play-Sun  like ChooseElement-Sun  loudness -30" plays what another one above it plays.
    /// </summary>
    public static Dictionary<string, List<string>> Split(string table)
    {
        Dictionary<string, List<string>> recipes = [];
        List<string> lines = [];

        foreach (string line in Words.Lines(table))
        {
            if (char.IsWhiteSpace(line[0]))
                lines.Add(line);
            else if (Words.Of(line) is [var name, "like", var model, .. var settings])
                recipes[name] = lines = [string.Join(' ', [name, .. settings]), .. recipes[model].Skip(1)];
            else
                recipes[Words.Of(line)[0]] = lines = [line];
        }

        return recipes;
    }

    /// <summary>"a5/d5/g5" is a5 in the first take, d5 in the second and g5 in the third.</summary>
    public IReadOnlyList<Part> PartsOf(int take) => [.. _parts.Select(words => ReadPart(words, take))];

    private Part ReadPart(string[] words, int take)
    {
        string[] notes = [.. words.Skip(1).TakeWhile(word => word.Contains(':') || word[0] == '@')];
        var settings = new Settings(words[(1 + notes.Length)..]);
        var part = new Part(_orchestra[words[0]], settings, ReadNotes(notes, take, (float)settings["force", 0.6]));
        settings.RefuseUnknown();
        return part;
    }

    /// <summary>"@0.2" is the time of the next note, "d3+a3:0.1" two tones together, "~a3:0.1" a slurred one and "_:0.1" a rest.</summary>
    private static List<ScoreNote> ReadNotes(string[] words, int take, float strength)
    {
        List<ScoreNote> notes = [];
        double at = 0;
        int before = 0;

        foreach (string word in words)
        {
            if (word[0] == '@')
            {
                at = Settings.Number(word[1..]);
                continue;
            }

            string[] halves = word.Split(':');
            double length = Settings.Number(halves[1]);
            string[] choices = halves[0].TrimStart('~').Split('/');

            foreach (string name in choices[take % choices.Length].Split('+').Where(name => name != "_"))
            {
                int pitch = Pitch.Parse(name);
                notes.Add(new(at, length, pitch, word[0] == '~' ? before : 0, strength));
                before = pitch;
            }

            at += length;
        }

        return notes;
    }
}
