using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer from a land with beasts, disease or at least 2 Zezir.
/// II: The same, 1 explorer or town.
/// III: The same, invaders worth up to 4 health.
/// </summary>
public sealed class DepartTheDangerousLandFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    private const string DangerousLands = "lands with {Beast}, {Disease} or at least 2 {Zezir}";

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, DangerousLands, IsDangerous, Explorer);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, DangerousLands, IsDangerous, Explorer, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerRemovesHealth(source, 4, DangerousLands, IsDangerous, "invaders");
    }

    private static bool IsDangerous(LandController land) => land.HasBeasts || land.HasDiseases || land.NumberOfZezir > 1;
}
