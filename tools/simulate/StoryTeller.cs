/*
 * Writes a running account of a game by listening to its actions. Begin hooks two handlers into
 * the rules: actions that frame others are told before they happen, the rest afterwards, so that
 * effects appear below their cause. A change of state only stores a heading, which Tell writes
 * once something happens in that phase. Each spirit phase opens a new year with the blight, the
 * terror level and the island.
 */
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Tells a game while it is played, so that a person can follow it: what each phase brought, and the island after each year.</summary>
internal sealed partial class StoryTeller(GameController rules, TextWriter output)
{
    /// <summary>Waits until something happens: most phases are empty.</summary>
    private string? _heading;

    /// <summary>
    /// Call it once and before the game is played, since earlier actions are not told.
    /// </summary>
    public void Begin(int seed)
    {
        output.WriteLine($"Game {seed}: {rules.SpiritControllers.ToCommaList(useWordAnd: true, selectPredicate: spirit => spirit.Title)}");
        rules.AddWillPerformActionHandler(IsFrame, TellBefore);
        rules.AddDidPerformActionHandler(action => !IsFrame(action), TellAfter);
    }

    private Routine TellBefore(GameAction action)
    {
        Tell(action, action.ToFriendlyString(pastTense: false));
        yield break;
    }

    /// <summary>
    /// An empty text from Describe keeps an action out of the story. Frames don't come here,
    /// because the filter in Begin leaves them to TellBefore.
    /// </summary>
    private Routine TellAfter(GameAction action)
    {
        if (action is ChangeStateAction change)
            EnterState(change.ToStateController!);
        else if (Describe(action) is { Length: > 0 } text)
            Tell(action, text);

        yield break;
    }

    private void EnterState(StateController state)
    {
        // TurnIndex counts from 0, the years from 1.
        if (state.StateType == StateType.SpiritPhase)
        {
            output.WriteLine();
            output.WriteLine($"Year {rules.TurnIndex + 1}");
            output.WriteLine($"  {rules.Game.BlightCard.Title}: {rules.Game.BlightCard.BlightLocation.NumberOfPieces} blight left. Terror level {rules.Game.TerrorLevel}.");
            DescribeIsland();
        }

        // Replaces a heading that was never written, so a phase in which nothing was told leaves
        // no trace.
        _heading = $"{state.StateType}".MethodNameToSentence().TrimEnd('.');
    }

    private void DescribeIsland()
    {
        // Lands without pieces are left out.
        foreach (var land in rules.IslandController.LandControllers.Where(land => land.Land.NumberOfPieces > 0))
            output.WriteLine($"    {land.Title,-14}{GamePrinter.DescribePieces(land.Land)}");
    }

    /// <summary>Below the frames that the action happens in.</summary>
    private void Tell(GameAction action, string text)
    {
        if (_heading != null)
            output.WriteLine($"  {_heading}");

        // Cleared once written, so that further actions of the phase follow without repeating it.
        _heading = null;
        // Counts the frames still running around this action. The action itself is left out,
        // because a frame may already be among the unresolved ones when it is told. Directly in a
        // phase the indent is 4 blanks, within one frame 6, within two 8.
        int depth = rules.UnresolvedGameActions.Count(outer => outer != action && IsFrame(outer));
        output.WriteLine($"{new string(' ', 4 + (2 * depth))}{MarksForPictures().Replace(text, "")}");
    }

    /// <summary>Told before it happens, with all that it sets off below it.</summary>
    private static bool IsFrame(GameAction action) => action is UsePowerAction or RavageAction or ResolveFearCardAction or ResolveBlightCardEffectAction;

    /// <summary>Nothing for what only moves the rules on, or what another action tells anyway.</summary>
    private static string Describe(GameAction action) => action switch
    {
        FlipCardAction flip => $"{flip.CardBeingFlipped.Title} is turned over.",
        ForgetPowerCardAction forget => $"{forget.CardBeingMoved.Title} is forgotten.",
        AddStatusEffectAction effect => $"{effect.StatusEffectController.StatusEffect.Source?.Title} has a lasting effect.",
        RuleAction or RunStateAction or ChangeSpiritPhaseStatusAction or ModifyPowersAction or TimePassesAction or AdvanceInvaderCardsAction => "",
        MoveCardAction or MoveCardsAction or FlipCardStackAction or AdjustCardPlaysAction or LoseElementsAction or CompleteSetupAction or ExpireStatusEffectAction => "",
        AddIslandPiecesAction when action.FindTypeInSourceChain<InvaderAction>().Count > 0 => "",
        MovePiecesAction move when move.PieceMovements.Exists(movement => movement.To.IsOutOfGame || movement.To.LocationType == LocationType.Blight) => "",
        _ => action.ToFriendlyString(pastTense: true).Replace("[", "").Replace("]", ""),
    };

    /// <summary>
    /// Angle brackets vanish together with what they enclose, while of curly ones only the brackets
    /// go: {abc} becomes abc.
    /// </summary>
    [GeneratedRegex(@"<[^>]*>|[{}]")]
    private static partial Regex MarksForPictures();
}
