/*
 * Builds a small game around a spirit whose growth is given as text, and plays its spirit phase
 * without a player. The constructor turns the text into a definition and prepares the Game; Load
 * then builds the rules on that Game and must be called before Rules, Spirit or Offered are read.
 * Take, Use, MovePresence and GrowToTheEnd find a prompt in Offered, answer it and hand its
 * routine to Run, which steps the shared runner until the routine is done. Prompts that the rules
 * raise as exclusive groups don't wait for the test: AnswerAll settles them with the same default
 * answers as Use.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>
/// A spirit phase with one spirit and made-up growth. Growth is written like "AddPresence 1, GainEnergy 2 | GainPowerCard": groups and
/// their options, an element last. The spirit has 1 energy and 1 card play a turn, 3 discarded cards and a presence in land 4 of each board.
/// </summary>
internal sealed class GrowingSpirit
{
    /// <summary>
    /// GROUPS, COSTS, GROWTH and ALWAYS are replaced by the constructor, so the text is valid JSON
    /// only afterwards. There is no comma before ALWAYS because the replacement brings its own, and
    /// an empty one leaves the object well-formed.
    /// </summary>
    private const string Row = """
        {
          "identifier": "Sapling", "title": "Sapling", "shortTitle": "Sapling", "complexity": "Low",
          "numberOfGrowthGroupsToUse": GROUPS, "growthGroupCosts": [COSTS], "growthOptions": [GROWTH] ALWAYS,
          "presenceTrackNodes": [
            {"identifier": "SaplingEnergy1", "trackNodeType": "EnergyPerTurn", "number": 1, "nextNodeIdentifiers": ["SaplingEnergy2"]},
            {"identifier": "SaplingEnergy2", "trackNodeType": "Element", "elementTypes": ["Fire"], "requiredNodeIdentifiers": ["SaplingEnergy1"]},
            {"identifier": "SaplingEnergy3", "trackNodeType": "EnergyPerTurn", "number": 5, "requiredNodeIdentifiers": ["SaplingEnergy2"]},
            {"identifier": "SaplingPlays1", "trackNodeType": "CardPlaysPerTurn", "number": 1},
            {"identifier": "SaplingPlays2", "trackNodeType": "CardPlaysPerTurn", "number": 2, "requiredNodeIdentifiers": ["SaplingPlays1"]},
            {"identifier": "SaplingPlays3", "trackNodeType": "CardPlaysPerTurn", "number": 4, "requiredNodeIdentifiers": ["SaplingPlays2", "SaplingEnergy2"]}
          ],
          "innatePowers": [], "specialRules": [], "uniquePowerCardIdentifiers": [],
          "complexityValue": 1, "offense": 1, "control": 1, "fear": 1, "defense": 1, "utility": 1, "artistName": "A"
        }
        """;

    private Runner _runner = new();

    public GrowingSpirit(string growth, string always = "", string costs = "", int groups = 1, string boards = "A")
    {
        // "AddPresence 1, GainEnergy 2 | GainPowerCard" becomes two inner arrays: the first holds
        // two options with the numbers 1 and 2, the second a single option without a number.
        string row = Row
            .Replace("GROUPS", $"{groups}")
            .Replace("COSTS", costs)
            .Replace("GROWTH", string.Join(',', growth.Split('|').Select(group => $"[{string.Join(',', group.Split(',').Select(WriteOption))}]")))
            .Replace("ALWAYS", always == "" ? "" : $", \"alwaysGrowthOption\": {WriteOption(always)}");
        // The definition has to be in the cache before the Game below asks for "Sapling" by its
        // identifier.
        DefinitionCache.AddDefinition(BaseDefinition.CreateDefinition<SpiritDefinition>(JsonElement.Parse(row)));

        // The fixed seed keeps the decks the same from run to run.
        Game = new Game(boards.Split(' '), null, ["Sapling"], "Blight", randomSeed: 1);
        Game.SetState(Game.States.First(state => state.StateType == StateType.SpiritPhase));
        Game.Spirits[0].SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);

        Game.Spirits[0].Discard.AddCards(Game.MinorPowerDeck.Cards.Take(3).ToList());

        // With the boards "A B" this puts presence into A4 and B4.
        foreach (string board in boards.Split(' '))
            PutPresence(board + "4");
    }

    public Game Game { get; }
    /// <summary>
    /// Null until Load, and a new object after each Load. Prompts and controllers taken from the
    /// earlier one belong to rules that are no longer played.
    /// </summary>
    public GameController Rules { get; private set; } = null!;
    public SpiritController Spirit => Rules.SpiritControllers[0];

    /// <summary>What the player is asked now.</summary>
    public IEnumerable<Activation> Offered => Rules.Activations.Where(prompt => prompt.IsEnabled && prompt.DecisionMakers.Contains(Spirit));

    /// <summary>Taken groups and their finished options, like "1 1.0 1.1".</summary>
    public string Entries => string.Join(' ', Game.Journal.FindJournalEntries<UseGrowthOptionJournalEntry>()
        .Select(entry => entry.GrowthOptionIndex is { } option ? $"{entry.GrowthGroupNumber}.{option}" : $"{entry.GrowthGroupNumber}"));

    /// <summary>
    /// The land is found by the end of its identifier. Single throws unless exactly one land fits,
    /// so the board letter is needed when there are several boards.
    /// </summary>
    public void PutPresence(string land) => Game.Island.IslandBoards.SelectMany(board => board.Lands)
        .Single(other => other.Identifier!.EndsWith(land, StringComparison.Ordinal)).AddPiece(Game.Spirits[0].OutOfGame.Presence.First());

    /// <summary>Play begins, or goes on after the game was saved and loaded.</summary>
    public GrowingSpirit Load()
    {
        // Nothing is written to disk: the Game object stays, while runner and controllers are made
        // anew. Whatever only the old controllers or a half-finished routine knew is lost, as it
        // would be by loading.
        _runner = new Runner();
        Rules = new GameController(Game) { DebugDoNotAllowGameOver = true, StartRoutine = routine => _runner.Start(routine) };
        // The handler has to be there before the game starts, since the rules may ask exclusive
        // questions while the routines below run.
        Rules.OnExclusiveActivationInvoker += AnswerAll;
        Run(Rules.StartGame(continuingGame: true, forceRebuildAdjacencyMatrix: false));
        Run(Rules.Activations.Single(prompt => prompt is StartOfGameActivation).Proceed());
        return this;
    }

    public void Take(int group)
    {
        // Single also checks that the choice of a group is offered exactly once. The group is
        // found by its number, not by its place among the choices.
        var prompt = Offered.OfType<SelectGrowthGroupActivation>().Single();
        prompt.GiveInfo(prompt.Choices.Single(choice => choice.GroupNumber == group));
        Run(prompt.Proceed());
    }

    /// <summary>
    /// Uses the first prompt of the kind. Of a list the last choice is taken, so that decks are minor ones, and presence comes from the
    /// front of the track.
    /// </summary>
    public void Use<T>()
        where T : Activation
    {
        // With Activation as T this takes whatever is offered first, as GrowToTheEnd does.
        var prompt = Offered.OfType<T>().First();
        Answer(prompt);
        Run(prompt.Proceed());
    }

    /// <summary>Uses the presence prompt for a presence that is already on the island.</summary>
    public void MovePresence(string from, string to)
    {
        // Both places are short titles. Answer would prefer presence from the track, therefore the
        // choice is made here.
        var prompt = Offered.OfType<MovePresenceActivation>().First();
        prompt.GiveInfo(
            prompt.PresenceChoices.First(presence => presence.OwnerLocationController!.ShortTitle == from),
            prompt.DestinationChoices.First(land => land.ShortTitle == to));
        Run(prompt.Proceed());
    }

    /// <summary>Takes the groups in the given order and uses all their prompts.</summary>
    public void GrowToTheEnd(params int[] groups)
    {
        // Too few groups make Dequeue throw, too many are caught by the assertion at the end.
        var remaining = new Queue<int>(groups);

        while (Spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow)
        {
            if (Offered.First() is SelectGrowthGroupActivation)
                Take(remaining.Dequeue());
            else
                Use<Activation>();
        }

        Assert.Empty(remaining);
    }

    private static string WriteOption(string option)
    {
        // The parts are read by position, so an element needs a number before it: "GainEnergy 2
        // Fire" works, "GainEnergy Fire" would put Fire where the number belongs.
        string[] parts = option.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string number = parts.Length > 1 ? $", \"number\": {parts[1]}" : "";
        string element = parts.Length > 2 ? $", \"elementType\": \"{parts[2]}\"" : "";
        return $"{{\"growthType\": \"{parts[0]}\"{number}{element}}}";
    }

    private static void Answer(Activation prompt)
    {
        switch (prompt)
        {
            case ISelectionActivation selection:
                selection.GiveInfo(selection.NumberOfChoices - 1);
                break;
            case MovePresenceActivation move:
                // Presence that isn't on the island goes first; only when there is none is one
                // moved that is already there. The destination must be allowed for that very
                // presence.
                var presence = move.PresenceChoices.FirstOrDefault(choice => !choice.IsOnIsland) ?? move.PresenceChoices[0];
                move.GiveInfo(presence, move.DestinationChoices.First(land => move.CanPresenceBeMovedToDestination(presence, land)));
                break;
            case GatherPiecesActivation gather:
                gather.GiveInfo(gather.PieceChoices.Take(1));
                break;
            case PushPiecesActivation push:
                push.GiveInfo(new([KeyValuePair.Create(push.PieceChoices[0], (LocationController)push.PushDestinationChoices[0])]));
                break;
            default:
                // A kind of prompt without a default answer stops the test here instead of leaving
                // it waiting.
                throw new InvalidOperationException($"No answer for {prompt}.");
        }
    }

    private Routine AnswerAll(IReadOnlyList<Activation> prompts, ActivationGroup group)
    {
        while (!group.IsFinished)
        {
            // Looked up anew in each round, because an answer can change which prompts are still
            // enabled.
            var prompt = group.Activations.First(other => other.IsEnabled);
            Answer(prompt);
            // Yielded to the rules instead of given to Run, because this routine is itself being
            // stepped by the runner.
            yield return Rules.Run(prompt.Proceed());
        }
    }

    private void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        // The limit of 1000 steps turns endless waiting into a failed test. A routine that is done
        // at once takes no step.
        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        // Checked before the assertion, so that a failed rule shows its own message. The inner
        // exception keeps the place where it happened.
        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, "The rules wait for something that never comes.");
    }
}
