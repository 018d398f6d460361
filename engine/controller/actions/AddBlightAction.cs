using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Moves blight from the blight card into a land, where it kills presence; from a land that was blighted already it spreads on.</summary>
public class AddBlightAction(GameController gameController, BaseController? source, LandController destination, bool isFromCascade, bool destroyPresence)
    : GameAction(gameController, source)
{
    public bool WillCascade { get; } = destination.HasBlight;
    public int AmountOfBlight { get; private set; } = 1;

    /// <summary>Falls short when the blight card runs out.</summary>
    public int AmountOfBlightActuallyAdded { get; private set; }
    public LandController LandDestination { get; } = destination;
    public bool IsFromCascade { get; } = isFromCascade;
    public bool DestroyPresence { get; } = destroyPresence;

    public override bool ShouldCallAfterAction => true;

    /// <summary>Rules call it before the action is carried out.</summary>
    public void AddBlight(int amount) => AmountOfBlight += amount;

    public override Routine DoActionRoutine()
    {
        Record(AmountOfBlight);

        for (int i = 0; i < AmountOfBlight; i++)
        {
            yield return Run(Rules.CheckForNoMoreBlight(this));

            if (Rules.IsGameOver || Rules.BlightCardController!.BlightLocation.BlightPieceControllersInPlay.FirstOrDefault() is not { } blight)
                yield break;

            LandDestination.Land.AddPiece(blight.Piece);
            AmountOfBlightActuallyAdded++;
        }
    }

    public override Routine AfterAction()
    {
        yield return Run(Rules.CheckForNoMoreBlight(this));

        if (Rules.IsGameOver || !IsSuccessful)
            yield break;

        if (DestroyPresence)
            yield return Do(Rules.DestroyPieces(this, FindPresenceToDestroy()));

        if (WillCascade)
            yield return Run(Rules.CascadeBlight(this, LandDestination));
    }

    /// <summary>A cascade that a rule stopped has come to its end: without an entry, a loaded game would take it for cut off.</summary>
    public override void PerformOnCancel(CancelAction cancel)
    {
        if (IsFromCascade)
            Record(amountOfBlight: 0);
    }

    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Rules.Journal.FindMidRoutineJournalEntries<AddBlightJournalEntry>(IsEntryOfThisBlight).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense)
    {
        var card = Rules.BlightCardController!;

        return $"{AmountOfBlight} blight is added to {LandDestination.Title}. {LandDestination.Identifier} now has {LandDestination.NumberOfBlight}, "
            + $"and the {card.Title} has {card.BlightLocation.NumberOfBlight} blight.";
    }

    /// <summary>One of each spirit, however much blight came.</summary>
    private List<PieceController> FindPresenceToDestroy() =>
        [.. LandDestination.PresenceControllersInPlay.DistinctBy(presence => presence.OwnerSpiritController)];

    private void Record(int amountOfBlight) =>
        SetJournalIndex(Rules.Journal.RecordAddBlightJournalEntry(
            SourceModel,
            LandDestination.Land,
            amountOfBlight,
            IsFromCascade,
            isFromRavage: SourceRavageAction != null,
            originalNumberOfBlight: LandDestination.NumberOfBlight));

    private bool IsEntryOfThisBlight(AddBlightJournalEntry entry) =>
        Equals(entry.Source, SourceModel) && entry.AmountOfBlight == AmountOfBlight && entry.LandDestination == LandDestination.Land;
}
