namespace Quillmarsh.Emberveil.View;

/// <summary>Why a board can't lie where the player holds it.</summary>
public enum DropRefusal
{
    None,
    TooFar,
    NoRoom,
    OceanTouchesLand,

    /// <summary>On the old map these two boards don't touch.</summary>
    SeparateOnMap,

    /// <summary>The old map has one place for each board.</summary>
    FixedOnMap,
}
