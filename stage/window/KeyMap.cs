namespace Quillmarsh.Stage;

/// <summary>Translates SDL's keys. Letters and digits count by what is written on them, so that shortcuts suit every layout; where that is no Latin sign, by their place.</summary>
internal static class KeyMap
{
    private const int FirstLetterPlace = 4, FirstDigitPlace = 30, FirstFunctionPlace = 58, FirstPadDigitPlace = 89;

    private static readonly Dictionary<int, Key> Places = new (int Place, Key Key)[]
    {
        (39, Key.D0), (40, Key.Enter), (41, Key.Escape), (42, Key.Backspace), (43, Key.Tab), (44, Key.Space),
        (45, Key.Minus), (46, Key.Plus), (54, Key.Comma), (55, Key.Point), (57, Key.CapsLock),
        (70, Key.PrintScreen), (72, Key.Pause), (73, Key.Insert), (74, Key.Home), (75, Key.PageUp),
        (76, Key.Delete), (77, Key.End), (78, Key.PageDown), (79, Key.Right), (80, Key.Left), (81, Key.Down), (82, Key.Up),
        (84, Key.NumPadDivide), (85, Key.NumPadMultiply), (86, Key.NumPadMinus), (87, Key.NumPadPlus),
        (88, Key.Enter), (98, Key.NumPad0), (99, Key.NumPadPoint),
        (224, Key.LeftControl), (225, Key.LeftShift), (226, Key.LeftAlt), (227, Key.LeftCommand),
        (228, Key.RightControl), (229, Key.RightShift), (230, Key.RightAlt), (231, Key.RightCommand)
    }.ToDictionary(entry => entry.Place, entry => entry.Key);

    public static Key Find(int place, int sign) => sign switch
    {
        >= 'a' and <= 'z' => Key.A + (sign - 'a'),
        >= '0' and <= '9' => Key.D0 + (sign - '0'),
        '+' => Key.Plus,
        '-' => Key.Minus,
        ',' => Key.Comma,
        '.' => Key.Point,
        _ => FindPlace(place)
    };

    private static Key FindPlace(int place) => place switch
    {
        >= FirstLetterPlace and < FirstLetterPlace + 26 => Key.A + (place - FirstLetterPlace),
        >= FirstDigitPlace and < FirstDigitPlace + 9 => Key.D1 + (place - FirstDigitPlace),
        >= FirstFunctionPlace and < FirstFunctionPlace + 12 => Key.F1 + (place - FirstFunctionPlace),
        >= FirstPadDigitPlace and < FirstPadDigitPlace + 9 => Key.NumPad1 + (place - FirstPadDigitPlace),
        _ => Places.GetValueOrDefault(place)
    };
}
