/*
 * Declares the blight operations of the partial GameController. Each body throws
 * NotImplementedException at the call itself, so no Routine is ever returned.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// Omitting the optional arguments passes isFromCascade false, destroyPresence true and
    /// numberOfBlight 1, so a cascading caller has to set its flag explicitly.
    /// </summary>
    public Routine AddBlight(BaseController? source, LandController destination, bool isFromCascade = false, bool destroyPresence = true, int numberOfBlight = 1) => throw new NotImplementedException();
    public Routine CascadeBlight(BaseController? source, LandController landToCascadeFrom) => throw new NotImplementedException();
    public Routine CheckForNoMoreBlight(BaseController? source) => throw new NotImplementedException();
    /// <summary>
    /// The int? result keeps null distinct from 0, so test for null before doing per-player
    /// arithmetic.
    /// </summary>
    public int? GetBlightCardBlightedIslandNumberPerPlayer(BlightCardController blightCard) => throw new NotImplementedException();
}
