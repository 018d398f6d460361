namespace Quillmarsh.Emberveil.Common;

/// <summary>
/// Tries again while another program holds a file, as virus scanners, search and backup programs do with a fresh one for some milliseconds.
/// What is refused for good looks the same. So after a wait in vain nobody waits for a while: with a row of such files the game would stand still for minutes.
/// </summary>
/// <param name="isNeeded">Only Windows refuses to replace or delete what another program reads.</param>
/// <param name="clock">Tells the milliseconds; that of the system if none is given.</param>
public sealed class Patience(bool isNeeded, Func<long>? clock = null)
{
    private const int Longest = 1000, Rest = 10_000, Pause = 10;
    private const int SharingViolation = unchecked((int)0x80070020);

    private readonly Func<long> _clock = clock ?? (static () => Environment.TickCount64);
    private long _restsUntil;

    public void Try(Action action) => Try(() =>
    {
        action();
        return true;
    });

    /// <summary>The last refusal is thrown; any other error at once.</summary>
    public T Try<T>(Func<T> action)
    {
        for (long begin = _clock(); ; Thread.Sleep(Pause))
        {
            try
            {
                return action();
            }
            catch (Exception error) when (isNeeded && IsRefusal(error) && _clock() >= _restsUntil)
            {
                if (_clock() < begin + Longest)
                    continue;

                _restsUntil = _clock() + Rest;
                throw;
            }
        }
    }

    private static bool IsRefusal(Exception error) => error is UnauthorizedAccessException or IOException { HResult: SharingViolation };
}
