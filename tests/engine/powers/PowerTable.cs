/*
 * Sets up a real game on one or two emptied boards and runs the rules to the end of each action
 * without a player. A use goes from Use through Play and Do to Run, which steps the runner until
 * the routine is done. Whenever the rules ask something, Answer picks the open prompt and Give
 * fills it in from the queue, so answers must be queued before the action. Load replaces the rules
 * and the runner but keeps the game, and controllers fetched earlier then belong to the old rules.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>
/// A game on empty lands in which the first spirit can use any power. Prompts get the answers that the test has written down, then the
/// plainest one: the first choice, as many pieces as allowed.
/// </summary>
internal sealed class PowerTable
{
    /// <summary>
    /// The order matches the boards: the first spirit goes with A, the second with B.
    /// </summary>
    private static readonly string[] Spirits = ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"];

    private Runner _runner = new();

    public PowerTable(int numberOfSpirits = 1)
    {
        // The fixed seed gives the same game in each run. Both lists are cut to the same length,
        // so there is one spirit for each board.
        Game = new Game([.. new[] { "A", "B" }.Take(numberOfSpirits)], null, [.. Spirits.Take(numberOfSpirits)], "DownwardSpiral", randomSeed: 1);
        Load();

        // The lands are reached through the rules, so Load has to come first.
        foreach (var land in Rules.IslandController.LandControllers)
            Game.OutOfGame.AddPieces(land.Land.Pieces);

        SetState(StateType.SlowPower);
    }

    public Game Game { get; }
    public GameController Rules { get; private set; } = null!;
    public SpiritController Spirit => Rules.SpiritControllers[0];
    /// <summary>
    /// Exists only in a game for two; with one spirit the index is out of range.
    /// </summary>
    public SpiritController OtherSpirit => Rules.SpiritControllers[1];

    /// <summary>Names of choices: a land, a piece, a card, the beginning of an option. "-" skips.</summary>
    public Queue<string> Answers { get; } = [];
    /// <summary>
    /// In the order in which they came up, so that a test can check what was asked.
    /// </summary>
    public List<Activation> Asked { get; } = [];

    /// <summary>
    /// Negative entries count as 0: 2, -1 and 3 make 5. The sum runs over the whole journal, so
    /// fear from earlier uses is included and Load doesn't reset it.
    /// </summary>
    public int FearMade => Game.Journal.FindJournalEntries<AdjustFearGeneratedJournalEntry>().Sum(entry => Math.Max(0, entry.AmountOfFearGenerated));

    public LandController this[string land] => Rules.FindLandController(land, includeOutOfPlay: true)!;

    /// <summary>The rules start anew over the same game, as after loading.</summary>
    public void Load()
    {
        _runner = new Runner();
        // The lambda reads the field at each call, so routines start on the runner that Run is
        // stepping.
        Rules = new GameController(Game) { DebugDoNotAllowGameOver = true, HasStartGameCompleted = true, StartRoutine = routine => _runner.Start(routine) };
        // The handler hangs on this one controller and has to be added after each restart, or
        // prompts would stay unanswered.
        Rules.OnExclusiveActivationInvoker += Answer;
    }

    public void SetState(StateType type) => Game.SetState(Game.States.First(state => state.StateType == type));

    /// <summary>Pieces by the first letters of their kinds: "T E2 Z P" is a town, two explorers, one of the Zezir and a presence of the first spirit.</summary>
    public LandController Put(string land, string pieces)
    {
        // The first character is the kind and the rest the count: "T E2" makes one T and two E. An
        // empty text puts nothing down.
        foreach (string kind in pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            for (int i = 0; i < (kind.Length == 1 ? 1 : int.Parse(kind[1..])); i++)
                this[land].Land.AddPiece(Create(kind[0]));

        return this[land];
    }

    /// <summary>What stands in a land, in the form that <see cref="Put"/> takes.</summary>
    public string Look(string land)
    {
        var place = this[land];

        (char Kind, int Count)[] pieces =
        [
            ('C', place.NumberOfCities), ('T', place.NumberOfTowns), ('E', place.NumberOfExplorers), ('Z', place.NumberOfZezir), ('B', place.NumberOfBlight),
            ('P', place.NumberOfPresence), ('A', place.NumberOfBeasts), ('W', place.NumberOfWilds), ('D', place.NumberOfDiseases), ('S', place.NumberOfStrifes),
        ];

        // The order is that of the list above, not that of Put: "Z T" comes back as "T Z". Kinds
        // with a count of 0 are left out, so an empty land gives an empty text.
        return string.Join(' ', pieces.Where(piece => piece.Count > 0).Select(piece => piece.Count == 1 ? $"{piece.Kind}" : $"{piece.Kind}{piece.Count}"));
    }

    /// <summary>Puts the card among the played ones of the first spirit.</summary>
    public PowerCardController Play(string card, SpiritController? spirit = null)
    {
        var power = Rules.CardControllers.OfType<PowerCardController>().FirstOrDefault(controller => controller.Identifier == card)
            ?? throw new ArgumentException($"{card} is not in this game.");
        (spirit ?? Spirit).PlayArea.Location.AddCard(power.Card);
        // Use takes the acting spirit from the power's owner, so lying in the play area isn't
        // relied on alone. Without a given spirit it is the first.
        power.PowerCard!.SetOwnerSpirit((spirit ?? Spirit).Spirit);
        return power;
    }

    /// <summary>With the threshold, the use has plenty of all elements, without it none.</summary>
    public UsePowerAction Use(string card, PowerTargetController target, bool withThreshold = false) => Use(Play(card).PowerController, target, withThreshold);

    /// <summary>
    /// Nine of each element or zero, whatever the card asks for, so tests needn't know its
    /// threshold.
    /// </summary>
    public UsePowerAction Use(PowerController power, PowerTargetController target, bool withThreshold = false) =>
        Do(Rules.UsePower(null, power.OwnerSpiritController, power, target, Elements(withThreshold ? 9 : 0), null, shouldSpendEnergy: true, null));

    public static Dictionary<ElementType, int> Elements(int countOfEach) => Constants.AllElementTypes.ToDictionary(element => element, _ => countOfEach);

    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        // The limit turns a routine that never ends into a failed test instead of a hanging one.
        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        // Checked before the assert below, so that an error in the rules shows its own message.
        // The first exception is kept inside with its stack trace.
        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, "The rules wait for something that never comes.");
    }

    /// <summary>
    /// Returns the action after it has run to its end, so that a test can read its results.
    /// </summary>
    public T Do<T>(T action)
        where T : GameAction?
    {
        Run(Rules.DoAction(action));
        return action;
    }

    /// <summary>
    /// Blight and presence aren't made anew but taken from the blight card and the first spirit's
    /// tracks; with none left there, this throws.
    /// </summary>
    private Piece Create(char kind) => kind switch
    {
        'C' => Rules.CreateIslandPiece(IslandPieceType.City).Piece,
        'T' => Rules.CreateIslandPiece(IslandPieceType.Town).Piece,
        'E' => Rules.CreateIslandPiece(IslandPieceType.Explorer).Piece,
        'Z' => Rules.CreateIslandPiece(IslandPieceType.Zezir).Piece,
        'A' => Rules.CreateToken(TokenType.Beast).Piece,
        'W' => Rules.CreateToken(TokenType.Wild).Piece,
        'D' => Rules.CreateToken(TokenType.Disease).Piece,
        'B' => Game.BlightCard.BlightLocation.Pieces[0],
        'P' => Game.Spirits[0].PresenceTrackNodes.SelectMany(node => node.Pieces).First(),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    private Routine Answer(IReadOnlyList<Activation> activations, ActivationGroup group)
    {
        // One group can ask several times, so this goes on until the group itself is finished.
        while (!group.IsFinished)
        {
            var prompt = activations.First(activation => activation.IsActivated && activation.IsEnabled);
            Asked.Add(prompt);
            // Each prompt takes one answer from the queue, even those for pieces, elements or
            // damage that make no use of it. Later answers shift if a prompt is added before them.
            Give(prompt, Answers.TryDequeue(out string? answer) ? answer : null);
            yield return Rules.Run(prompt.Proceed());
        }
    }

    private static void Give(Activation prompt, string? answer)
    {
        switch (prompt)
        {
            case SelectLocationActivation location:
                location.GiveInfo(FindChoice(location.Choices, answer));
                break;
            case SelectPieceActivation piece:
                piece.GiveInfo(FindChoice(piece.Choices, answer));
                break;
            case SelectCardActivation card:
                card.GiveInfo(FindChoice(card.Choices, answer));
                break;
            case SelectEffectActivation effect:
                effect.GiveInfo(FindChoice(effect.EffectChoices, answer));
                break;
            case SelectPiecesActivation pieces:
                // Without a maximum, all pieces are taken.
                pieces.GiveInfo(pieces.PieceChoices.Take(pieces.MaxNumberOfPieces ?? int.MaxValue));
                break;
            case GatherPiecesActivation gather:
                gather.GiveInfo(gather.PieceChoices.Take(gather.MaxNumberOfPiecesToGather ?? int.MaxValue));
                break;
            case PushPiecesActivation push:
                var destination = FindChoice<LocationController>(push.PushDestinationChoices, answer)!;
                // All pushed pieces go to the same land: with five choices and a maximum of 3, the
                // first three move there together.
                push.GiveInfo(new(push.PieceChoices.Take(push.MaxNumberOfPiecesToPush ?? int.MaxValue).Select(piece => KeyValuePair.Create(piece, destination))));
                break;
            case ChooseElementsActivation elements:
                elements.GiveInfo(elements.AllowedElements.Take(elements.NumberOfElementsToChoose ?? 1));
                break;
            case DealDamageActivation damage:
                damage.AutoResolve();
                break;
            default:
                // A new kind of prompt needs its own case; guessing would hide it from the test.
                throw new InvalidOperationException($"No answer for {prompt}.");
        }
    }

    private static T? FindChoice<T>(IReadOnlyList<T> choices, string? answer)
        where T : BaseController => answer switch
        {
            // Locations match by their whole short title, the rest by how their identifier begins.
            // If several fit, the first one wins; if none does, First throws, so a misspelt answer
            // doesn't pass for a skip.
            null => choices[0],
            "-" => null,
            _ => choices.First(choice => (choice as LocationController)?.ShortTitle == answer || choice.Identifier!.StartsWith(answer, StringComparison.Ordinal)),
        };
}
