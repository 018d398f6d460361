/*
 * Builds a game, clears its lands and drives its routines by hand, so that a test can set a
 * position, run a rule and read the result. Run starts a routine and steps the runner until it is
 * done; Do wraps an action in such a run. Routines that the game starts itself go to the same
 * runner, and prompts reach Answer, which records them and replies from AnswerDamage, LandsToPick
 * or a default. Put and Look translate between pieces and short text.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>A running game on board A with empty lands. It never ends by itself, and prompts are answered as soon as they are asked.</summary>
internal sealed class TestIsland
{
    private readonly Runner _runner = new();

    public TestIsland(string blightCard = "DownwardSpiral")
    {
        // The fixed seed makes each run draw the same random numbers, so results can be repeated.
        Controller = new GameController(new Game(["A"], null, ["VitalStrengthOfTheEarth"], blightCard, includeInvaderCardIdentifiers: ["Jungle1", "Wetland1", "Coastal2"], randomSeed: 1))
        {
            DebugDoNotAllowGameOver = true,
            HasStartGameCompleted = true,
        };

        Controller.StartRoutine = routine => _runner.Start(routine);
        Controller.OnExclusiveActivationInvoker += Answer;

        // Moves the pieces of the setup away, so that a land holds only what a test puts there.
        foreach (var land in Controller.IslandController.LandControllers)
            Controller.Game.OutOfGame.AddPieces(land.Land.Pieces);
    }

    public GameController Controller { get; }
    public Game Game => Controller.Game;
    public Journal Journal => Game.Journal;

    /// <summary>The lands to pick when a land is asked for; the first choice once there are no more.</summary>
    public Queue<string> LandsToPick { get; } = [];

    /// <summary>Replaces the prompt's own answer.</summary>
    public Action<DealDamageActivation>? AnswerDamage { get; set; }
    /// <summary>
    /// Gets an entry for each pass of the loop in Answer, so a prompt that stays open after a reply
    /// is counted again.
    /// </summary>
    public List<Activation> Asked { get; } = [];

    public LandController this[string land] => Controller.FindLandController(land, includeOutOfPlay: true)!;

    /// <summary>Pieces by the first letters of their kinds: "T E2 Z" is a town, two explorers and one of the Zezir.</summary>
    public LandController Put(string land, string pieces)
    {
        // A single letter means one piece; otherwise the rest is the number, so "E2" adds two and
        // "E0" none. Text that is no number makes int.Parse throw.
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
            ('P', place.NumberOfPresence), ('W', place.NumberOfWilds), ('D', place.NumberOfDiseases),
        ];

        // The order is that of the list above, not that of Put: "Z T" comes back as "T Z". Damage
        // and strife don't show.
        return string.Join(' ', pieces.Where(piece => piece.Count > 0).Select(piece => piece.Count == 1 ? $"{piece.Kind}" : $"{piece.Kind}{piece.Count}"));
    }

    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        // The limit turns a routine that waits for ever into a failed test instead of a hang.
        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        // Checked before IsDone, so that an error in the rules is reported as itself, with the
        // first exception kept inside.
        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, "The rules wait for something that never comes.");
    }

    public T Do<T>(T action)
        where T : GameAction
    {
        Run(Controller.DoAction(action));
        return action;
    }

    /// <summary>
    /// Blight and presence are not made but fetched from the blight card's pool and the first
    /// spirit's tracks, so asking for more than is there throws.
    /// </summary>
    private Piece Create(char kind) => kind switch
    {
        'C' => Controller.CreateIslandPiece(IslandPieceType.City).Piece,
        'T' => Controller.CreateIslandPiece(IslandPieceType.Town).Piece,
        'E' => Controller.CreateIslandPiece(IslandPieceType.Explorer).Piece,
        'Z' => Controller.CreateIslandPiece(IslandPieceType.Zezir).Piece,
        'W' => Controller.CreateToken(TokenType.Wild).Piece,
        'D' => Controller.CreateToken(TokenType.Disease).Piece,
        'B' => Game.BlightCard.BlightLocation.Pieces[0],
        'P' => Game.Spirits[0].PresenceTrackNodes.SelectMany(node => node.Pieces).First(),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    private Routine Answer(IReadOnlyList<Activation> activations, ActivationGroup group)
    {
        while (!group.IsFinished)
        {
            // Throws if no activation is enabled, which ends the routine instead of looping
            // without progress.
            var prompt = activations.First(activation => activation.IsEnabled);
            Asked.Add(prompt);

            switch (prompt)
            {
                case DealDamageActivation damage:
                    (AnswerDamage ?? (asked => asked.AutoResolve())).Invoke(damage);
                    break;

                case SelectLocationActivation location:
                    location.GiveInfo(LandsToPick.TryDequeue(out string? land) ? this[land] : location.Choices[0]);
                    break;

                default:
                    throw new InvalidOperationException($"No answer for {prompt}.");
            }

            // The reply only takes effect here; the loop then looks again whether the group is
            // finished.
            yield return Controller.Run(prompt.Proceed());
        }
    }
}
