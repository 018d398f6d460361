namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>What stands in the sky.</summary>
internal enum Disc
{
    None,
    Sun,
    Moon
}
