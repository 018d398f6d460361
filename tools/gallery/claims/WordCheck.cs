/*
 * Checks what the screen says against the state of the rules, and reports each comparison through
 * Add. At rest it first settles the signs read at the last rest, then reads the present ones and
 * the hints. Between two rests, After notes the blight that falls on a marked land and the
 * presence it destroys. The end of the game settles the open signs once more, since no further
 * rest may come. The Find methods return null where there is nothing to compare, and then nothing
 * is reported.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Hints that nothing more can be done, messages, signs of what a land would cost, effects that last, and the reason of the end.</summary>
internal sealed class WordCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment) : ClaimCheck(screen, table, nameMoment)
{
    /// <summary>Where new blight would cost so much presence.</summary>
    private readonly Dictionary<LandController, int> _losses = [];

    /// <summary>Where one more building would end the game, and how many there are.</summary>
    private readonly Dictionary<LandController, int> _defeats = [];
    /// <summary>
    /// Sums up over the destructions that the chosen blight causes, and goes back to 0 whenever the
    /// signs are read anew.
    /// </summary>
    private int _presenceLost;

    /// <summary>The blight that the player has sent to such a land. A ravage may bring more there.</summary>
    private AddBlightAction? _chosen;

    public override void AtRest()
    {
        // Must come before ReadLosses, which forgets the chosen blight and replaces the numbers
        // that were promised.
        CompareLoss();
        ReadLosses();

        // The hints say that nothing more can be done, so one is right when FindMore finds
        // nothing.
        foreach (string line in Screen.HintPanel!.Question.Split('\n'))
            if (FindMore(line) is { } isMore)
                Add($"Hint: {line}", !isMore);
    }

    public override void After(GameAction action)
    {
        switch (action)
        {
            // A message that can't be judged gives null, fails this pattern and goes unreported.
            case MessageAction message when FindTruth(message) is { } isTrue:
                Add($"Message: {message.Message}", isTrue);
                break;

            // An effect with a number of uses may run out earlier, so only those without one are
            // held to the end of the turn.
            case ExpireStatusEffectAction { StatusEffectController: { NumberOfUses: null } effect } when IsShown(effect):
                Add("Effect works until the turn ends", Rules.StateController?.StateType == StateType.TimePasses, $"{effect.SourceController?.Title}, {NameMoment()}");
                break;

            // Only the first blight on a marked land counts. A later one doesn't replace it, and
            // so can't mix its losses with those of the first.
            case AddBlightAction blight when _losses.ContainsKey(blight.LandDestination):
                _chosen ??= blight;
                break;

            // Presence destroyed for another reason, or by another blight, must not be added, so
            // the source has to be the very same action.
            case DestroyPiecesAction destruction when _chosen != null && destruction.SourceAddBlightAction == _chosen:
                _presenceLost += destruction.PiecesBeingDestroyed.Count(static piece => piece.IsPresence);
                break;
        }
    }

    public override void EndGame()
    {
        // The last blight may itself have ended the game, so its loss is settled here too.
        CompareLoss();

        if (FindTruth(Rules.EndingResult) is { } isTrue)
            Add($"Reason of the end: {Rules.EndingResult}", isTrue);
    }

    private static bool IsShown(StatusEffectController effect) => effect.Lands?.Any() == true || effect.Spirits?.Any() == true;

    /// <summary>None for what can't be compared.</summary>
    private bool? FindTruth(MessageAction message) => message switch
    {
        { SourceController: AdversaryController } when message.Message.Contains("extra {Blight}", StringComparison.Ordinal) =>
            Rules.UnresolvedGameActions.OfType<AddBlightAction>().Last().AmountOfBlight > 1,
        _ when message.Message.EndsWith("Power Cards left to gain.", StringComparison.Ordinal) =>
            (message.Message.Contains("Major", StringComparison.Ordinal) || Rules.MinorPowerDeck.NumberOfCards + Rules.MinorPowerDiscard.NumberOfCards == 0)
            && (message.Message.Contains("Minor", StringComparison.Ordinal) || Rules.MajorPowerDeck.NumberOfCards + Rules.MajorPowerDiscard.NumberOfCards == 0),
        _ => null,
    };

    /// <summary>
    /// What must be left on the island depends on the terror level: at 1 any explorer, town or city
    /// refutes the victory, at 2 a town or city, at 3 only a city. A defeat by the adversary needs
    /// a land with at least 7 towns and cities. Other endings, and none at all, give null.
    /// </summary>
    private bool? FindTruth(EndingResult? ending) => ending switch
    {
        EndingResult.WinInvadersDestroyed => !Rules.IslandController.LandControllers.Where(static land => land.IsInPlay).SelectMany(static land => land.Invaders)
            .Any(invader => invader.IsCity || (Rules.TerrorLevel < 3 && invader.IsTown) || (Rules.TerrorLevel < 2 && invader.IsExplorer)),
        EndingResult.LoseSpiritDestroyed => Rules.SpiritControllers.Any(static spirit => !spirit.PresenceOnIsland.Any()),
        EndingResult.LoseTooMuchBlight => Rules.BlightCardController!.BlightLocation.NumberOfBlight == 0,
        EndingResult.LoseTimeRunsOut => Rules.ExploreSlot.NumberOfCards == 0,
        EndingResult.LoseAdversary => Rules.IslandController.LandControllers.Any(static land => land.NumberOfTownsAndCities >= 7),
        _ => null,
    };

    /// <summary>None for a hint that doesn't say so.</summary>
    private bool? FindMore(string hint) => hint switch
    {
        "No more cards can be played." => Rules.SpiritControllers.Any(spirit =>
            spirit.RemainingCardPlays > 0 && spirit.Hand.PowerCardControllers.Any(card => Rules.GetEnergyCostOfPowerCard(null, card) <= spirit.Energy)),
        "No more powers can be used." => Rules.SpiritControllers.Any(spirit => spirit.PlayArea.PowerCardControllers.Select(static card => card.PowerController)
            .Concat(spirit.InnatePowerControllers.Where(static power => power.DoesSpiritHavePowerElements()))
            .Any(power => power.Speed == Rules.IsCurrentState(StateType.FastPower) && Rules.IsPowerUsable(power, spirit) && power.GetPowerTargetChoices().Count > 0)),
        "Nothing more can be moved." or "Nothing more can be done in this phase." =>
            Rules.Activations.Any(static question => question is { IsEnabled: true, IsPersistent: false, HasAnswer: true } and not (ContinueActivation or UnplayPowerCardActivation)),
        _ => null,
    };

    private void ReadLosses()
    {
        (_chosen, _presenceLost) = (null, 0);
        _losses.Clear();
        _defeats.Clear();

        // With several questions open, the sign is taken to mean the greatest loss among them. Max
        // throws on an empty sequence, so such a sign needs at least one open location question. A
        // sign with another title counts as one of defeat, and the present number of buildings is
        // kept for it.
        foreach (var sign in Screen.Marks!.Signs.OfType<LossSign>())
            if (sign.Describe().Title == "Presence is lost here")
                _losses[sign.Land.Land] = Screen.FindActivations<SelectLocationActivation>().Max(question => Rules.FindPresenceLostToBlight(question, sign.Land.Land).Count());
            else
                _defeats[sign.Land.Land] = sign.Land.Land.NumberOfTownsAndCities;
    }

    private void CompareLoss()
    {
        // The lookup can't miss: a blight is chosen only if its land has an entry, and both are
        // cleared together. The numbers must be equal: with 2 said and 1 lost the sign was wrong.
        if (_chosen is { LandDestination: var chosen })
            Add("Sign: presence is lost here", _losses[chosen] == _presenceLost, $"{chosen.ShortTitle}: {_losses[chosen]} said, {_presenceLost} lost, {NameMoment()}");

        // The sign is tested only if a building was added. With 6 noted and 7 there now, the game
        // must be over; with 6 still there, nothing is reported.
        foreach (var (land, buildings) in _defeats)
            if (land.NumberOfTownsAndCities > buildings)
                Add("Sign: defeat", Rules.IsGameOver, $"{land.ShortTitle}, {NameMoment()}");
    }
}
