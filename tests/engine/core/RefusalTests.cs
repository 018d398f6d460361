/*
 * Checks that a prompt either takes an answer and runs its responses, or refuses it, warns and
 * stays open. The main test reads its attempts from short texts: Create builds the kind of prompt
 * named in front and returns it with a function that turns the text of an answer into a call of
 * GiveInfo. Proceed is what accepts or refuses. The other tests cover a disabled prompt and one
 * that may be used twice.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>A refused answer leaves a warning and nothing else: the player can answer again.</summary>
public sealed class RefusalTests : IDisposable
{
    private readonly TestTable _table = new(isSetUp: true);
    private readonly LogCapture _log = new();
    private readonly GameController _rules;

    public RefusalTests() => _rules = _table.Rules;

    public void Dispose() => _log.Dispose();

    [Theory]
    [InlineData("location: ", false)]
    [InlineData("location: A3", true)]
    [InlineData("location: A5", false)]
    [InlineData("location: skip", false)]
    [InlineData("optional location: skip", true)]
    [InlineData("optional location: A3, then skip", true)]
    [InlineData("location: A3, then A5", false)]
    [InlineData("effect: possible", true)]
    [InlineData("effect: hidden", false)]
    [InlineData("pieces: ", false)]
    [InlineData("pieces: 1", false)]
    [InlineData("pieces: 1 1", false)]
    [InlineData("pieces: 1 2", true)]
    [InlineData("pieces: 1 2 3 4", false)]
    [InlineData("pieces: 1 2 9", false)]
    [InlineData("pieces: skip", false)]
    [InlineData("optional pieces: skip", true)]
    [InlineData("elements: ", false)]
    [InlineData("elements: Sun Moon", true)]
    [InlineData("elements: Sun", false)]
    [InlineData("elements: Sun Sun", false)]
    [InlineData("elements: Sun Fire", false)]
    [InlineData("elements: skip", false)]
    [InlineData("optional elements: skip", true)]
    public void AnswersAreTakenOrRefused(string attempt, bool isAccepted)
    {
        // "optional location: A3, then skip" becomes the kind "optional location" and two answers
        // given in turn. "location: " has an empty second half, so no answer is given at all.
        var (kind, answers) = (attempt.Split(": ")[0], attempt.Split(": ")[1]);
        int responses = 0;
        var (prompt, answer) = Create(kind.Split(' ')[^1], isOptional: kind.StartsWith("optional"));
        prompt.AddResponse(_ =>
        {
            responses++;
            return null;
        });
        _rules.Activate(null, [prompt]);

        foreach (string given in answers.Split(", then ", StringSplitOptions.RemoveEmptyEntries))
        {
            answer(given);
            // The flag is set whatever GiveInfo made of the answer, so a refusal after an answer
            // cannot be explained by a missing flag.
            prompt.HasViewGivenInfo = true;
        }

        _table.Run(prompt.Proceed());

        Assert.Equal(isAccepted ? 1 : 0, responses);
        Assert.Equal(isAccepted ? 1 : 0, prompt.NumberOfTimesUsed);
        // An accepted prompt is used up, a refused one can still be used. The counts above show
        // that a refusal runs no response and costs no use.
        Assert.Equal(!isAccepted, prompt.CanBeUsedByView);
        Assert.Equal(!isAccepted, _log.Warnings.Count > 0);

        if (isAccepted)
            return;

        Assert.False(prompt.HasViewGivenInfo);
        // Other warnings may come along, but the refusal itself is reported once.
        Assert.Single(_log.Warnings, warning => warning.Contains("View called Proceed()"));
        // The same prompt now gets a valid answer and must accept it. The kinds carry no
        // "optional" here because the optional attempts in the table are all accepted.
        answer(kind switch { "location" => "A3", "effect" => "possible", "pieces" => "1 2", _ => "Sun Moon" });
        _table.Run(prompt.Proceed());
        Assert.Equal(1, responses);
    }

    [Fact]
    public void ADisabledPromptCannotBeUsed()
    {
        var prompt = new TestPrompt(_rules) { IsPossible = false };
        _rules.Activate(null, [prompt]);
        _table.Run(prompt.Proceed());
        Assert.Equal(0, prompt.NumberOfTimesUsed);
        // The prompt needs no answer, so being disabled is all that can stop it.
        Assert.Contains("while it was disabled", Assert.Single(_log.Warnings));
    }

    /// <summary>The second use must be answered as well; the responses still see the answer of the first.</summary>
    [Fact]
    public void AnAnswerCountsForOneUse()
    {
        var seen = new List<string?>();
        var prompt = new SelectLocationActivation(_rules, null, null, [_table["A3"], _table["A5"]], SelectLocationReason.DealDamage, null, false);
        // One more use than usual makes two.
        prompt.IncreaseNumberOfUses(1);
        prompt.AddResponse(_ =>
        {
            seen.Add(prompt.SelectedLocation?.ShortTitle);
            return null;
        });
        _rules.Activate(null, [prompt]);

        prompt.GiveInfo(_table["A3"]);
        _table.Run(prompt.Proceed());
        // Nothing was given since the first use, so this call has to be refused. If the old answer
        // still counted, A3 would be seen twice and the prompt would be used up before A5.
        _table.Run(prompt.Proceed());
        prompt.GiveInfo(_table["A5"]);
        _table.Run(prompt.Proceed());

        Assert.Equal(["A3", "A5"], seen);
        Assert.False(prompt.IsActivated);
        // The answer can still be read after the last use, although it no longer counts for
        // another one.
        Assert.Equal("A5", prompt.SelectedLocation?.ShortTitle);
    }

    private (Activation Prompt, Action<string> Answer) Create(string kind, bool isOptional)
    {
        switch (kind)
        {
            case "location":
                var location = new SelectLocationActivation(_rules, null, null, [_table["A3"], _table["A4"]], SelectLocationReason.DealDamage, null, isOptional);
                return (location, text => location.GiveInfo(text == "skip" ? null : _table[text]));

            case "effect":
                // "hidden" has a condition that is false, so it exists but may not be chosen.
                Effect[] effects =
                [
                    new(_rules, "hidden", _rules.DoNothing, () => false), new(_rules, "possible", _rules.DoNothing), new(_rules, "other", _rules.DoNothing),
                ];
                var effect = new SelectEffectActivation(_rules, null, null, effects, isOptional);
                return (effect, text => effect.GiveInfo(effects.First(e => e.Description == text)));

            case "pieces":
                PieceController[] pieces = [.. Enumerable.Range(0, 10).Select(_ => _rules.CreateIslandPiece(IslandPieceType.Explorer))];
                // Ten pieces exist but only numbers 0 to 5 are on offer, which makes 9 a real
                // piece that was not offered. The choice takes 2 to 3 pieces, or 0 to 3 if
                // optional: "1" is too few, "1 2 3 4" too many, and "1 1" names one piece twice.
                var choice = new SelectPiecesActivation(_rules, null, null, pieces[..6], SelectPieceReason.DestroyPiece, isOptional ? 0 : 2, 3);
                return (choice, text => choice.GiveInfo(text == "skip" ? null : text.Split(' ').Select(number => pieces[int.Parse(number)])));

            default:
                // Two different elements out of three are needed. Fire is a valid element that is
                // not among them, and Sun twice does not make two.
                var elements = new ChooseElementsActivation(
                    _rules, null, null, _rules.SpiritControllers[0], 2, isOptional, false, [ElementType.Sun, ElementType.Moon, ElementType.Air], false);
                return (elements, text => elements.GiveInfo(text == "skip" ? null : text.Split(' ').Select(Enum.Parse<ElementType>)));
        }
    }
}
