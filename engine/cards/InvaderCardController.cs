using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>An invader card. Its rules are those of exploring, building and ravaging.</summary>
public class InvaderCardController(GameController? gameController, InvaderCard invaderCard) : CardController(gameController, invaderCard)
{
    public InvaderCard InvaderCard => (InvaderCard)Card;
    public int Stage => InvaderCard.Stage;

    /// <summary>The terrains whose lands the card selects.</summary>
    public IReadOnlyList<LandType> LandTypes => InvaderCard.LandTypes;
    public bool Escalation => InvaderCard.Escalation;
}
