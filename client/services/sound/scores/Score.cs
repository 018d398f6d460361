using System.Globalization;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A piece of music as it is written: instruments, and below each of them its bars. The guide in the folder above explains the signs.</summary>
internal sealed class Score
{
    /// <summary>Seconds: 80 beats a minute.</summary>
    public const double Beat = 0.75;

    public const int BeatsInBar = 4;
    public const int BarsInPhrase = 4;

    /// <summary>Seconds for an ending to die away after its last bar.</summary>
    private const double Fading = 5;

    private static readonly Dictionary<string, bool> YesOrNo = new() { ["yes"] = true, ["no"] = false };

    private static readonly Dictionary<string, float> Dynamics = new()
    {
        ["pp"] = 0.25f,
        ["p"] = 0.36f,
        ["mp"] = 0.48f,
        ["mf"] = 0.62f,
        ["f"] = 0.78f,
        ["ff"] = 0.95f,
    };

    private readonly List<Part> _parts = [];
    private readonly int _bars;
    private Harmony _harmony;

    // Of the instrument whose bars are being read.
    private List<ScoreNote> _notes = [];
    private double _step;
    private double _strum;
    private int _from;

    /// <param name="name">Also the seed of its chance.</param>
    /// <param name="text">Begins with "piece loudness -22".</param>
    /// <param name="harmony">That of all stems; an ending brings its own.</param>
    /// <param name="orchestra">Who plays.</param>
    public Score(string name, string text, Harmony harmony, Orchestra orchestra)
    {
        Name = name;
        _harmony = harmony;
        var lines = Words.Lines(text).ToList();
        var settings = new Settings(Words.Of(lines[0])[1..]);
        _bars = (int)settings["bars", harmony.Bars];
        Loudness = settings["loudness", -22];
        IsLoop = settings.Choice("loop", "yes", YesOrNo);
        settings.RefuseUnknown();

        if (IsLoop && _bars % BarsInPhrase != 0)
            throw new FormatException($"{Name}: {_bars} bars are no whole phrases.");

        foreach (string line in lines.Skip(1))
        {
            if (char.IsDigit(line.TrimStart()[0]))
                ReadBars(line);
            else if (Words.Of(line) is ["chords", ..])
                _harmony = new(line);
            else
                BeginPart(Words.Of(line), orchestra);
        }
    }

    public string Name { get; }

    /// <summary>LUFS of the whole piece.</summary>
    public double Loudness { get; }

    public bool IsLoop { get; }
    public double Seconds => _bars * BeatsInBar * Beat + (IsLoop ? 0 : Fading);
    public IReadOnlyList<Part> Parts => _parts;

    private void BeginPart(string[] words, Orchestra orchestra)
    {
        var settings = new Settings(words[1..]);
        _step = settings["step", 1];
        _strum = settings["strum", 0];
        _from = Pitch.Parse(settings.Word("from", "d4"));
        _notes = [];
        _parts.Add(new(orchestra[words[0]], settings, _notes));
        settings.RefuseUnknown();
    }

    /// <summary>"9 mp&lt;f | d4 a4:2 g4 | ...": the first bar, how strongly from its beginning to the end of the line, and the bars.</summary>
    private void ReadBars(string line)
    {
        string[] cells = Words.Bars(line), head = Words.Of(cells[0]);
        string[] dynamics = head[1].Split('<', '>');
        float soft = Dynamics[dynamics[0]], loud = Dynamics[dynamics[^1]];
        int first = (int)Settings.Number(head[0]) - 1, count = cells.Length - 1;

        for (int bar = 0; bar < count; bar++)
        {
            double at = 0;

            foreach (string word in Words.Of(cells[bar + 1]))
                at += ReadNotes(word, first + bar, at, soft + (loud - soft) * (float)((bar + at / BeatsInBar) / count));

            if (Math.Abs(at - BeatsInBar) > 0.001)
                throw new FormatException(string.Create(CultureInfo.InvariantCulture, $"{Name}: bar {first + bar + 1} has {at} beats in \"{cells[bar + 1]}\"."));
        }
    }

    /// <summary>"_" rests, "=" holds the notes before, "~" slurs, "!" stresses, "?" only hints.</summary>
    /// <returns>Its length in beats.</returns>
    private double ReadNotes(string word, int bar, double at, float strength)
    {
        string[] halves = word.Split(':');
        double beats = halves.Length > 1 ? Settings.Number(halves[1]) : _step;
        double start = (bar * BeatsInBar + at) * Beat, length = beats * Beat;

        switch (halves[0])
        {
            case "_":
                break;
            case "=":
                Hold(start, length);
                break;
            case var names:
                float force = names[^1] switch { '!' => Math.Min(1, strength * 1.3f), '?' => strength * 0.6f, _ => strength };
                AddChord(names.Trim('~', '!', '?').Split('+'), bar, new(start, length, 0, names[0] == '~' ? _notes[^1].Pitch : 0, force));
                break;
        }

        return beats;
    }

    private void Hold(double until, double longer)
    {
        for (int i = _notes.Count - 1; i >= 0 && Math.Abs(_notes[i].Start + _notes[i].Length - until) < 0.001; i--)
            _notes[i] = _notes[i] with { Length = _notes[i].Length + longer };
    }

    /// <summary>The strings of a chord are struck one after the other, but damped together.</summary>
    private void AddChord(string[] names, int bar, ScoreNote note)
    {
        double later = 0;

        foreach (string name in names)
        {
            int pitch = char.IsDigit(name[0]) ? _harmony.FindTone(bar, _from, (int)Settings.Number(name)) : Pitch.Parse(name);
            _notes.Add(note with { Pitch = pitch, Start = note.Start + later, Length = note.Length - later });
            later += _strum * Beat;
        }
    }
}
