namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>How an instrument begins, holds and ends its notes.</summary>
internal sealed class Manner(Settings settings)
{
    /// <summary>Seconds until the tone stands.</summary>
    public double Attack { get; } = settings["attack", 0.07];

    /// <summary>Hundredths of a half step to each side.</summary>
    public double Vibrato { get; } = settings["vibrato", 12];

    /// <summary>Swings of the vibrato in a second.</summary>
    public double Rate { get; } = settings["rate", 5];

    /// <summary>How far below the note it begins, in hundredths of a half step.</summary>
    public double Scoop { get; } = settings["scoop", 30];

    /// <summary>How much softer the note is at its ends than in its middle.</summary>
    public double Arch { get; } = settings["arch", 0.25];

    public double Flicker { get; } = settings["flicker", 0];

    /// <summary>What hisses above the tone: breath at the lip, hair on the string.</summary>
    public float Air { get; } = (float)settings["air", 0];
}
