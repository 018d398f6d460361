/*
 * Sets up a game on boards A and B, lets a test place pieces and resolve a card, and reads the
 * island back as text. The constructor hooks Answer to the prompts of the rules, so a prompt that
 * comes up while Run steps a routine takes the next entry of Answers and is noted in Asked.
 * Answers therefore have to be queued before the action runs. Put and Look share one notation,
 * built from the letters in Kinds.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Cards;

/// <summary>
/// Two spirits on two empty boards, and a fear card or the blight card that takes effect. Prompts get the answers that the test has
/// written down, then the plainest one: the first choice, as many pieces as allowed.
/// </summary>
internal sealed class CardTable
{
    /// <summary>The order in which pieces are written down. P and Q are presence of the first and the second spirit, A is a beast.</summary>
    private const string Kinds = "CTEZPQADB";

    private readonly Runner _runner = new();
    private readonly string _fearCard;

    public CardTable(string fearCard = "Panic", string blightCard = "DownwardSpiral")
    {
        _fearCard = fearCard;
        // The wanted card is filtered out of the eight others that follow it, so that it isn't
        // listed twice. The fixed seed makes every run draw alike.
        Game = new Game(
            ["A", "B"],
            boardLayout: null,
            ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"],
            blightCard,
            includeFearCardIdentifiers: [fearCard, .. Constants.AvailableFearCardIdentifiers.Where(card => card != fearCard).Take(8)],
            randomSeed: 1,
            usingMireAndMoth: true);
        // Routines that the rules start by themselves go to the same runner that Run steps, so
        // they move on together with the tested one.
        Rules = new GameController(Game) { DebugDoNotAllowGameOver = true, HasStartGameCompleted = true, StartRoutine = routine => _runner.Start(routine) };
        Rules.OnExclusiveActivationInvoker += Answer;
        SetState(StateType.Fear);

        // The pieces of the setup leave the lands, so that Look shows just what Put places and
        // what the rules make of it.
        foreach (var land in Rules.IslandController.LandControllers)
            Game.OutOfGame.AddPieces(land.Land.Pieces);
    }

    public Game Game { get; }
    public GameController Rules { get; }
    public SpiritController Spirit => Rules.SpiritControllers[0];
    public SpiritController OtherSpirit => Rules.SpiritControllers[1];
    public FearCardController FearCard => Rules.FearCardControllers.First(card => card.Identifier == _fearCard);

    /// <summary>The beginnings of what is chosen: a land, a piece, an option. "-" skips, "*" leaves the choice open.</summary>
    public Queue<string> Answers { get; } = [];
    /// <summary>
    /// Prompts in the order in which they came up, each noted before its answer is given, so one
    /// that can't be answered is listed too.
    /// </summary>
    public List<Activation> Asked { get; } = [];

    public int NumberOfRuleActions => Game.Journal.FindJournalEntries<RuleActionJournalEntry>().Count;

    public LandController this[string land] => Rules.FindLandController(land, includeOutOfPlay: true)!;

    /// <summary>"A3:2T Es Z, A4:P" puts two towns, an explorer with a strife and one of the Zezir into land 3 of board A.</summary>
    public CardTable Put(string position)
    {
        // An empty position places nothing. A count is a single digit, and without one a piece is
        // placed once: "2T Es" runs Create twice with "T" and once with "Es". Each piece is placed
        // before the next is created, because B, P and Q take the first piece of their supply.
        foreach (string[] land in position.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(part => part.Split(':')))
            foreach (string pieces in land[1].Split(' '))
                for (int i = 0; i < (char.IsDigit(pieces[0]) ? pieces[0] - '0' : 1); i++)
                    this[land[0]].Land.AddPiece(Create(pieces.TrimStart("0123456789".ToCharArray())));

        return this;
    }

    /// <summary>What stands on the island, in the form that <see cref="Put"/> takes. A stroke is a damage.</summary>
    public string Look() => string.Join(
        ", ", Rules.IslandController.LandControllers.Where(land => land.Land.Pieces.Count > 0).Select(land => $"{land.ShortTitle}:{Look(land)}"));

    public ResolveFearCardAction ResolveFearCard(int terrorLevel)
    {
        // Level 1 needs no card, as the game is left at the level it starts with. A higher one is
        // looked up in the fear deck, and First throws if the deck has no card for it.
        if (terrorLevel > 1)
            Game.SetTerrorLevelCard(Game.FearDeck.Cards.OfType<TerrorLevelCard>().First(card => card.TerrorLevel == terrorLevel));

        return Do(Rules.ResolveFearCard(null, FearCard));
    }

    public void SetState(StateType type) => Game.SetState(Game.States.First(state => state.StateType == type));

    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        // The limit turns a routine that would wait forever into a failed assertion instead of a
        // test run that hangs.
        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        // An error is passed on before the check for completion, since it tells the cause. As the
        // inner exception it keeps its own stack trace.
        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, "The rules wait for something that never comes.");
    }

    /// <summary>
    /// Hands back the action it was given, in its own type and after it has run, so that a caller
    /// can read the outcome from it.
    /// </summary>
    public T Do<T>(T action)
        where T : GameAction?
    {
        Run(Rules.DoAction(action));
        return action;
    }

    /// <summary>
    /// Sorting by the whole text after the letter puts equal pieces together in a fixed order,
    /// whatever order the land holds them in: E, Ts, T, T becomes "2T Ts E".
    /// </summary>
    private string Look(LandController land) => string.Join(
        ' ',
        land.AllPieceControllers
            .Select(Write)
            .OrderBy(piece => Kinds.IndexOf(piece[0]))
            .ThenBy(piece => piece, StringComparer.Ordinal)
            .GroupBy(piece => piece)
            .Select(pieces => pieces.Count() == 1 ? pieces.Key : $"{pieces.Count()}{pieces.Key}"));

    /// <summary>
    /// The letter is the first one of the type's name, followed by an s for each strife and a
    /// stroke for each damage: a town with one of both is "Ts'". Every letter has to be in Kinds,
    /// as a missing one gets index -1 and would sort first.
    /// </summary>
    private string Write(PieceController piece) => piece switch
    {
        IslandPieceController islandPiece =>
            $"{islandPiece.IslandPieceType.ToString()[0]}{new string('s', islandPiece.NumberOfStrifes)}{new string('\'', islandPiece.DamageTaken)}",
        PresenceController presence => presence.OwnerSpiritController == Spirit ? "P" : "Q",
        TokenController token => token.IsBeast ? "A" : "D",
        _ => "B",
    };

    /// <summary>
    /// Invaders, Zezir and tokens are made anew, while blight and presence come from the blight
    /// card and the presence tracks. Once a track supply is used up, First throws.
    /// </summary>
    private Piece Create(string piece)
    {
        var created = piece[0] switch
        {
            'C' => Rules.CreateIslandPiece(IslandPieceType.City).Piece,
            'T' => Rules.CreateIslandPiece(IslandPieceType.Town).Piece,
            'E' => Rules.CreateIslandPiece(IslandPieceType.Explorer).Piece,
            'Z' => Rules.CreateIslandPiece(IslandPieceType.Zezir).Piece,
            'A' => Rules.CreateToken(TokenType.Beast).Piece,
            'D' => Rules.CreateToken(TokenType.Disease).Piece,
            'B' => Game.BlightCard.BlightLocation.Pieces[0],
            'P' => Spirit.Spirit.PresenceTrackNodes.SelectMany(node => node.Pieces).First(),
            'Q' => OtherSpirit.Spirit.PresenceTrackNodes.SelectMany(node => node.Pieces).First(),
            _ => throw new ArgumentOutOfRangeException(nameof(piece), piece, null),
        };

        // Each character after the letter adds a strife, so "Tss" is a town with two. On a piece
        // of another class than IslandPiece the cast throws.
        foreach (char _ in piece[1..])
            ((IslandPiece)created).TokenLocation.AddPiece(Rules.CreateToken(TokenType.Strife).Piece);

        return created;
    }

    private Routine Answer(IReadOnlyList<Activation> activations, ActivationGroup group)
    {
        while (!group.IsFinished)
        {
            // The first open prompt in the list is answered. If none is open although the group
            // isn't finished, First throws, which keeps the loop from spinning without end.
            var prompt = activations.First(activation => activation.IsActivated && activation.IsEnabled);
            Asked.Add(prompt);
            // One entry is used up for each prompt. "*" and an empty queue both become null, the
            // plainest answer.
            Give(prompt, Answers.TryDequeue(out string? answer) && answer != "*" ? answer : null);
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
            case SelectEffectActivation effect:
                effect.GiveInfo(FindChoice(effect.EffectChoices, answer));
                break;
            // Takes the selections that no case above has caught. They get index 0 whatever the
            // answer says, "-" included.
            case ISelectionActivation other:
                other.GiveInfo(0);
                break;
            // Only "-" matters here; any other answer gathers up to the limit, or all choices
            // where there is no limit.
            case GatherPiecesActivation gather:
                gather.GiveInfo(gather.PieceChoices.Take(answer == "-" ? 0 : gather.MaxNumberOfPiecesToGather ?? int.MaxValue));
                break;
            case PushPiecesActivation push:
                // The answer names the destination, not the pieces: with a limit of 2, "A5" sends
                // the first two choices to A5. With "-" the destination is null and the count 0,
                // so no pair with a null destination is ever made.
                var destination = FindChoice<LocationController>(push.PushDestinationChoices, answer);
                int count = destination == null ? 0 : push.MaxNumberOfPiecesToPush ?? int.MaxValue;
                push.GiveInfo(new(push.PieceChoices.Take(count).Select(piece => KeyValuePair.Create(piece, destination!))));
                break;
            case DealDamageActivation damage:
                damage.AutoResolve();
                break;
            default:
                throw new InvalidOperationException($"No answer for {prompt}.");
        }
    }

    /// <summary>
    /// A land matches by its whole short title, any choice by the beginning of its identifier, and
    /// the first match in the list wins. An answer that fits nothing throws and lists what was on
    /// offer, so a wrong test doesn't quietly go on with another choice.
    /// </summary>
    private static T? FindChoice<T>(IReadOnlyList<T> choices, string? answer)
        where T : BaseController => answer switch
        {
            null => choices[0],
            "-" => null,
            _ => choices.FirstOrDefault(choice => (choice as LocationController)?.ShortTitle == answer || choice.Identifier!.StartsWith(answer, StringComparison.Ordinal))
                ?? throw new ArgumentException($"{answer} is not on offer, only {string.Join(", ", choices.Select(choice => choice.Identifier))}."),
        };
}
