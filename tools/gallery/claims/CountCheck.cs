/*
 * Compares the numbers on the strip with what the rules do afterwards. AtRest first judges the
 * fear read at the last question by the actions that After has counted, then resets these counters
 * and reads anew. Earned fear cards are judged in EndStep, when the fear phase ends, and the
 * invader cards only in EndGame. The labels and the victory text are compared at once, as they
 * describe the present.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>What the strip counts must come as it says: so much fear until a card, so many cards until the end, such a victory.</summary>
internal sealed partial class CountCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment) : ClaimCheck(screen, table, nameMoment)
{
    /// <summary>
    /// Holds _cardsTurned as it was at the reading, so that the difference at the end tells how
    /// many cards came since.
    /// </summary>
    private readonly List<(int Left, int Turned, string Moment)> _decks = [];
    private (int Card, int? Level, string Goal)? _fearSaid;
    /// <summary>
    /// _fear, _cardsEarned and _levels count from the last question, _resolved from the start of
    /// the step, and _cardsTurned over the whole game, which _decks relies on.
    /// </summary>
    private int _fear, _cardsEarned, _levels, _cardsTurned, _earnedSaid, _resolved;

    public override void AtRest()
    {
        CompareFear();
        _fearSaid = ReadFear();
        (_fear, _cardsEarned, _levels) = (0, 0, 0);
        string earned = StripTexts.DescribeEarnedFear(Rules).Text;
        _earnedSaid = earned.Contains("will help", StringComparison.Ordinal) ? ReadNumbers(earned)[0] : 0;
        CompareLabels();
        CompareGoal();

        // Recorded only when the number differs from the last one, so that many questions in a row
        // give one claim.
        if (ReadNumbers(StripTexts.DescribeExplore(Rules).Text) is [var left, ..] && _decks.LastOrDefault().Left != left)
            _decks.Add((left, _cardsTurned, NameMoment()));
    }

    public override void After(GameAction action)
    {
        switch (action)
        {
            case AdjustFearGeneratedAction { AmountOfFearBeingGenerated: > 0 and var fear }:
                _fear += fear;
                break;

            case MoveCardAction { MoveCardReason: MoveCardReason.EarningFearCard }:
                _cardsEarned++;
                break;

            case SetTerrorLevelCardAction:
                _levels++;
                break;

            case FlipCardAction { CardBeingFlipped: InvaderCardController }:
                _cardsTurned++;
                break;

            // Cards resolved outside the fear phase do not count towards what was said.
            case ResolveFearCardAction when Rules.StateController?.StateType == StateType.Fear:
                _resolved++;
                break;
        }
    }

    public override void EndStep()
    {
        // More may resolve than was said, since further cards can be earned after the last
        // question, but not fewer.
        if (Rules.StateController?.StateType == StateType.Fear && !Rules.IsGameOver)
            Add("Earned fear cards that will help", _resolved >= _earnedSaid, $"{_earnedSaid} said, {_resolved} resolved, {NameMoment()}");

        _resolved = 0;
    }

    public override void EndGame()
    {
        CompareFear();

        // If time ran out, the count must fit exactly: 5 said with 7 turned over means 12 at the
        // end. Another ending may come sooner, so fewer cards are true as well.
        foreach (var (left, turned, moment) in _decks)
            Add(
                "Invader cards left",
                Rules.EndingResult == EndingResult.LoseTimeRunsOut ? _cardsTurned - turned == left : _cardsTurned - turned <= left,
                $"{left} said, {_cardsTurned - turned} turned over, {Rules.EndingResult}, {moment}");
    }

    /// <summary>
    /// Works both ways: with 3 said, 3 fear without a card is untrue, and so is a card after 2
    /// fear. EndGame calls it, too, because no question follows the last stretch.
    /// </summary>
    private void CompareFear()
    {
        if (_fearSaid is not { } said)
            return;

        // The end of the game may come before the card.
        Add("Fear until the next fear card", _fear >= said.Card == _cardsEarned > 0 || (_fear == said.Card && Rules.IsGameOver), $"{said.Card} said, {_fear} came, {_cardsEarned} cards, {NameMoment()}");

        if (said.Level is { } level)
            Add($"Fear until {said.Goal}", _fear >= level == (_levels > 0 || Rules.EndingResult == EndingResult.WinTerrorVictory), $"{level} said, {_fear} came, {NameMoment()}");
    }

    /// <summary>None when no fear card is left.</summary>
    private (int Card, int? Level, string Goal)? ReadFear()
    {
        // Then nothing is counted.
        if (Rules.FearDeck.NumberOfCards == 0)
            return null;

        string text = StripTexts.DescribeFear(Rules).Text;

        if (ReadNumbers(text) is not [var card, ..])
            return null;

        // The level stands on a line after the first: "7 more fear until X." gives 7 and X, and X
        // becomes part of the name of the claim.
        var level = FearUntilLevel().Match(text);
        return (card, level.Success ? int.Parse(level.Groups[1].Value, CultureInfo.InvariantCulture) : null, level.Groups[2].Value);
    }

    private void CompareLabels()
    {
        var strip = Screen.HUDView!;
        // The sign after the number belongs to the comparison, so that 3 does not match a label
        // that begins with 30. The space after the year does the same.
        Add("Strip: fear", strip.FearLabel!.Text.StartsWith($"{Rules.FearGenerated}<", StringComparison.Ordinal));
        Add("Strip: blight", strip.BlightLabel!.Text == $"{Rules.BlightCardController!.BlightLocation.NumberOfBlight}");
        Add("Strip: year", strip.StateLabel!.Text.StartsWith($"YEAR {Rules.TurnIndex + 1} ", StringComparison.Ordinal));
    }

    /// <summary>The game would be over.</summary>
    private void CompareGoal()
    {
        // The text names pieces in braces, and an invader of such a type must still be on the
        // island. The braces keep a name from matching inside a longer one.
        string text = GoalTexts.DescribeVictory(Rules);

        // In the middle of a power nobody has looked yet.
        if (text.StartsWith("You win when no {", StringComparison.Ordinal) && !Screen.FindActivations<Activation>().Any(static question => question.IsWaiting))
            Add(
                text,
                Rules.IslandController.LandControllers.SelectMany(static land => land.Invaders).Any(invader => text.Contains($"{{{invader.IslandPieceType}}}", StringComparison.Ordinal)));
    }

    private static List<int> ReadNumbers(string text) => [.. Numbers().Matches(text).Select(static number => int.Parse(number.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"\n(\d+) more fear until (.*)\.")]
    private static partial Regex FearUntilLevel();
}
