using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>How long events take, and what they leave on the island.</summary>
public sealed class TellingTests : GameScreenTest
{
    private static readonly string[] Spirits = ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"];

    /// <summary>From the first ravage to the last explorer, in the seconds of whoever watches. He reads the banners as long as he likes.</summary>
    [Theory]
    [InlineData("A", 10, 1, 2)]
    [InlineData("A,C", 11, 1, 2)]
    [InlineData("A,B,C,D", 16, 1, 2, 3)]
    public void NineOfTenInvaderPhasesAreToldInTime(string boards, float seconds, params int[] seeds)
    {
        const float slidingBanners = 1.8f;
        var phases = new List<float>();

        foreach (int seed in seeds)
        {
            Start(seed, boards);
            var watch = Screen.Node.Add<PhaseWatch>(watch => (watch.Screen, watch.Phases) = (Screen, phases));
            LetPlay(rules => new GreedyPlayer(rules, seed));
            Screen.Node.Remove(watch);
        }

        Assert.True(phases.Count >= 8);
        phases.Sort();
        Assert.InRange(phases[(int)(phases.Count * 0.9f)] + slidingBanners, 1, seconds);
    }

    /// <summary>Only the clock differs.</summary>
    [Fact]
    public void AGameEndsAsWellAtItsOwnPace()
    {
        const int seed = 6;
        Start(seed, "B");
        LetPlay(rules => new RandomPlayer(rules, seed));
        string end = GamePosition.Describe(Rules);

        Start(seed, "B");
        Screen.Pace!.Enabled = false;
        LetPlay(rules => new RandomPlayer(rules, seed));
        Assert.Equal(1, Clock.Scale);
        Assert.Equal(end, GamePosition.Describe(Rules));
    }

    /// <summary>The player weighs the damage against what stands there. Only a narrow land may have no better place.</summary>
    [Theory]
    [InlineData("A,B", BoardStyle.Textured3D)]
    [InlineData("A,B,C", BoardStyle.Textured3D)]
    [InlineData("A,B,C", BoardStyle.Classic2D)]
    public void SignsOfRavagesHideHardlyAnyPiece(string boards, BoardStyle style)
    {
        Start(1, boards, style);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Rules.TurnIndex == 3);
        Wait(1);
        Screen.Marks!.ShowDamageAhead(this, Rules.IslandController.LandControllers.Where(static land => !land.IsOcean));
        Wait(0.5f);
        var signs = Scenes.Active!.Roots.SelectMany(static root => root.Children).Where(static node => node.Name == "Ravage Forecast").ToList();
        Assert.Equal(8 * boards.Split(',').Length, signs.Count);
        var hidden = FindAll<PieceView>().Where(piece => signs.Exists(sign => sign.Rect!.Local.Contains(sign.Rect.FromScreen(FindMiddle(piece)))));
        Assert.InRange(hidden.Count(), 0, 1);

        // A solid piece stands on its place, a flat one lies around it.
        Vector2 FindMiddle(PieceView piece) =>
            Screen.IslandView!.Camera is { } camera ? camera.ToScreen(piece.Node.Position + new Vector3(0, 0.25f, 0)) : Camera.Interface.ToScreen(piece.Node.Position);
    }

    [Fact]
    public void WhoReadsOrDecidesHasAllTheTime()
    {
        Start(1, "A");
        Frame();
        Assert.Equal(1, Clock.Scale);

        var run = Do(Rules.RavageLand(null, FindLandWithInvaders()));
        Frame();
        Assert.True(Clock.Scale > 1);

        foreach (var open in new[] { Screen.StatePanel!.Node, Screen.DimmingPanel!.Node, Screen.TemporaryFullCardPanel!.Node, Screen.MenuPanel!.Node })
        {
            open.SetActive(true);
            Frame();
            Assert.Equal(1, Clock.Scale);

            open.SetActive(false);
            Frame();
            Assert.True(Clock.Scale > 1, open.Name);
        }

        Player.Until(() => run.IsDone || Screen.FindActivations<DealDamageActivation>().Any(), seconds: 20);
        WaitForQuestion();
        Assert.Equal(1, Clock.Scale);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheBadgeOfARavageCountsWhatTheInvadersDo(int defence)
    {
        Start(1, "A");
        var land = FindLandWithInvaders();
        Run(Rules.DoAction(Rules.AddIslandPieces(null, IslandPieceType.City, [land], 1)));
        int damage = land.NumberOfExplorers + (2 * land.NumberOfTowns) + (3 * land.NumberOfCities);
        Run(Rules.DoAction(Rules.DefendLand(null, land, defence)));
        Do(Rules.RavageLand(null, land));
        Player.Until(() => FindBadge().Any(), seconds: 5);
        Assert.Equal(defence == 0 ? $"{damage}" : $"{damage} − {defence} = {damage - defence}", string.Join(' ', FindBadge()));

        IEnumerable<string> FindBadge() => FindAll<Label>().Where(static label => label.Node.Parent?.Name == "Ravage Badge").Select(static label => label.Text);
    }

    /// <summary>Also where nothing else happens: the player sees why.</summary>
    [Fact]
    public void TheNumberOfARavageIsReadAndGoesWithTheLightOfItsLand()
    {
        const float readingTime = 0.4f;
        Start(1, "A");
        var land = Rules.IslandController.LandControllers.First(static land => land.HasInvaders());
        Run(Rules.DoAction(Rules.DefendLand(null, land, 9)));
        var ravage = Do(Rules.RavageLand(null, land));
        Player.Until(HasBadge, seconds: 5);
        Wait(readingTime);
        Assert.True(HasBadge());

        Player.Until(() => ravage.IsDone, seconds: 5);
        Wait(0.2f);
        Assert.False(HasBadge());
        Assert.Null(Screen.Marks!.FindLight(land));

        bool HasBadge() => FindAll<Label>().Any(static label => label.Node.Parent?.Name == "Ravage Badge");
    }

    /// <summary>With animations or without: the rings are on what is new, the signs where something fell, and nothing else stays.</summary>
    [Theory]
    [InlineData(2, "A", true)]
    [InlineData(3, "A,C", false)]
    [InlineData(5, "B", false)]
    public void TracesSayWhatHasChangedInTheStep(int seed, string boards, bool isAnimated)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        Start(seed, boards);
        var hidden = Node.Ui("Check", Screen.Node);
        hidden.SetActive(false);
        var check = hidden.Add<StepCheck>(check => check.Screen = Screen);
        Screen.BlockingPanels = [.. Screen.BlockingPanels, check];
        LetPlay(rules => new GreedyPlayer(rules, seed));
        Assert.Empty(check.Differences);
        Assert.True(check.Steps > 20);
        Assert.True(Screen.Marks!.IsClear);
    }

    [Fact]
    public void ALandThatIsSparedShinesUntilTheNextStepAndNotLikeAChoice()
    {
        Start(1, "A");
        var land = FindLandWithInvaders();
        Run(Rules.CreateCancelRavageStatusEffect(Rules.SpiritControllers[0], land));
        Run(Rules.DoAction(Rules.RavageLand(null, land)));
        Wait(2);
        Assert.Equal(Palette.Spared, Screen.Marks!.FindLight(land));
        Assert.DoesNotContain(Palette.Spared, BoardTemplates.Lights);
        Assert.DoesNotContain(FindAll<Label>(), static label => label.Node.GetInParents<Canvas>()?.Node.Name == "Event Marks");

        Screen.Marks.AnnounceStep(Rules.StateController!.GetNextStateController()!);
        Wait(1);
        Assert.Equal(Palette.Spared, Screen.Marks.FindLight(land));

        Screen.Marks.BeginStep();
        Wait(1);
        Assert.True(Screen.Marks.IsClear);
    }

    /// <summary>Whoever goes on in the middle of a ravage sees which lands are still to come.</summary>
    [Fact]
    public void LandsAndCardOfTheStepAreLitInASavedGame()
    {
        Start(3, "A,C");
        LetPlay(static rules => new GreedyPlayer(rules, 3), until: () => Rules is { StateController.IsRavage: true } && FindLandsToCome().Count > 1);
        Screen.Start(Screen.DisplayGame((Game)SaveFormat.Read(SaveFormat.Write(Rules.Game)), continuingGame: true));
        Player.Until(() => Screen.Marks is { IsClear: false }, seconds: 10);
        WaitForQuestion();
        Assert.All(FindLandsToCome(), land => Assert.Equal(Palette.Threat, Screen.Marks!.FindLight(land)));
        Assert.Contains(FindAll<Glow>(Screen.HUDView!.RavageSlotView!.Node), static glow => glow.Node.Name == "Step Glow");

        List<LandController> FindLandsToCome() => Rules.FindLandsToActIn(Rules.StateController!).FindAll(land => !Rules.HasLandBeenRavagedThisState(land));
    }

    [Fact]
    public void AnUndoTakesAllMarksAlong()
    {
        Start(1, "A");
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Rules.TurnIndex > 0 && Screen.Marks!.Arrivals.Count > 0 && Screen.HUDView!.UndoButton!.Interactable);
        var marks = Screen.Marks;
        Player.Click(Screen.HUDView!.UndoButton!);
        Player.Until(() => Screen.Marks != null && Screen.Marks != marks, seconds: 10);
        WaitForQuestion();
        Assert.Empty(Screen.Marks!.Arrivals);
        Assert.True(Screen.Marks.IsClear);
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Also in the middle of a step, with an island that has just been built.</summary>
    [Fact]
    public void WhoeverStaysKeepsItsPlaceAfterAnUndo()
    {
        Start(1, "A");
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Rules.TurnIndex > 0 && Screen.HUDView!.UndoButton!.Interactable);
        var earlier = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        Player.Until(() => Screen.GameController != null && Rules != earlier, seconds: 10);
        WaitForQuestion();
        Wait(1);

        var pieces = Rules.IslandController.LandControllers.Select(land => land.IslandPieceControllersInPlay.ToList()).MaxBy(pieces => pieces.Count)!;
        Assert.True(pieces.Count > 2);
        var places = pieces.Skip(1).Select(FindPlace).ToList();
        Run(Rules.DoAction(Rules.RemoveIslandPieces(null, [pieces[0]])));
        Wait(1);
        Assert.Equal(places, pieces.Skip(1).Select(FindPlace));
    }

    /// <summary>Whoever looks for the town in the corner finds it there the next day, too.</summary>
    [Fact]
    public void PiecesStandWhereTheyStoodWhenASavedGameGoesOn()
    {
        Start(4, "A,B");
        LetPlay(rules => new GreedyPlayer(rules, 4), until: () => Rules.TurnIndex > 2 && Rules.StateController!.StateType == StateType.SpiritPhase);
        Wait(1);
        var places = FindPlaces();
        Show(GameSerializer.LoadContinueGame(null)!);
        Wait(1);
        var now = FindPlaces();
        Assert.Equal(places.Keys.Order(), now.Keys.Order());
        Assert.All(places, entry => Assert.True(Vector3.Distance(entry.Value, now[entry.Key]) < 0.01f, entry.Key));
    }

    private Dictionary<string, Vector3> FindPlaces() => Rules.IslandController.LandControllers.SelectMany(static land => land.AllPieceControllers).Where(PieceViewFactory.HasView)
        .ToDictionary(static piece => piece.Identifier!, FindPlace);

    private Vector3 FindPlace(PieceController piece) => Screen.IslandView!.FindPieceView(piece)!.Node.Position;

    private void Start(int seed, string boards, BoardStyle style = BoardStyle.Textured3D)
    {
        string[] names = boards.Split(',');
        Play(seed, names, [.. Spirits.Take(names.Length)], style);
    }

    private LandController FindLandWithInvaders() => Rules.IslandController.LandControllers.First(land => land.HasInvaders() && land.HasZezir);

    private Handle Do(GameAction action) => Screen.IntentManager!.Drive(Rules.DoAction(action));

    private void Run(Routine routine)
    {
        var run = Screen.IntentManager!.Drive(routine);
        Player.Until(() => run.IsDone, seconds: 30);
    }

    /// <summary>Counts the time in which something happens.</summary>
    private sealed class PhaseWatch : Component, ILateStep
    {
        public GameViewController Screen = null!;
        public List<float> Phases = null!;

        private bool _isInvaderPhase;

        public void LateStep()
        {
            bool isInvaderPhase = Screen.StateController is { IsRavage: true } or { IsBuild: true } or { IsExplore: true };

            if (isInvaderPhase && !_isInvaderPhase)
                Phases.Add(0);

            _isInvaderPhase = isInvaderPhase;

            if (isInvaderPhase && Screen.Pace!.IsTelling)
                Phases[^1] += Clock.RealDelta;
        }
    }

    /// <summary>Is asked before every action, also before the one that begins the next step. States without a banner go on with the step before.</summary>
    private sealed class StepCheck : BlockingPanel
    {
        public readonly List<string> Differences = [];
        public GameViewController Screen = null!;
        public int Steps;

        private HashSet<PieceController>? _before;

        public override bool ShouldBlockGameAction(GameAction action)
        {
            if (action is ChangeStateAction { ToStateController: { } next } && StatePanel.IsAnnounced(next))
                Compare();

            return false;
        }

        private void Compare()
        {
            var rules = Screen.GameController!;
            var now = rules.IslandController.LandControllers.SelectMany(land => land.AllPieceControllers).Where(PieceViewFactory.HasView).ToHashSet();

            if (_before is { } before)
            {
                var destroyed = rules.Journal.FindJournalEntriesThisTurn<DestroyPiecesJournalEntry>().SelectMany(entry => entry.Destroys).Select(entry => entry.Piece).ToHashSet();
                Compare("new", now.Except(before), Screen.Marks!.Arrivals);
                Compare("fallen", before.Except(now).Where(piece => destroyed.Contains(piece.Piece)), Screen.Marks.Losses);
                Steps++;
            }

            _before = now;
        }

        private void Compare(string what, IEnumerable<PieceController> expected, IEnumerable<PieceController> actual)
        {
            string wanted = Name(expected), shown = Name(actual);

            if (wanted != shown)
                Differences.Add($"{Screen.StateController!.StateType}: {what} {wanted}, but {shown}");
        }

        private static string Name(IEnumerable<PieceController> pieces) => string.Join(" ", pieces.Select(piece => piece.Identifier).Order());
    }
}
