namespace Quillmarsh.Emberveil.View;

/// <summary>The adversaries that developers can choose. The names are those of the content.</summary>
public enum AdversaryID
{
    None,
    TheKingdomOfBrandenburgPrussia,
    TheKingdomOfEngland,
    TheKingdomOfSweden,
}
