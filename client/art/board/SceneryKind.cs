namespace Quillmarsh.Emberveil.View;

/// <summary>What grows and stands on the lands.</summary>
internal enum SceneryKind
{
    RoundTree,
    Palm,
    Cypress,
    Parasol,
    Peak,
    Horn,
    Mesa,
    Reeds,
    Lotus,
    Boulder,
    StandingStone,
    DuneGrass
}
