using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client;

/// <summary>Two open copies would spoil each other's files, but one that is gone must never keep the player out.</summary>
public sealed class OnlyCopyTests
{
    [Fact]
    public void OnlyAnOpenCopyKeepsAnotherOut()
    {
        using var folder = new TemporaryFolder();
        Assert.True(OpenAndDie(folder.Path));
        Assert.True(OnlyCopy.TryBegin(folder.Path));
        Assert.False(OpenAndDie(folder.Path));

        OnlyCopy.End();
        Assert.True(OpenAndDie(folder.Path));
    }

    /// <summary>The mark belongs to a thread, so one that ends stands for a program that was killed.</summary>
    private static bool OpenAndDie(string folder)
    {
        bool isOpen = false;
        var copy = new Thread(() => isOpen = OnlyCopy.TryBegin(folder));
        copy.Start();
        copy.Join();
        return isOpen;
    }
}
