using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes texts unreadable for a curious look into the preferences. That hides them, it does not protect them.</summary>
public sealed class MyObfuscator
{
    // Each installation makes its own pair once and keeps it among the preferences.
    private const string KeyName = "ObfuscatorKey";
    private const string SaltName = "ObfuscatorSalt";
    private const int Length = 16;

    private static readonly byte[] sharedKey = ReadOrMake(KeyName);
    private static readonly byte[] salt = ReadOrMake(SaltName);

    /// <summary>As Base64; an empty text stays as it is. None if it fails, for the plain text must not be stored in its place.</summary>
    public string? Obfuscate(string text)
    {
        if (string.IsNullOrEmpty(text))
            return text;

        try
        {
            Keep();
            using var aes = Cipher();
            return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), salt));
        }
        catch (CryptographicException error)
        {
            Log.Error("Error in Obfuscate()");
            Log.Error(error.ToString());
            return null;
        }
    }

    /// <summary>The text itself if it can't be read: it may be older than the hiding.</summary>
    public string Unobfuscate(string text)
    {
        if (string.IsNullOrEmpty(text))
            return text;

        try
        {
            using var aes = Cipher();
            return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), salt)).TrimStart('\uFEFF');
        }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            Log.Error("Error in Unobfuscate()");
            Log.Error(error.ToString());
            return text;
        }
    }

    /// <summary>Two bytes for each character, in the order of this machine.</summary>
    public static byte[] GetBytes(string text) => MemoryMarshal.AsBytes(text.AsSpan()).ToArray();

    public static string GetString(byte[] bytes) => new(MemoryMarshal.Cast<byte, char>(bytes));

    private static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = sharedKey;
        return aes;
    }

    private static byte[] ReadOrMake(string name)
    {
        byte[] kept = new byte[Length];
        bool isKept = Convert.TryFromBase64String(PreferenceStore.Current.Find(name) as string ?? "", kept, out int length) && length == Length;
        return isKept ? kept : RandomNumberGenerator.GetBytes(Length);
    }

    /// <summary>Whoever clears all preferences clears the pair as well, but the new values are written with it.</summary>
    private static void Keep()
    {
        PreferenceStore.Current.Set(KeyName, Convert.ToBase64String(sharedKey));
        PreferenceStore.Current.Set(SaltName, Convert.ToBase64String(salt));
    }
}
