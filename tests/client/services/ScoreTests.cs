using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Synthesis;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>The music as it is written and as it comes out of the instruments: any stem has to fit any other.</summary>
public sealed class ScoreTests
{
    private const int BarsInPart = 8;
    private const double Bar = Score.BeatsInBar * Score.Beat;
    private const float OneDecibelBelowFull = 0.89f;

    private static readonly Harmony Harmony = new(Table("harmony"));
    private static readonly Orchestra Orchestra = new(Table("instruments"));
    private static readonly Dictionary<string, Score> Scores = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", "sounds", "music"))
        .Select(Path.GetFileNameWithoutExtension).ToDictionary(name => name!, name => new Score(name!, Table("music/" + name), Harmony, Orchestra));

    private static IEnumerable<Score> Stems => Scores.Values.Where(static score => score.IsLoop);
    private static List<Score> Leads => [.. Scores.Values.Where(static score => score.Name.StartsWith("Lead-", StringComparison.Ordinal))];

    [Fact]
    public void EveryPieceThatTheGameAsksForIsWritten() => Assert.Equal(
        new[] { GameConstants.MusicBedInvaders, GameConstants.MusicBedZezir, GameConstants.MusicEndGameDefeat, GameConstants.MusicEndGameVictory }
            .Concat(GameConstants.MusicStemsDefault).Concat(GameConstants.MusicLeadIdentifiers).Concat(GameConstants.MusicSupportIdentifiers).Order(),
        Scores.Keys.Order());

    /// <summary>Only the invaders' tritone may disturb: four notes.</summary>
    [Fact]
    public void LongNotesBelongToTheChordOfTheirBar() => Assert.Equal(
        [(GameConstants.MusicBedInvaders, 4)],
        Stems.Select(static score => (score.Name, Count: CountStrangers(score))).Where(static score => score.Count > 0));

    [Fact]
    public void NoLeadHoldsASecondAgainstWhatSoundsBesideIt()
    {
        var others = Stems.Where(static score => score.Name != GameConstants.MusicBedInvaders).Except(Leads).ToList();
        Assert.Equal(143, Leads.Count * others.Count);
        Assert.All(Leads, lead => Assert.All(others, other => Assert.InRange(FindLongestSecond(lead, other), 0, 1.001)));
    }

    /// <summary>There it may be faded out for another one.</summary>
    [Fact]
    public void LeadsAreSilentInTheSecondBeforeASwitchPoint()
    {
        const double part = BarsInPart * Bar;
        Assert.All(Leads.SelectMany(Tones), static note => Assert.False(note.Start % part + note.Length > part - 1 + 0.001));
    }

    [Fact]
    public void NoPassageIsFollowedByItself() => Assert.All(Stems, static score => Assert.InRange(FindLongestRepeat(score), 0, 2));

    /// <summary>One piece of each kind, among them the loudest and the sharpest. Seam and break: the jumps at the loop point and anywhere, against those around them.</summary>
    [Theory]
    [InlineData("Lead-Spirits", 9216000, -22, 0.0, 6.83)]
    [InlineData("Support-HeartOfTheWildfire", 9216000, -25, 0.0, 25.0)]
    [InlineData("EndGame-Victory", 1858264, -18, null, 10.1)]
    public void MusicSoundsAsItWasMeasured(string name, int length, double loudness, double? seam, double sharpestBreak)
    {
        using var clip = Play(Scores[name]);
        float[][] sides = [clip.Left.ToArray(), clip.Right.ToArray()];
        Assert.Equal((length, seam != null), (clip.Length, Scores[name].IsLoop));
        Assert.Equal(loudness, Loudness.Of(clip).Mean, 0.1);
        Assert.InRange(sides.Max(static side => side.Max(Math.Abs)), 0.1f, OneDecibelBelowFull);
        Assert.Equal(sharpestBreak, sides.Max(Jumps.FindSharpest), 0.2);

        if (seam != null)
            Assert.Equal(seam.Value, sides.Max(Jumps.MeasureSeam), 0.01);
    }

    /// <summary>A stem is played in phrases, and goes on at its beginning: a note sounds the same in the middle and at the end.</summary>
    [Fact]
    public void AStemHasNoEnd()
    {
        const string part = "piece bars 8\ntongues room 0.5 echo 0.5\n";
        using Clip middle = Play(new("Try", part + " 4 f | _:2 d4:2 |", Harmony, Orchestra)), end = Play(new("Try", part + " 8 f | _:2 d4:2 |", Harmony, Orchestra));
        float[] shifted = [.. end.Left[(end.Length / 2)..], .. end.Left[..(end.Length / 2)]];
        Assert.InRange(end.Left[..Mixer.Rate].ToArray().Max(), 0.01f, 1);
        Assert.InRange(middle.Left.ToArray().Zip(shifted, static (a, b) => Math.Abs(a - b)).Max(), 0, 0.02f);
    }

    [Theory]
    [InlineData("flute\n 1 mf | d4 a4:2 |", "Try: bar 1 has 3 beats in \"d4 a4:2\".")]
    [InlineData("flute loud 3\n 1 mf | d4:4 |", "There is no setting \"loud\".")]
    [InlineData("flute\n 1 mf | h4:4 |", "\"h4\" is no pitch.")]
    public void AWrongScoreSaysWhatIsWrong(string part, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => new Score("Try", "piece loudness -22\n" + part, Harmony, Orchestra)).Message);

    private static Clip Play(Score score)
    {
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

        try
        {
            using var tapes = new Tapes();
            var music = Performer.Play(score, tapes, folder);
            var clip = new Clip(music.Length);
            music.Read(0, clip.Left, clip.Right);
            return clip;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static string Table(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "sounds", name + ".txt"));

    /// <summary>Without what has a beat but no melody.</summary>
    private static IEnumerable<ScoreNote> Tones(Score score) => score.Parts.Where(static part => part.Instrument is not (Drum or Air)).SelectMany(static part => part.Notes);

    private static int CountBars(Score score) => (int)Math.Round(score.Seconds / Bar);

    /// <summary>Notes that stand for more than a beat in a bar to whose chord they don't belong.</summary>
    private static int CountStrangers(Score score) => Enumerable.Range(0, CountBars(score)).Sum(i => Tones(score).Count(note =>
        Math.Min(note.Start + note.Length, (i + 1) * Bar) - Math.Max(note.Start, i * Bar) > Score.Beat + 0.001 && !Harmony.Tones(i).Contains(note.Pitch % 12)));

    /// <summary>In beats; sevenths and ninths rub as well. The shorter one begins again meanwhile.</summary>
    private static double FindLongestSecond(Score one, Score other)
    {
        double seconds = Math.Max(one.Seconds, other.Seconds);
        var pairs = from a in Repeat(one, seconds) from b in Repeat(other, seconds) where Math.Abs(a.Pitch - b.Pitch) % 12 is 1 or 2 or 10 or 11 select (a, b);
        return pairs.Select(static pair => Math.Min(pair.a.Start + pair.a.Length, pair.b.Start + pair.b.Length) - Math.Max(pair.a.Start, pair.b.Start)).DefaultIfEmpty().Max() / Score.Beat;
    }

    private static IEnumerable<ScoreNote> Repeat(Score score, double seconds) =>
        from turn in Enumerable.Range(0, (int)Math.Round(seconds / score.Seconds)) from note in Tones(score) select note with { Start = note.Start + turn * score.Seconds };

    /// <summary>In bars.</summary>
    private static int FindLongestRepeat(Score score)
    {
        int count = CountBars(score);
        string[] bars = [.. Enumerable.Range(0, count).Select(i => string.Join(' ', score.Parts.SelectMany((part, index) => part.Notes
            .Where(note => (int)(note.Start / Bar + 0.0001) == i).Select(note => $"{index}:{note.Start - i * Bar:0.000}:{note.Pitch}"))))];
        return Enumerable.Range(1, count / 2).LastOrDefault(length => Enumerable.Range(0, count).Any(from =>
            Enumerable.Range(from, length).All(i => bars[i % count].Length > 0 && bars[i % count] == bars[(i + length) % count])));
    }
}
