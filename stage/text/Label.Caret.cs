using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Where characters stand, for fields that are written in.</summary>
public partial class Label
{
    /// <summary>Where the caret before a character stands, in the node's units: a box without width, as high as its line.</summary>
    internal Box CaretAt(int character)
    {
        Lay();
        var lines = _breaker!.Lines;
        int number = lines.FindLastIndex(l => l.FirstCharacter <= character);
        var line = lines[Math.Max(0, number)];
        float x = 0;

        foreach (var sign in SignsOf(line))
        {
            if (sign.Character >= character)
                break;

            x = sign.X + sign.Width;
        }

        var origin = Origin(line);
        return new(origin.X + x, origin.Y - line.Top - line.Height, 0, line.Height);
    }

    /// <summary>The place between two characters that is nearest to a point.</summary>
    internal int CharacterAt(Vector2 local)
    {
        Lay();
        var lines = _breaker!.Lines;
        int number = lines.FindIndex(l => local.Y > Origin(l).Y - l.Top - l.Height);
        var line = lines[number < 0 ? lines.Count - 1 : number];
        float x = local.X - Origin(line).X;

        foreach (var sign in SignsOf(line))
        {
            if (x < sign.X + sign.Width / 2)
                return sign.Character;
        }

        return line.EndCharacter;
    }
}
