using System.Globalization;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesDownload;

/// <summary>A large file comes over a bad line.</summary>
// Beside other tests, which take all workers for seconds, it might come later than anyone waits.
[CollectionDefinition(nameof(RemoteFileTests), DisableParallelization = true)]
[Collection(nameof(RemoteFileTests))]
public sealed class RemoteFileTests : IDisposable
{
    private const int Size = 1000;

    private static readonly DateTime Changed = new(2024, 5, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly byte[] Content = [.. Enumerable.Range(0, Size).Select(static i => (byte)(i * 7))];

    private readonly TemporaryFolder _folder = new();
    private readonly List<string> _asked = [];

    private string Local => _folder.File("data");

    public void Dispose() => _folder.Dispose();

    /// <param name="length">Of what an earlier attempt has left; none for no file.</param>
    /// <param name="isNewer">It was written after the file on the server.</param>
    /// <param name="server">What it does with a wish for a part.</param>
    /// <param name="asked">The first byte of each request.</param>
    [Theory]
    [InlineData(null, true, "obeys", "0")]
    [InlineData(400, true, "obeys", "400")]
    [InlineData(400, false, "obeys", "0")]
    [InlineData(1000, true, "obeys", "")]
    [InlineData(1000, false, "obeys", "0")]
    [InlineData(1200, true, "obeys", "0")]
    [InlineData(400, true, "sends all", "400 0")]
    [InlineData(400, true, "sends another part", "400 0")]
    public void TheWholeFileArrives(int? length, bool isNewer, string server, string asked)
    {
        if (length is { } some)
        {
            // What is wrong in an old file must not stay.
            File.WriteAllBytes(Local, isNewer && some <= Size ? Content[..some] : new byte[some]);
            File.SetLastWriteTimeUtc(Local, Changed.AddDays(isNewer ? 1 : -1));
        }

        using var loopback = new LoopbackServer(head => Answer(head, server));
        var file = Download(loopback.Address);

        Assert.Null(file.LastError);
        Assert.True(file.IsComplete);
        Assert.Equal(asked, string.Join(' ', _asked));
        Assert.Equal(Content, File.ReadAllBytes(Local));
    }

    [Fact]
    public void ACutDownloadGoesOnNextTime()
    {
        bool isCut = true;
        using var loopback = new LoopbackServer(head => isCut && IsGet(head) ? Answer(head, "obeys")![..^500] : Answer(head, "obeys"));
        var first = Download(loopback.Address);
        Assert.Equal((false, 0.5f, "Downloaded file size is incorrect, please try again."), (first.IsComplete, first.Progress, first.LastError));

        isCut = false;
        Assert.True(Download(loopback.Address).IsComplete);
        Assert.Equal(["0", "500"], _asked);
        Assert.Equal(Content, File.ReadAllBytes(Local));
    }

    /// <summary>Nobody waits for ever, and what was here stays.</summary>
    [Theory]
    [InlineData("HEAD", null, "The server doesn't answer.")]
    [InlineData("GET", null, "The server doesn't answer.")]
    [InlineData("HEAD", "404 Not Found", "404")]
    [InlineData("GET", "503 Service Unavailable", "503")]
    [InlineData("HEAD", "200 OK", "The server doesn't tell how large the file is.")]
    public void AFailureEndsTheDownloadWithItsReason(string method, string? status, string reason)
    {
        File.WriteAllBytes(Local, Content[..400]);
        using var loopback = new LoopbackServer(head =>
            !head.StartsWith(method, StringComparison.Ordinal) ? Answer(head, "obeys") : status == null ? null : LoopbackServer.Write(status, [], []));
        var file = Download(loopback.Address, status == null ? TimeSpan.FromSeconds(0.5) : null);

        Assert.Contains(reason, file.LastError);
        Assert.Equal((false, false), (file.IsComplete, file.DownloadIsRunning));
        Assert.Equal(Content[..400], File.ReadAllBytes(Local));
    }

    [Fact]
    public void AFolderThatIsMissingIsTold()
    {
        using var loopback = new LoopbackServer(head => Answer(head, "obeys"));
        var file = new RemoteFile(loopback.Address, _folder.File("missing/data"));
        Run(file);
        Assert.Contains("missing", file.LastError);
    }

    private static bool IsGet(string head) => head.StartsWith("GET", StringComparison.Ordinal);

    private static void Run(RemoteFile file)
    {
        for (var download = file.Download(); download.MoveNext();)
            Thread.Sleep(1);
    }

    private RemoteFile Download(string address, TimeSpan? patience = null)
    {
        var file = new RemoteFile(address, Local, patience ?? TimeSpan.FromSeconds(30));
        Run(file);
        return file;
    }

    private byte[]? Answer(string head, string server)
    {
        string date = $"Last-Modified: {Changed:R}";

        if (!IsGet(head))
            return LoopbackServer.Write("200 OK", [date, $"Content-Length: {Size}"], []);

        string? range = head.Split("\r\n").FirstOrDefault(static line => line.StartsWith("Range: bytes=", StringComparison.OrdinalIgnoreCase));
        int start = range == null ? 0 : int.Parse(range["Range: bytes=".Length..].Split('-')[0], CultureInfo.InvariantCulture);
        _asked.Add($"{start}");

        if (start == 0 || server == "sends all")
            return LoopbackServer.Write("200 OK", [date, $"Content-Length: {Size}"], Content);

        start = server == "obeys" ? start : start / 2;
        return LoopbackServer.Write("206 Partial Content", [date, $"Content-Length: {Size - start}", $"Content-Range: bytes {start}-{Size - 1}/{Size}"], Content.AsSpan(start));
    }
}
