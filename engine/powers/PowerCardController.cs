using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PowerCardController(GameController? gameController, PowerCard card) : CardController(gameController, card)
{
    public PowerController PowerController => throw new NotImplementedException();
    public PowerCard? PowerCard => Card as PowerCard;
    public int EnergyCost => throw new NotImplementedException();
    public IEnumerable<ElementType> ElementTypes => throw new NotImplementedException();
    public string? ArtistName => throw new NotImplementedException();
    public SpiritController? OwnerSpiritController => throw new NotImplementedException();
    public PowerType PowerType => PowerController.PowerType;
    public bool Speed => PowerController.Speed;
    public TargetType TargetType => PowerController.TargetType;
    public bool IsFast => Speed;
    public bool IsSlow => !Speed;
    public bool IsMajor => throw new NotImplementedException();
    public bool IsMinor => throw new NotImplementedException();
    public bool IsUnique => throw new NotImplementedException();
}
