/*
 * Builds a table of scenes that each carry out one deed of the rules on a game and show it at
 * several moments. Most rows go through Do, which wraps a function that makes a GameAction so that
 * the rules perform it; the others hand their function straight to DeedScene. River, Rich, Settled
 * and Neighbour pick the spirit, hand or land that a deed works on. They keep nothing and search
 * the game again at each call, so a deed that changes the game can also change what the next call
 * finds.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What powers, spirits and cards do, one row each.</summary>
public sealed class Deeds : ISceneTable
{
    /// <summary>
    /// Every read builds the rows anew, but the lambdas search the game only when a scene runs
    /// them. A row needs a game that has what it asks for: Take(1) or Take(2) goes on with fewer
    /// pieces, while First throws when there is none.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        // On the island.
        Do("event-push", rules => rules.MovePieces(River(rules), Settled(rules).Invaders.Take(2), Neighbour(rules), isPush: true), 0.2f, 0.5f, 0.8f, 1.6f),
        Do("event-removal", rules => rules.RemoveIslandPieces(River(rules), Settled(rules).Invaders.Take(2)), 0.2f, 0.5f, 0.8f, 1.6f),
        Do("event-destruction", rules => rules.DestroyPieces(River(rules), Settled(rules).Invaders.Take(2)), 0.2f, 0.5f, 0.8f, 1.6f),
        Do("event-replacement", rules => rules.ReplacePieces(River(rules), Settled(rules).Invaders.First(), IslandPieceType.Zezir, 1), 0.2f, 0.5f, 0.8f, 1.6f),
        Do("event-zezir", rules => rules.AddIslandPieces(River(rules), IslandPieceType.Zezir, rules.IslandController.LandControllers.Where(land => land.HasZezir).Take(1), 1), 0.5f, 1, 1.5f, 2.2f),
        Do("event-town", rules => rules.AddIslandPieces(null, IslandPieceType.Town, [Settled(rules)], 1), 0.1f, 0.3f, 0.6f, 1),
        Do("event-defence", rules => rules.DefendLands(River(rules), [Settled(rules), Neighbour(rules)], 3), 0.05f, 0.1f, 0.3f, 1),
        Do("event-health", rules => rules.ModifyMaxHealth(River(rules), Settled(rules).IslandPieceControllersInPlay, 1), 0.1f, 0.5f),
        new DeedScene("event-spared", Spare, 0.2f, 0.5f, 0.8f, 1.5f),
        new DeedScene("event-effect", rules => rules.CreateSkipInvaderActionsStatusEffect(Rich(rules).Hand.CardControllers.First(), Settled(rules)), 0.05f, 0.15f, 0.5f),
        new DeedScene("event-new-blight", rules => rules.AddBlight(null, Settled(rules), numberOfBlight: 1), 0.1f, 0.3f, 0.5f, 1, 2),
        Do("event-healing", rules => rules.RemoveBlight(River(rules), rules.IslandController.LandControllers.First(land => land.HasBlight), 1), 0.2f, 0.5f, 0.8f, 1.2f),
        Do("event-presence", rules => rules.MovePresence(River(rules), River(rules).PresenceControllers.Where(piece => piece.IsInPlay).Take(1), Settled(rules)), 0.2f, 0.5f, 0.8f, 1.2f),
        Do("event-presence-lost", rules => rules.DestroyPieces(null, River(rules).PresenceControllers.Where(piece => piece.IsInPlay).Take(1)), 0.2f, 0.5f, 0.8f, 1.2f),

        // Fear.
        new DeedScene("event-fear", rules => rules.GenerateFear(River(rules), 10, Settled(rules)), 0.3f, 0.6f, 1, 2, 3, 4, 5, 6),

        // On the panels.
        Do("event-energy", rules => rules.GainEnergy(null, River(rules), 4), 0.05f, 0.15f, 0.3f, 0.6f),
        Do("event-elements", rules => rules.GainElements(null, River(rules), [ElementType.Sun, ElementType.Water, ElementType.Water]), 0.05f, 0.15f, 0.3f, 0.6f),
        Do("event-play", rules => rules.PlayPowerCard(null, Rich(rules), Rich(rules).Hand.PowerCardControllers.First()), 0.05f, 0.15f, 0.3f, 0.6f),
        Do("event-forget", rules => rules.ForgetPowerCard(null, Rich(rules).Hand.PowerCardControllers.First()), 0.1f, 0.2f, 0.5f),
        Do("event-reclaim", rules => rules.MoveCards(null, River(rules).Discard.CardControllers, River(rules).Hand), 0.1f, 0.2f, 0.3f, 0.6f),
        Do("event-year", rules => rules.TimePasses(null), 0.1f, 0.2f, 0.4f, 0.8f),
        Do("event-cards-move-on", rules => rules.AdvanceInvaderCards(null), 0.1f, 0.2f, 0.3f, 0.4f, 0.6f),
    ];

    /// <summary>
    /// The action is made inside the inner lambda, so its targets come from the game as it stands
    /// when the deed runs, not when the table is built. A null action is passed on to DoAction as
    /// it is.
    /// </summary>
    private static DeedScene Do(string name, Func<GameController, GameAction?> action, params float[] moments) => new(name, rules => rules.DoAction(action(rules)), moments);

    /// <summary>
    /// Goes by position alone: whichever spirit sits first is taken, and a game without spirits
    /// throws.
    /// </summary>
    private static SpiritController River(GameController rules) => rules.SpiritControllers[0];

    /// <summary>The spirit with most cards in its hand.</summary>
    private static SpiritController Rich(GameController rules) => rules.SpiritControllers.MaxBy(spirit => spirit.Hand.NumberOfCards)!;

    /// <summary>The land with most invaders.</summary>
    private static LandController Settled(GameController rules) => rules.IslandController.LandControllers.MaxBy(land => land.Invaders.Count())!;

    /// <summary>
    /// Starts from the same land as Settled, so a push from there has a destination next to it.
    /// Oceans are passed over, and First throws if nothing else adjoins.
    /// </summary>
    private static LandController Neighbour(GameController rules) => Settled(rules).GetAdjacentLands(source: null).First(land => !land.IsOcean);

    /// <summary>
    /// Needs two steps in a fixed order, which is why it is a routine of its own and not a row
    /// through Do.
    /// </summary>
    private static Routine Spare(GameController rules)
    {
        // The effect has to be in place before the ravage starts, or there would be nothing to
        // cancel it.
        yield return rules.Run(rules.CreateCancelRavageStatusEffect(River(rules), Settled(rules)));
        // Settled is searched again here, after the first step. It finds the same land because the
        // effect alone moves no invaders; a step between the two that moved some could make the
        // ravage miss the protected land.
        yield return rules.Run(rules.DoAction(rules.RavageLand(null, Settled(rules))));
    }
}
