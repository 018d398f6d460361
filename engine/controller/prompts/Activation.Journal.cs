using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Answers are written down, and read again when a loaded game comes to the same question.
public abstract partial class Activation
{
    public bool ShouldRecordUseActivationJournalEntry { get; set; } = true;

    /// <summary>The last use of a group withdraws the prompt before its step runs.</summary>
    public bool ShouldRecordUseActivationJournalEntryIfDeactivated { get; set; }

    /// <summary>The entry of the last use, or the one that the prompt was answered with after loading.</summary>
    public UseActivationJournalEntry? UseActivationJournalEntry { get; private set; }

    /// <summary>The prompt knows how to answer itself.</summary>
    public virtual bool CanAutoResolve => false;

    /// <summary>There is nothing to decide now.</summary>
    public virtual bool ShouldAutoResolve() => false;

    public virtual void AutoResolve()
    {
    }

    /// <summary>The player may have the prompt answer itself instead of skipping it.</summary>
    public virtual bool ShouldAskViewForAutoResolve() => false;

    /// <summary>A recorded answer is given again after loading.</summary>
    public virtual bool ShouldConfigureWithUseActivationJournalEntry => false;

    public virtual void ConfigureWithUseActivationJournalEntry(UseActivationJournalEntry entry) => UseActivationJournalEntry = entry;

    /// <summary>The question was answered before the game was saved and is not asked again.</summary>
    public virtual bool ShouldSkipIfUseActivationJournalEntryExists(UseActivationJournalEntry entry) => false;

    /// <summary>Gives the recorded answer again, without recording it twice. Later uses are the player's own.</summary>
    public Routine ProceedAgain(UseActivationJournalEntry entry)
    {
        ConfigureWithUseActivationJournalEntry(entry);
        ShouldRecordUseActivationJournalEntry = false;
        AllowIfDisabled = true;
        yield return Run(Proceed());
        ShouldRecordUseActivationJournalEntry = true;
        AllowIfDisabled = false;
    }

    protected void RecordUseActivationJournalEntry(
        PowerTargetController? powerTarget = null,
        IEnumerable<ElementType>? elementTypes = null,
        int? selectionIndex = null,
        Power? power = null,
        Location? location = null,
        IEnumerable<BaseController>? selectionChoices = null,
        bool shouldSpendEnergy = false,
        IEnumerable<PieceController>? pieceControllers = null)
    {
        if (!ShouldRecordUseActivationJournalEntry)
            return;

        if (!IsActivated && !ShouldRecordUseActivationJournalEntryIfDeactivated)
        {
            Log.Error($"Journal tried to record a UseActivationJournalEntry while the activation was deactivated: {this}");
            return;
        }

        UseActivationJournalEntry = Journal.RecordUseActivationJournalEntry(
            Rules.Game, SourceModel, GetType().Name, ActivationString, powerTarget?.PowerTarget, elementTypes, selectionIndex, power, location,
            selectionChoices?.Select(choice => choice.Identifier ?? ""), shouldSpendEnergy, pieceControllers?.Select(piece => piece.Piece));
    }
}
