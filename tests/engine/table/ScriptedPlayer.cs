using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>
/// Gives the answers that a test has written down: the beginning of what is chosen, like "A4", "Town" or "Destroy" (for a push the land to push into).
/// "-" skips. "*", like no answer at all, is the plainest one: the first choice, and as many pieces as allowed.
/// </summary>
internal sealed class ScriptedPlayer(GameController rules, Queue<string> answers) : GamePlayer(rules)
{
    private readonly List<string> _offered = [];
    private string _answer = "*";
    private bool _isUnderstood;

    public Activation AnswerFirst(IReadOnlyList<Activation> offered)
    {
        _answer = answers.TryDequeue(out string? answer) ? answer : "*";
        _isUnderstood = _answer == "*";
        _offered.Clear();

        var prompt = Answer(offered.Where(prompt => prompt.IsActivated)) ?? throw new InvalidOperationException($"No answer for {string.Join(", ", offered)}.");
        return _isUnderstood ? prompt : throw new ArgumentException($"{_answer} is none of the answers: {string.Join(", ", _offered)}. {prompt.ToFriendlyString()}");
    }

    protected override Activation ChoosePrompt(List<Activation> usable) => usable[0];

    protected override bool WantsToSkip(Activation prompt) => IsSkip();

    protected override int ChooseNumber(Activation prompt, int least, int most) => IsSkip() ? least : most;

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices)
    {
        _offered.AddRange(choices.Select(Name));

        if (!choices.Any(IsNamed))
            return choices.Any(IsPlain) ? choices.First(IsPlain) : choices[0];

        _isUnderstood = true;
        return choices.First(IsNamed);
    }

    private bool IsSkip()
    {
        _isUnderstood |= _answer == "-";
        return _answer == "-";
    }

    private bool IsNamed<T>(T choice) =>
        choice is BaseController and not LandController ? Name(choice).StartsWith(_answer, StringComparison.Ordinal) : Name(choice) == _answer;

    private static string Name<T>(T choice) => choice switch
    {
        LandController land => land.Name(),
        BaseController controller => controller.Identifier!,
        _ => $"{choice}",
    };

    /// <summary>A major power costs another card, and presence comes from the tracks.</summary>
    private static bool IsPlain<T>(T choice) => choice is not (LocationController { IsMajorPowerDeck: true } or PresenceController { IsOnIsland: true });
}
