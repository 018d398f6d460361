namespace Quillmarsh.Emberveil.Tests.Engine.Common;

/// <summary>What another program holds for a moment is waited for, and nothing else.</summary>
public sealed class PatienceTests
{
    private const int SharingViolation = unchecked((int)0x80070020), FullDisk = unchecked((int)0x80070070);

    /// <summary>Milliseconds. On a busy machine a few tries may take longer than the real patience lasts.</summary>
    private long _now;

    public static TheoryData<Exception, bool, bool> Errors => new()
    {
        { new UnauthorizedAccessException(), true, true },
        { new IOException("", SharingViolation), true, true },
        { new UnauthorizedAccessException(), false, false },
        { new IOException("", FullDisk), true, false },
        { new FileNotFoundException(), true, false },
    };

    [Theory]
    [MemberData(nameof(Errors))]
    public void OnlyWhatMayPassIsTriedAgain(Exception error, bool isNeeded, bool isTriedAgain)
    {
        int tries = 0;
        var failure = Record.Exception(() => new Patience(isNeeded, () => _now).Try(() => ++tries > 3 ? tries : throw error));
        Assert.Equal(isTriedAgain ? (4, null) : (1, error), (tries, failure));
    }

    /// <summary>All copies for undo may be read-only, and there are hundreds.</summary>
    [Fact]
    public void ARowOfFilesThatAreRefusedForGoodIsWaitedForOnce()
    {
        var patience = new Patience(isNeeded: true, () => _now);
        Assert.True(CountTries() > 1);
        Assert.Equal(1, CountTries());

        int CountTries()
        {
            int tries = 0;
            Assert.Throws<UnauthorizedAccessException>(() => patience.Try(() =>
            {
                tries++;
                _now += 300;
                throw new UnauthorizedAccessException();
            }));
            return tries;
        }
    }
}
