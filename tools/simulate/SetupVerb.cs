namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Prints a new game: lands, decks, hands and presence tracks.</summary>
internal sealed class SetupVerb : Verb
{
    public override string Name => "setup";
    public override string Usage => GameOptions.Usage + "\n      prints a new game";

    public override void Run(Options options, TextWriter output)
    {
        var choice = new GameOptions(options);
        options.RejectUnknown();
        new GamePrinter(choice.CreateGame(), output).Print();
    }
}
