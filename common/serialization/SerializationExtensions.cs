/*
 * Lets a loading object read a saved property through SerializationHelper.TryLoadProperty, and
 * logs at debug level when an optional value can't be used and the default takes its place.
 */
namespace Quillmarsh.Emberveil.Common.Serialization;

/// <summary>Lets an object that is being loaded read its own values.</summary>
public static class SerializationExtensions
{
#pragma warning disable IDE0060 // The object only gives the call its place.
    public static T? TryLoadProperty<T>(
        this object self, SerializationRecord info, string propertyName, bool optional = false, T? defaultValue = default)
#pragma warning restore IDE0060
    {
        // Holds is also false for a value of another type, so that case logs the same message. A
        // value saved as null counts as held: it loads as the default of T, not as defaultValue.
        if (optional && !info.Holds<T>(SerializationHelper.GetFieldName(propertyName)))
            Log.Debug($"{propertyName} not found in save file, carrying on.");

        return SerializationHelper.TryLoadProperty(info, propertyName, optional, defaultValue);
    }
}
