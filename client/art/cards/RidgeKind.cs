namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>How the edge of a layer of land runs.</summary>
internal enum RidgeKind
{
    Peaks,
    Crowns,
    Swell,
    Dunes,
    Banks,
    Flat
}
