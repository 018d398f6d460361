/*
 * Looks up colours in a table that others may fill or replace, and answers an unknown name with a
 * warning and white instead of an exception.
 */
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Colours by name.</summary>
public sealed class ColorLibrary
{
    public OrderedDictionary_string_Color colors = [];

    /// <summary>White if there is none.</summary>
    public Color GetColor(string key)
    {
        if (colors.TryGetValue(key, out var color))
            return color;

        Log.Warning("Key not found in color library: " + key);
        return Color.White;
    }
}
