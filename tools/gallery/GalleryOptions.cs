/*
 * Turns a command line into the folder, scene names and switches that a drawing run works with.
 * Parse takes the plain words first, then hands what is left to Understands one by one, which
 * fills in the properties. One option that isn't understood makes the whole result null, so a
 * caller gets either complete options or none. The setters are private and used only while Parse
 * runs.
 */
using System.Numerics;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>What the gallery is to draw, from its command line.</summary>
internal sealed class GalleryOptions
{
    /// <summary>
    /// Covers the other commands too, as CommandNumbers prints it when one of their number options
    /// is wrong.
    /// </summary>
    public const string Usage = """
        gallery <folder> [names] [--gl] [--1280x720]   draws scenes into PNG files; --gl uses OpenGL, which scenes with the island need
        gallery <folder> all                           draws every card of the game, page by page
        gallery <folder> [names] [--gl] --store        renews the pictures in tests/…/stored that the tests compare with; without names, all that have changed
        gallery film <folder> [names] [--1280x720]     films transitions, 20 pictures a second, onto sheets; without names it tells which there are
                                                       --each keeps each picture by itself, too
        gallery texts [names]                          tells which texts are smaller than 14 pixels on a screen of 1920 x 1080
        gallery bench                                  measures a full game screen with OpenGL
        gallery music <folder> [--spirits 2]           writes a minute of each phase's music into WAV files,
                                                       or all that is heard in a short game with so many spirits
        gallery monkey [--games 20] [--seed 1] [--moves 1500]
                                                       clicks, drags and undoes through games at the wrong moments and tells what broke
        gallery answers [folder] [cards] [--games 12] [--seed 1]
                                                       plays games on screens of each kind and tells which offered answers the pointer can't reach;
                                                       the folder gets a picture of each; the first spirit holds the power cards from the start
        gallery claims [--games 20] [--seed 1] [--jobs 1]
                                                       plays games and compares what the screen says by itself with what happens:
                                                       how often each notice, warning, forecast and count appeared, and how often it was true
        """;

    public required string Folder { get; init; }

    /// <summary>Beginnings of names; none for all scenes.</summary>
    public required IReadOnlyList<string> Names { get; init; }

    public bool UsesGpu { get; private set; }
    public bool Stores { get; private set; }
    public bool KeepsEach { get; private set; }

    /// <summary>In place of the scenes' own.</summary>
    public Vector2? Size { get; private set; }

    /// <summary>None for a wrong command line.</summary>
    public static GalleryOptions? Parse(string[] arguments)
    {
        // Words and options may be mixed: "--gl out tree" gives the folder "out" and the name
        // "tree". An argument with a single dash counts as a word.
        var words = arguments.Where(argument => !argument.StartsWith("--", StringComparison.Ordinal)).ToList();

        if (words.Count == 0)
            return null;

        var options = new GalleryOptions { Folder = words[0], Names = words[1..] };
        // Except leaves just the arguments with two dashes, and equal ones once, so a repeated
        // switch does no harm. All stops at the first that isn't understood.
        return arguments.Except(words).All(options.Understands) ? options : null;
    }

    /// <summary>
    /// Needs an option that begins with two dashes, since these are cut off unchecked below.
    /// </summary>
    private bool Understands(string option)
    {
        // The assignment is also the answer: it sets the switch and returns true for "understood".
        if (option == "--gl")
            return UsesGpu = true;

        if (option == "--store")
            return Stores = true;

        if (option == "--each")
            return KeepsEach = true;

        // Whatever is no known switch must be a size. "--1280x720" splits into 1280 and 720;
        // "--big" has one part, "--1x2x3" three, and "--0x720" a zero side, so these are refused.
        if (option[2..].Split('x') is not [var width, var height] || !int.TryParse(width, out int x) || !int.TryParse(height, out int y) || x <= 0 || y <= 0)
            return false;

        Size = new(x, y);
        return true;
    }
}
