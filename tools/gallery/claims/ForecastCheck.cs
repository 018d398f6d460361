/*
 * Judges foretold ravages and lit lands by the invader actions that follow. Forecasts are read at
 * four moments, each under its own name: when the slow phase ends, at questions in the fast phase,
 * when the ravage phase begins and when a single ravage begins. Before drops those whose land has
 * changed since, After compares the rest with the finished ravage, and EndStep reports those that
 * were not carried out. For building and exploring, _lit holds the lit lands and _done the lands
 * acted upon, and EndStep compares the two sets.
 */
using System.Globalization;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// What the invaders are said to do in a land must happen there. What was said while the player could still act counts as long as nothing
/// has changed in the land since.
/// </summary>
internal sealed class ForecastCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment) : ClaimCheck(screen, table, nameMoment)
{
    private const string NextTurn = "Forecast of a ravage, after the slow powers of the turn before", Ahead = "Forecast of a ravage, while powers are used";
    private const string Now = "Forecast of a ravage, when it begins", Badge = "Badge of a ravage";

    private static readonly StateType[] BuildSteps = [StateType.HighImmigration, StateType.Build];

    /// <summary>By what it says: each land with the damage, whether blight is to come, and how it lay there then.</summary>
    private readonly Dictionary<string, Dictionary<LandController, Forecast>> _forecasts = [];

    /// <summary>Where the invaders have built or explored in this step.</summary>
    private readonly HashSet<LandController> _done = [];

    /// <summary>Where they were said to do so. None in other steps.</summary>
    private HashSet<LandController>? _lit;
    private StateType _step;

    /// <summary>Since the last action of the invaders began: the player may have stopped it.</summary>
    private bool _isAsked;

    public override void AtRest()
    {
        _isAsked = true;

        // Each question in the fast phase replaces the reading before it, so the one at the last
        // question is judged.
        if (Rules.StateController is { StateType: StateType.FastPower } && Rules.FindStateController(StateType.Ravage) is { } ravage)
            Read(Ahead, ravage);
    }

    public override void Before(GameAction action)
    {
        _isAsked &= action is not InvaderAction;

        if (action is not RavageAction { LandBeingRavaged: var land })
            return;

        // Describe puts the pieces, their health and strife, the defence, the damage and the
        // status effects of the whole game into one string. If any of it has changed, the forecast
        // is dropped and counts neither as true nor as untrue. This has to happen before the
        // ravage itself changes the land.
        foreach (var (name, forecasts) in _forecasts)
            if (forecasts.TryGetValue(land, out var forecast) && forecast.Position != Describe(land))
                forecasts.Remove(land);

        // A new dictionary for each ravage, as the badge speaks for one land only. Last takes the
        // later sign if the land has several, and the badge must be there by now.
        _forecasts[Badge] = new() { [land] = Read(Screen.Marks!.Signs.Last(sign => sign is RavageBadge && sign.Land.Land == land)) };
    }

    public override void After(GameAction action)
    {
        switch (action)
        {
            case ChangeStateAction { ToStateController: { IsRavage: true } ravage }:
                // Read once the phase has changed, when EndStep has already closed the phase
                // before it.
                Read(Now, ravage);
                break;

            case ChangeStateAction { ToStateController: { } state } when BuildSteps.Contains(state.StateType):
                (_lit, _step) = (FindLitLands(), state.StateType);
                break;

            case FlipCardAction { CardBeingFlipped: InvaderCardController } when Rules.StateController is { StateType: StateType.Explore }:
                (_lit, _step) = (FindLitLands(), StateType.Explore);
                break;

            case CancelAction { GameAction: InvaderAction { LandTargetForInvaderAction: var land } } when _isAsked:
                // A land whose action was cancelled after a question is not held against the
                // light. One cancelled without a question stays in the set and can be reported as
                // lit in vain.
                _lit?.Remove(land);
                break;

            // What has gone with the turn was foreseen.
            case TimePassesAction when _forecasts.TryGetValue(NextTurn, out var forecasts):
                // The end of the turn can itself alter what Describe reads, such as health or
                // damage. The position is therefore taken anew, or Before would drop the forecast
                // for that alone.
                _forecasts[NextTurn] = forecasts.ToDictionary(static entry => entry.Key, entry => entry.Value with { Position = Describe(entry.Key) });
                break;

            case RavageAction ravage:
                Compare(ravage);
                break;

            // The card may bring towns, from which further lands are explored.
            case AddIslandPiecesAction { SourceGameAction: not ExploreAction } when _step == StateType.Explore:
                // With null, EndStep makes no claim about this exploration at all.
                _lit = null;
                break;

            // Only the kind of action that fits the step counts, so a build while _step is Explore
            // is left out.
            case BuildAction or ExploreAction when _lit != null && action is ExploreAction == (_step == StateType.Explore):
                _done.Add(((InvaderAction)action).LandTargetForInvaderAction);
                break;
        }
    }

    public override void EndStep()
    {
        // Compare takes out what it has judged, so what is left here was foretold and not carried
        // out. Null damage means that no ravage was foretold, and a land that has changed since is
        // excused.
        if (Rules is { IsGameOver: false, StateController.IsRavage: true })
            foreach (string name in new[] { NextTurn, Ahead, Now })
                foreach (var (land, forecast) in _forecasts.GetValueOrDefault(name) ?? [])
                    if (forecast.Damage != null && forecast.Position == Describe(land))
                        Add(name, false, $"{land.ShortTitle} should be ravaged, {NameMoment()}");

        // Goes over both sets: a land only in _lit was lit in vain, one only in _done was not lit,
        // and one in both makes a true claim.
        if (_lit != null && !Rules.IsGameOver)
            foreach (var land in _lit.Union(_done))
                Add($"Lands lit for {_step}", _lit.Contains(land) == _done.Contains(land), $"{land.ShortTitle} {(_lit.Contains(land) ? "lit in vain" : "not lit")}, {NameMoment()}");

        if (Rules.StateController is { IsRavage: true })
            _forecasts.Clear();

        // The state is still the one being left, so this reads the coming ravage as the slow phase
        // ends.
        if (Rules.StateController is { StateType: StateType.SlowPower } && Rules.FindStateController(StateType.Ravage) is { } ravage)
            Read(NextTurn, ravage);

        _lit = null;
        _done.Clear();
    }

    private HashSet<LandController> FindLitLands() => [.. Rules.IslandController.LandControllers.Where(land => Screen.Marks!.FindLight(land) != null)];

    private void Read(string name, StateController ravage)
    {
        var marks = Screen.Marks!;
        marks.ShowAhead(this, ravage);
        // ToDictionary reads the signs at once, which it must do before HideAhead is called.
        var foretold = marks.Signs.OfType<RavageForecast>().ToDictionary(static sign => sign.Land.Land, Read);
        marks.HideAhead(this);
        // Lands without a sign are kept with null damage, so that Compare catches a ravage there:
        // null equals no number, not even 0.
        _forecasts[name] = Rules.IslandController.LandControllers.ToDictionary(static land => land, land => foretold.GetValueOrDefault(land) ?? new(null, false, Describe(land)));
    }

    private Forecast Read(LandSign sign)
    {
        var (title, text) = sign.Describe();
        // The title has to begin with the damage and a space, so one that begins with "4 " gives
        // 4. A text that contains "would" is read as no blight to come.
        return new(int.Parse(title.Split(' ')[0], CultureInfo.InvariantCulture), !text.Contains("would", StringComparison.Ordinal), Describe(sign.Land.Land));
    }

    private void Compare(RavageAction ravage)
    {
        var land = ravage.LandBeingRavaged;
        // Only successful damage is summed up, and blight counts only if it was put into this land
        // and not by a cascade.
        int damage = ravage.SubActions.OfType<DealDamageAction>().Where(static action => action.IsSuccessful).Sum(static action => action.GetAmountOfDamageDealtToLand());
        bool isBlighted = ravage.SubActions.OfType<AddBlightAction>().Any(blight => !blight.IsFromCascade && blight.LandDestination == land);

        foreach (var (name, forecasts) in _forecasts)
        {
            // Taking the entry out keeps EndStep from reporting it as missed, and a second ravage
            // of the land in the same step from being held to it.
            if (!forecasts.Remove(land, out var forecast))
                continue;

            Add(name, forecast.Damage == damage, $"{land.ShortTitle}: {forecast.Damage} damage foretold, {damage} done, {NameMoment()}");
            Add($"{name}: blight", forecast.LeavesBlight == isBlighted, $"{land.ShortTitle}: {forecast.Damage} damage, {(isBlighted ? "" : "no ")}blight, {NameMoment()}");
        }
    }

    /// <summary>All that decides about a ravage there.</summary>
    private string Describe(LandController land) =>
        $"{string.Join(' ', land.AllPieceControllers.Select(static piece => piece is IslandPieceController body ? $"{body.Identifier}:{body.CurrentHealth}:{body.NumberOfStrifes}" : piece.Identifier).Order(StringComparer.Ordinal))} "
        + $"{land.DefenseValue} {land.DamageTaken} {string.Join(' ', Rules.StatusEffectControllers)}";

    /// <param name="Damage">None where no ravage was foretold.</param>
    /// <param name="LeavesBlight">As the sign says.</param>
    /// <param name="Position">Of the land then.</param>
    private sealed record Forecast(int? Damage, bool LeavesBlight, string Position);
}
