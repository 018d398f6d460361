namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>What a part of a hero is made of.</summary>
internal enum HeroRole
{
    /// Light that fades at the foot.
    Body,
    /// Almost white.
    Core,
    /// Thin light strokes: veins, whiskers, rims.
    Line,
    /// Pupils and cuts in the light.
    Dark,
    /// Solid things in the colour of the land.
    Shadow,
    Lamp,
    Sail,
    Vine
}
