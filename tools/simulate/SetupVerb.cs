/*
 * Builds one game from the options and prints it without playing. It isn't a series, so the words
 * each and pairs have no special meaning here.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Prints a new game: lands, decks, hands and presence tracks.</summary>
internal sealed class SetupVerb : Verb
{
    public override string Name => "setup";
    public override string Usage => GameOptions.Usage + "\n      prints a new game";

    public override bool Run(Options options, TextWriter output)
    {
        var choice = new GameOptions(options, Constants.AvailableSpiritIdentifiers);
        options.RejectUnknown();
        new GamePrinter(choice.CreateGame(), output).Print();
        return true;
    }
}
