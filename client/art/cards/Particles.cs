namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>What floats before a picture.</summary>
internal enum Particles
{
    Motes,
    Embers,
    Rain,
    Leaves,
    Snow,
    Ash,
    Birds,
    Bubbles,
    Rays
}
