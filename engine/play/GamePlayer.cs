using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Decides in place of a person. It answers prompts and leaves it to whoever runs the game to proceed them, so the same
/// players sit at a game without a screen and at one that is watched.
/// </summary>
public abstract class GamePlayer(GameController rules)
{
    protected GameController Rules => rules;

    /// <summary>Answers one of the prompts on offer, which is then ready to proceed. None when the player would rather wait.</summary>
    public Activation? Answer(IEnumerable<Activation> offered)
    {
        List<Activation> usable = [.. offered.Where(CanAnswer)];

        if (usable.Count == 0 || ChoosePrompt(usable) is not { } prompt)
            return null;

        GiveAnswer(prompt);
        prompt.HasViewGivenInfo = true;
        return prompt;
    }

    /// <summary>There is at least one.</summary>
    protected abstract Activation? ChoosePrompt(List<Activation> usable);

    /// <summary>Asked only where the rules allow it.</summary>
    protected abstract bool WantsToSkip(Activation prompt);

    /// <summary>There is at least one choice.</summary>
    protected abstract T Choose<T>(Activation prompt, IReadOnlyList<T> choices)
        where T : notnull;

    protected abstract int ChooseNumber(Activation prompt, int least, int most);

    protected virtual void DistributeDamage(DealDamageActivation prompt) => prompt.AutoResolve();

    protected static List<PowerTargetController> FindTargets(UsePowerActivation prompt)
    {
        var elements = prompt.SpiritUsingPower?.Elements;
        return [.. prompt.PowerTargetChoices.Where(target => prompt.CanPowerTargetBeChosen(target, elements))];
    }

    /// <summary>Cards are never taken back: two players could play and take back for ever.</summary>
    private static bool CanAnswer(Activation prompt) => prompt.CanBeUsedByView && prompt switch
    {
        UnplayPowerCardActivation => false,
        UsePowerActivation power => FindTargets(power).Count > 0,
        ISelectionActivation { NumberOfChoices: 0 } => prompt.IsOptional,
        _ => true,
    };

    private void GiveAnswer(Activation prompt)
    {
        switch (prompt)
        {
            case SelectLocationActivation location: Select(location); break;
            case SelectPieceActivation piece: Select(piece); break;
            case SelectCardActivation card: Select(card); break;
            case SelectSpiritActivation spirit: Select(spirit); break;
            case SelectEffectActivation effect: Select(effect); break;
            case SelectGrowthGroupActivation group: Select(group); break;
            case SelectPiecesActivation pieces: SelectPieces(pieces); break;
            case GatherPiecesActivation gather: Gather(gather); break;
            case PushPiecesActivation push: Push(push); break;
            case MovePresenceActivation move: MovePresence(move); break;
            case DealDamageActivation damage: DistributeDamage(damage); break;
            case ChooseElementsActivation elements: elements.GiveInfo(ChooseElements(elements)); break;
            case UsePowerActivation power: power.GiveInfo(Choose(power, FindTargets(power)), power.SpiritUsingPower?.Elements, true); break;
            default: CheckNeedsNoAnswer(prompt); break;
        }
    }

    /// <summary>Whoever adds a question is told in its first game, or that would wait for ever.</summary>
    private static void CheckNeedsNoAnswer(Activation prompt)
    {
        if (prompt.GetWarningOutput() is { } missing)
            throw new NotSupportedException($"{nameof(GamePlayer)} doesn't know how to answer a {prompt.GetType().Name}: {missing}.");
    }

    private void Select<T>(SelectionActivation<T> prompt)
        where T : BaseController
    {
        var choices = prompt.GetChoices();
        prompt.GiveInfo(choices.Count == 0 || (prompt.IsOptional && WantsToSkip(prompt)) ? null : Choose(prompt, choices));
    }

    private List<T> ChooseSome<T>(Activation prompt, IReadOnlyList<T> choices, int? least, int? most)
        where T : notnull
    {
        List<T> left = [.. choices];
        List<T> chosen = [];

        for (int wanted = ChooseNumber(prompt, least ?? 0, most ?? choices.Count); chosen.Count < wanted; left.Remove(chosen[^1]))
            chosen.Add(Choose(prompt, left));

        return chosen;
    }

    private void SelectPieces(SelectPiecesActivation prompt) =>
        prompt.GiveInfo(ChooseSome(prompt, prompt.PieceChoices, prompt.MinNumberOfPieces, prompt.MaxNumberOfPieces));

    private void Gather(GatherPiecesActivation prompt) =>
        prompt.GiveInfo(ChooseSome(prompt, prompt.PieceChoices, prompt.MinNumberOfPiecesToGather, prompt.MaxNumberOfPiecesToGather));

    private void Push(PushPiecesActivation prompt)
    {
        var pieces = ChooseSome(prompt, prompt.PieceChoices, prompt.MinNumberOfPiecesToPush, prompt.MaxNumberOfPiecesToPush);
        prompt.GiveInfo(new(pieces.Select(piece => KeyValuePair.Create(piece, (LocationController)Choose(prompt, prompt.PushDestinationChoices)))));
    }

    private void MovePresence(MovePresenceActivation prompt)
    {
        var movable = prompt.PresenceChoices.Where(presence => FindDestinations(presence).Any()).ToList();

        if (movable.Count == 0 || (prompt.IsOptional && WantsToSkip(prompt)))
        {
            prompt.GiveInfo(null, null);
            return;
        }

        var moved = Choose(prompt, movable);
        prompt.GiveInfo(moved, Choose(prompt, FindDestinations(moved).ToList()));

        IEnumerable<LocationController> FindDestinations(PresenceController presence) =>
            prompt.DestinationChoices.Where(land => prompt.CanPresenceBeMovedToDestination(presence, land));
    }

    private List<ElementType> ChooseElements(ChooseElementsActivation prompt)
    {
        if (prompt.IsOptional && WantsToSkip(prompt))
            return [];

        int number = prompt.NumberOfElementsToChoose ?? 1;
        return prompt.AllowRepeatElements
            ? [.. Enumerable.Range(0, number).Select(_ => Choose(prompt, prompt.AllowedElements))]
            : ChooseSome(prompt, prompt.AllowedElements, number, number);
    }
}
