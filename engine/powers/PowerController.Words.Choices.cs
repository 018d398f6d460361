namespace Quillmarsh.Emberveil.Engine.Controller;

// The words for questions. What was chosen last is read on the next line.
public partial class PowerController
{
    protected LandController? ChosenLand { get; private set; }
    protected PieceController? ChosenPiece { get; private set; }
    protected IReadOnlyList<PieceController> ChosenPieces { get; private set; } = [];

    /// <summary>The printed text of the first option of a power that lets choose.</summary>
    protected string FirstLine => Body[0];
    protected string LastLine => Body[^1];

    /// <summary>From here to the end of the use (or of the part for a chosen land) another spirit than the owner answers.</summary>
    protected void LetDecide(SpiritController spirit) => _use = Now with { Decider = spirit };

    /// <summary>From here on the power itself acts, not its use.</summary>
    protected void ActAsThePower() => _use = Now with { Source = this };

    /// <summary>One of the options must be taken. A single one is taken unasked, and without any nothing happens.</summary>
    protected Handle Choose(params Effect[] options) => Run(Rules.ActivateSelectEffect(Now.Source, Now.Decider, [.. options]));

    protected Handle ChooseOrSkip(params Effect[] options) => Run(Rules.ActivateSelectEffect(Now.Source, Now.Decider, [.. options], isOptional: true));

    /// <summary>The work starts when the option is taken, not before: actions look at pieces and lands when they are built.</summary>
    protected Effect Option(string text, Func<Handle> work, Func<bool>? when = null) =>
        new(GameController, text, () => WaitFor(work), when == null ? null : AskWithin(_use, when));

    /// <summary>Does the work in a number of the lands, or in each of them when there is no number, in the order that the player picks.</summary>
    protected Handle InLands(
        int? number,
        IEnumerable<LandController> lands,
        SelectLocationReason reason,
        Func<LandController, Handle> work,
        string description = "locations",
        bool isOptional = false,
        SpiritController? decider = null,
        IEnumerable<PieceController>? piecesToShow = null) =>
        Run(SelectLandsAndWork(number, [.. lands], reason, work, description, isOptional, decider, piecesToShow));

    /// <summary>
    /// Does the work with a number of the pieces, or with each of them when there is no number, in the order that the player picks.
    /// Where one choice changes which others are left, the last argument is asked anew before each.
    /// </summary>
    protected Handle WithPieces(
        int? number,
        IEnumerable<PieceController> pieces,
        SelectPieceReason reason,
        Func<PieceController, Handle> work,
        string description = "pieces",
        bool isOptional = false,
        SpiritController? decider = null,
        Func<PieceController, bool>? isStillLeft = null) =>
        Run(SelectPiecesAndWork(number, [.. pieces], reason, work, description, isOptional, decider, isStillLeft));

    protected Handle ChooseLand(IEnumerable<LandController> lands, SelectLocationReason reason, IEnumerable<PieceController>? piecesToShow = null) =>
        Run(SelectLand([.. lands], reason, piecesToShow));

    protected Handle ChoosePiece(IEnumerable<PieceController> pieces, SelectPieceReason reason) => Run(SelectPiece([.. pieces], reason));

    protected Handle ChooseUpTo(int most, IEnumerable<PieceController> pieces, SelectPieceReason reason) => Run(SelectPieces(most, [.. pieces], reason));

    /// <summary>Who reads an answered question asks again, when the use is over. The answer still depends on it.</summary>
    private Func<bool> AskWithin(PowerUse? use, Func<bool> question) => () =>
    {
        var outer = _use;
        _use = use;

        try
        {
            return question();
        }
        finally
        {
            _use = outer;
        }
    };

    private static Routine WaitFor(Func<Handle> work)
    {
        yield return work();
    }

    /// <summary>The work for an answer has the prompt as its source.</summary>
    private Routine WorkFor(BaseController prompt, LandController? land, Func<Handle> work) =>
        During(Now with { Source = prompt, Land = land ?? Now.Land }, () => WaitFor(work));

    private Routine SelectLandsAndWork(
        int? number,
        List<LandController> lands,
        SelectLocationReason reason,
        Func<LandController, Handle> work,
        string description,
        bool isOptional,
        SpiritController? decider,
        IEnumerable<PieceController>? piecesToShow)
    {
        var prompts = new List<SelectLocationActivation>();
        yield return Run(Rules.SelectLocationsAndDoAction(
            Now.Source,
            location => location is LandController land && lands.Contains(land),
            (prompt, location) => WorkFor(prompt, (LandController)location, () => work((LandController)location)),
            reason,
            prompts,
            number,
            decider == null ? null : [decider],
            isOptional,
            eliminateOptions: true,
            associatedPieces: piecesToShow,
            criteriaDescription: description));
        ChosenLand = Rules.GetSelectedLand(prompts);
    }

    private Routine SelectPiecesAndWork(
        int? number,
        List<PieceController> pieces,
        SelectPieceReason reason,
        Func<PieceController, Handle> work,
        string description,
        bool isOptional,
        SpiritController? decider,
        Func<PieceController, bool>? isStillLeft)
    {
        var chosen = new List<PieceController>();
        yield return Run(Rules.SelectPiecesAndDoAction(
            Now.Source,
            piece => pieces.Contains(piece) && isStillLeft?.Invoke(piece) != false,
            (prompt, piece) => WorkFor(prompt, null, () => work(piece)),
            reason,
            numberOfPieces: number,
            decisionMakers: decider == null ? null : [decider],
            isOptional: isOptional,
            reevaluateCriteria: isStillLeft != null,
            storedResultsPieces: chosen,
            criteriaDescription: description,
            eliminateOptions: true));
        ChosenPieces = chosen;
    }

    private Routine SelectLand(List<LandController> lands, SelectLocationReason reason, IEnumerable<PieceController>? piecesToShow)
    {
        var prompts = new List<SelectLocationActivation>();
        yield return Run(Rules.ActivateSelectLocation(Now.Source, Deciders, lands, reason, prompts, associatedPieces: piecesToShow));
        ChosenLand = Rules.GetSelectedLand(prompts);
    }

    private Routine SelectPiece(List<PieceController> pieces, SelectPieceReason reason)
    {
        var prompts = new List<SelectPieceActivation>();
        yield return Run(Rules.ActivateSelectPiece(Now.Source, Deciders, pieces, reason, prompts));
        ChosenPiece = GetSelectedPiece(prompts);
    }

    private Routine SelectPieces(int most, List<PieceController> pieces, SelectPieceReason reason)
    {
        var prompts = new List<SelectPiecesActivation>();
        yield return Run(Rules.ActivateSelectPieces(Now.Source, Deciders, pieces, reason, prompts, 0, most));
        ChosenPieces = [.. GetSelectedPieces(prompts) ?? []];
    }

    private SpiritController[]? Deciders => Now.Decider == null ? null : [Now.Decider];
}
