/*
 * Hands the arguments to the verbs; the result becomes the exit code.
 */
using Quillmarsh.Emberveil.Simulate;

return new CommandLine(Console.Out, Console.Error, [new SetupVerb(), new PlayVerb(), new BenchVerb()]).Run(args);
