using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

/// <summary>
/// Fear cards wait, and the terror level stays, until the spirits perform a ritual. It takes 3 energy from all of them together, and a land with
/// every spirit, 3 presence and 3 Zezir for each spirit: destroy 3 presence, raise the terror level, resolve all earned fear cards and push the
/// Zezir, spread evenly.
/// </summary>
public sealed class RitualsOfTerrorScenarioController(GameController gameController, Scenario scenario) : ScenarioController(gameController, scenario)
{
    private const string RitualLocationControllerKey = "RitualLocationControllerKey";
    private const int Price = 3;
    private const int NumberOfPresence = 3;
    private const int ZezirPerSpirit = 3;

    public override bool ShouldSaveBeforeUniqueAction => true;
    public override bool ShouldDeactivateAfterUse => false;

    /// <summary>Where a ritual has begun whose fear cards are yet to be resolved.</summary>
    private LandController? RitualLandController
    {
        get => GetPropertyString(RitualLocationControllerKey) is { } identifier ? FindLocationController(identifier)?.ToLand() : null;
        set => SetPropertyString(RitualLocationControllerKey, value?.Identifier);
    }

    /// <summary>What a ritual costs has been paid before the game was saved.</summary>
    private bool SkipToResolveFearCards => RitualLandController != null;

    public override void AddTriggers()
    {
        base.AddTriggers();
        FromLine(1, () => Before<ResolveFearCardAction>(resolve => resolve.SourceController != this, CancelFearResponse));

        // These only write down what the next ritual needs: nobody has to be told.
        Rules.RegisterFor(static () => null, () =>
        {
            Before<MoveCardAction>(
                move => Rules.TerrorLevel <= 2
                    && move.CardBeingMoved.IsFlipped
                    && IsEarned(move.CardBeingMoved, move.FromLocationController, move.ToLocationController),
                move => SetTerrorLevelForCardResponse([move.CardBeingMoved]));
            Before<MoveCardsAction>(
                move => Rules.TerrorLevel <= 2 && FindEarnedCards(move).Any(), move => SetTerrorLevelForCardResponse(FindEarnedCards(move)));
        });
    }

    public override bool ShouldCreateActivationForState(StateController state) => state.IsPowerState;

    public override bool ShouldActivationBeEnabled(ScenarioActivation activation) =>
        Rules.StateController is { IsPowerState: true } && SpiritControllers.Sum(spirit => spirit.Energy) >= Price && GetLandChoices().Count > 0;

    public override Routine PerformScenarioUniqueAction(LocationController? location)
    {
        var land = RitualLandController;
        bool isNewRitual = !SkipToResolveFearCards;

        if (land == null)
        {
            var choice = new List<SelectLocationActivation>();
            yield return Run(PayEnergy());
            yield return Run(Rules.ActivateSelectLocation(this, SpiritControllers, GetLandChoices(), SelectLocationReason.DestroyPresenceAndPush, choice));
            land = Rules.GetSelectedLand(choice);

            if (land == null)
            {
                Log.Warning("Did not select land for RitualsOfTerror");
                yield break;
            }

            yield return Run(Rules.DestroyPieces(this, spirit: null, land, NumberOfPresence, piece => piece is PresenceController, "{Presence}"));
            yield return Run(RaiseTerrorLevel());
        }

        RitualLandController = land;
        yield return Run(Rules.ResolveAllFearCards(this, isNewStack: isNewRitual));

        if (!Rules.IsGameOver)
            yield return Run(Rules.ActivatePushPiecesToDifferentLands(this, land, IslandPieceType.Zezir, distributeEvenly: true));

        RitualLandController = null;
    }

    private List<LandController> GetLandChoices() =>
    [
        .. FindLandControllers(land =>
            land.NumberOfPresence >= NumberOfPresence
            && land.NumberOfZezir >= ZezirPerSpirit * NumberOfSpirits
            && SpiritControllers.All(land.HasPresenceOfSpirit)),
    ];

    private Routine PayEnergy() => Rules.SelectSpiritsAndDoAction(
        this,
        spirit => spirit.Energy > 0,
        (source, spirit) => Rules.DoAction(Rules.PayEnergy(source, spirit, 1)),
        SelectSpiritReason.PayEnergy,
        numberOfSpirits: Price,
        reevaluateCriteria: true,
        criteriaDescription: "with Energy");

    /// <summary>The last level ends the game, before any fear card is resolved.</summary>
    private Routine RaiseTerrorLevel()
    {
        if (ScenarioLocation.TopCard is TerrorLevelCardController card)
            yield return Do(Rules.SetTerrorLevelCard(this, card));

        if (Rules.CheckForGameOver() is { } ending)
            yield return Run(EndGame(ending));
    }

    private Routine CancelFearResponse(ResolveFearCardAction resolve)
    {
        yield return Tell("<b>Rituals of Terror</b>: The Invaders remain unaware of their peril. Fear cards are not resolved during the Invader Phase.");
        yield return Do(Rules.CancelAction(this, resolve));
    }

    /// <summary>The next ritual raises the terror level before it resolves them.</summary>
    private Routine SetTerrorLevelForCardResponse(IEnumerable<CardController> cards)
    {
        foreach (var card in cards.OfType<FearCardController>())
            card.SetResolvedAtTerrorLevel(Rules.TerrorLevel + 1);

        yield break;
    }

    private IEnumerable<CardController> FindEarnedCards(MoveCardsAction move) =>
        move.CardMovements.Where(movement => IsEarned(movement.Card, movement.From, movement.To)).Select(movement => movement.Card);

    private bool IsEarned(CardController card, LocationController? from, LocationController? to) =>
        card is FearCardController && to == Rules.FearEarned && from != to;
}
