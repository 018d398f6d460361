namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Options of a command that are numbers.</summary>
internal static class CommandNumbers
{
    /// <summary>False, with the usage on the screen, for an option that isn't known or has no number.</summary>
    public static bool TryRead(string[] arguments, Dictionary<string, int> usual, out Dictionary<string, int> values)
    {
        values = usual;

        for (int i = 0; i < arguments.Length; i += 2)
        {
            if (!values.ContainsKey(arguments[i]) || i + 1 == arguments.Length || !int.TryParse(arguments[i + 1], out int value))
            {
                Console.Error.WriteLine(GalleryOptions.Usage);
                return false;
            }

            values[arguments[i]] = value;
        }

        return true;
    }
}
