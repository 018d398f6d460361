namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Pitches by number: 60 is the middle c, written "c4"; "bb3" is b flat, "f#4" f sharp.</summary>
internal static class Pitch
{
    private const string Letters = "c d ef g a b";

    public static double Frequency(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    public static int Parse(string name)
    {
        int letter = name.Length < 2 || name[0] == ' ' ? -1 : Letters.IndexOf(name[0]);

        if (letter < 0 || !char.IsAsciiDigit(name[^1]))
            throw NoPitch(name);

        int change = name[1..^1] switch
        {
            "" => 0,
            "#" => 1,
            "b" => -1,
            _ => throw NoPitch(name),
        };

        return 12 * (name[^1] - '0' + 1) + letter + change;
    }

    private static FormatException NoPitch(string name) => new($"\"{name}\" is no pitch.");
}
