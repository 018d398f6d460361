using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AddBlightAction(GameController g, BaseController? source, LandController destination, bool isFromCascade, bool destroyPresence) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public bool WillCascade { get; } = destination.HasBlight;
    public int AmountOfBlight { get; private set; } = 1;
    public int AmountOfBlightActuallyAdded { get; private set; }
    public LandController LandDestination => destination;
    public bool IsFromCascade => isFromCascade;
    public bool DestroyPresence => destroyPresence;
    public void AddBlight(int amount) => AmountOfBlight += amount;
}
