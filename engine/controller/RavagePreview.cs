namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>What a ravage would leave in a land, and the fear that the Zezir would make.</summary>
public readonly record struct RavagePreview(int Explorers, int Towns, int Cities, int Zezir, int Blight, int Fear)
{
    public int Invaders => Explorers + Towns + Cities;

    public int CountOf(IslandPieceType type) => type switch
    {
        IslandPieceType.Explorer => Explorers,
        IslandPieceType.Town => Towns,
        IslandPieceType.City => Cities,
        _ => Zezir,
    };

    /// <summary>One invader of the kind falls.</summary>
    public RavagePreview Without(IslandPieceType invader, int fear)
    {
        var rest = this with { Fear = Fear + fear };

        return invader switch
        {
            IslandPieceType.Explorer => rest with { Explorers = Explorers - 1 },
            IslandPieceType.Town => rest with { Towns = Towns - 1 },
            _ => rest with { Cities = Cities - 1 },
        };
    }
}
