using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Looks for a good plan for the rest of the turn: it tries several on copies of the game and improves the best. It sees what the decks will bring.
/// </summary>
internal sealed class TurnPlanner(Game game)
{
    private const int NewPlans = 15;
    private const int ChangedPlans = 45;

    private const int MostDraws = 20;

    private static readonly int[] _percents = [5, 10, 25];

    public Plan Improve(Plan plan, int seed)
    {
        var random = new GameRandom(seed);
        var best = plan;
        var (most, decisions) = Try(plan);

        for (int i = 0; i < NewPlans + ChangedPlans; i++)
        {
            var next = i < NewPlans ? new Plan(random.Next(int.MaxValue)) : Change(best, decisions, random);
            var (value, nextDecisions) = Try(next);

            if (value <= most)
                continue;

            best = next;
            most = value;
            decisions = nextDecisions;
        }

        return best;
    }

    /// <summary>Many small changes change nothing that was asked.</summary>
    private static Plan Change(Plan plan, IReadOnlyList<PlannedDecision> decisions, GameRandom random)
    {
        Plan changed;
        int draws = 0;

        do
        {
            changed = plan.Change(random.Next(int.MaxValue), _percents[random.Next(_percents.Length)]);
        }
        while (!changed.DiffersFrom(decisions) && ++draws < MostDraws);

        return changed;
    }

    private (double Value, IReadOnlyList<PlannedDecision> Decisions) Try(Plan plan)
    {
        PlannedPlayer? player = null;
        var driver = new GameDriver(GameCopy.Of(game), rules => player = new PlannedPlayer(rules, plan), isContinuing: true);

        while (!driver.IsOver && !(driver.Rules.TurnIndex > game.TurnIndex && driver.Rules.IsReadyToEnterNextState))
            driver.Step();

        if (driver.Problem is { } problem)
            Log.Error($"A turn that was only tried failed: {problem}");

        return (PositionValue.Of(driver.Rules), player!.Decisions);
    }
}
