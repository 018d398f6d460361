/*
 * Takes the first argument as the verb's name and gives it the rest as options. While the verb
 * runs, warnings and errors of the engine's log come here: GameLog is offered each message first,
 * and what it does not take goes to the error writer. Only such an untaken error sets _hasFailed,
 * which turns even a successful verb into exit code 1.
 */
namespace Quillmarsh.Emberveil.Simulate;

/// <summary>
/// Finds the verb and runs it. The result is the exit code: 0, 1 when the rules reported an error, 2 for wrong arguments.
/// </summary>
internal sealed class CommandLine(TextWriter output, TextWriter errors, IReadOnlyList<Verb> verbs)
{
    /// <summary>
    /// Never reset, so a second Run on the same object would still report the failure.
    /// </summary>
    private bool _hasFailed;

    public int Run(IReadOnlyList<string> arguments)
    {
        // Equal seeds print equal texts on every system.
        output.NewLine = "\n";
        Log.Level = LogLevel.Warning;
        Log.WarningDelegate += WriteWarning;
        Log.ErrorDelegate += WriteError;

        try
        {
            // A UsageException from the lookup, the options or the verb itself leads to code 2.
            // Other exceptions leave Run, after the log handlers are removed.
            bool isSound = FindVerb(arguments).Run(new Options([.. arguments.Skip(1)]), output);
            return isSound && !_hasFailed ? 0 : 1;
        }
        catch (UsageException problem)
        {
            errors.WriteLine(problem.Message);
            errors.WriteLine();
            errors.WriteLine("Usage:");

            foreach (var verb in verbs)
                errors.WriteLine($"  {verb.Name} {verb.Usage}");

            return 2;
        }
        finally
        {
            // Log is static and would otherwise keep calling this object after Run.
            Log.WarningDelegate -= WriteWarning;
            Log.ErrorDelegate -= WriteError;
        }
    }

    private Verb FindVerb(IReadOnlyList<string> arguments)
    {
        string names = verbs.ToCommaList(useWordOr: true, selectPredicate: v => v.Name);

        if (arguments.Count == 0)
            throw new UsageException($"Say what to do: {names}.");

        // The name must match exactly, including upper and lower case.
        return verbs.FirstOrDefault(v => v.Name == arguments[0]) ?? throw new UsageException($"\"{arguments[0]}\" is unknown. Say {names}.");
    }

    private void WriteWarning(string message)
    {
        if (!GameLog.TryAdd("WARNING: " + message))
            errors.WriteLine("WARNING: " + message);
    }

    private void WriteError(string message)
    {
        if (GameLog.TryAdd("ERROR: " + message))
            return;

        _hasFailed = true;
        errors.WriteLine("ERROR: " + message);
    }
}
