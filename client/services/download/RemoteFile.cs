using System.Globalization;
using System.Net;
using System.Net.Http;

namespace Quillmarsh.Emberveil.View;

/// <summary>One attempt to fetch a large file. The next attempt goes on where it was interrupted, unless the file has changed on the server.</summary>
public sealed class RemoteFile
{
    private const int BufferSize = 1_024_000;

    private static readonly HttpClient Client = new() { Timeout = Timeout.InfiniteTimeSpan };

    private readonly string mRemoteFile;
    private readonly string mLocalFile;
    private readonly DateTime mLocalLastModified;
    private readonly TimeSpan _patience;
    private readonly Task<HttpResponseMessage> _enquiry;

    private DateTime mRemoteLastModified;
    private bool mHadError;
    private HttpResponseMessage? mAsynchResponse;

    /// <summary>Asks the server at once for size and date.</summary>
    public RemoteFile(string remoteFile, string localFile)
        : this(remoteFile, localFile, TimeSpan.FromSeconds(30))
    {
    }

    /// <param name="remoteFile">Its address.</param>
    /// <param name="localFile">Its path.</param>
    /// <param name="patience">No server may be silent for longer.</param>
    internal RemoteFile(string remoteFile, string localFile, TimeSpan patience)
    {
        (mRemoteFile, mLocalFile, _patience) = (remoteFile, localFile, patience);
        Write("Creating download for: " + remoteFile);
        mLocalLastModified = File.GetLastWriteTimeUtc(localFile);
        Write(File.Exists(localFile) ? $"Local file size is {LocalFileSize}, last modified is {Format(mLocalLastModified)}" : "Local file does not exist");
        _enquiry = Ask(HttpMethod.Head, start: 0);
    }

    /// <summary>Share of the file that is here; 0 until something has come.</summary>
    public float Progress { get; private set; }

    /// <summary>None as long as all is well.</summary>
    public string? LastError { get; private set; }

    public bool DownloadIsRunning { get; private set; }

    /// <summary>0 until the server has told it.</summary>
    public long RemoteFileSize { get; private set; }

    /// <summary>The whole file is here. Without a progress, an earlier attempt has fetched it.</summary>
    public bool IsComplete { get; private set; }

    public bool IsOutdated => !File.Exists(mLocalFile) || mRemoteLastModified > mLocalLastModified;

    private long LocalFileSize => File.Exists(mLocalFile) ? new FileInfo(mLocalFile).Length : 0;

    /// <summary>It always comes to an end, and then <see cref="IsComplete"/> or <see cref="LastError"/> tells which.</summary>
    public Routine Download()
    {
        while (DownloadIsRunning || !_enquiry.IsCompleted)
            yield return null;

        TakeSizeAndDate();

        if (mHadError)
            yield break;

        long start = FindStart();
        IsComplete = start == RemoteFileSize;

        if (IsComplete)
        {
            Write("File already cached, not downloading: " + mLocalFile);
            yield break;
        }

        DownloadIsRunning = true;

        try
        {
            do
            {
                Write($"Downloading: {mRemoteFile} range: {start} to {RemoteFileSize - 1}");
                var request = Ask(HttpMethod.Get, start);

                while (!request.IsCompleted)
                    yield return null;

                AsynchCallback(request);
            }
            while (MustStartOver(ref start));

            if (mAsynchResponse is not { } response)
                yield break;

            var transfer = Task.Run(() => Receive(response, start));

            while (!transfer.IsCompleted)
                yield return null;

            Finish(transfer);
        }
        finally
        {
            // Whoever stops the routine stops the transfer, too.
            mAsynchResponse?.Dispose();
            mAsynchResponse = null;
            DownloadIsRunning = false;
        }
    }

    private static void Write(string message) => Log.Debug("[ResumableDownload] " + message);

    private static string Format(DateTime time) => time.ToString("u", CultureInfo.InvariantCulture);

    private async Task<HttpResponseMessage> Ask(HttpMethod method, long start)
    {
        using var request = new HttpRequestMessage(method, mRemoteFile);
        using var silence = new CancellationTokenSource(_patience);

        if (start > 0)
            request.Headers.Range = new(start, RemoteFileSize - 1);

        try
        {
            return (await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token)).EnsureSuccessStatusCode();
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException("The server doesn't answer.");
        }
    }

    private void TakeSizeAndDate()
    {
        if (RemoteFileSize > 0 || mHadError)
            return;

        AsynchCallback(_enquiry);
        var headers = mAsynchResponse?.Content.Headers;
        RemoteFileSize = headers?.ContentLength ?? 0;

        // Without a date nobody knows whether what is here is a part of the same file.
        mRemoteLastModified = headers?.LastModified?.UtcDateTime ?? DateTime.UtcNow;
        mHadError = RemoteFileSize == 0;

        if (mHadError)
            LastError ??= "The server doesn't tell how large the file is.";
        else
            Write($"Remote file size is {RemoteFileSize}, last modified is {Format(mRemoteLastModified)}");
    }

    /// <summary>How much of the file is here and can stay. The rest is written over.</summary>
    private long FindStart()
    {
        long size = LocalFileSize;

        if (IsOutdated)
            Write("Local file is outdated, deleting");
        else if (size <= RemoteFileSize)
            return size;
        else
            Log.Warning("[ResumableDownload] Local file is larger than remote file, but not outdated. PANIC!");

        return 0;
    }

    private void AsynchCallback(Task<HttpResponseMessage> result)
    {
        mAsynchResponse?.Dispose();
        mAsynchResponse = result.IsCompletedSuccessfully ? result.Result : null;

        if (result.Exception != null)
            Fail(result.Exception);
    }

    /// <summary>Not every server can send the rest of a file.</summary>
    private bool MustStartOver(ref long start)
    {
        if (start == 0 || mAsynchResponse == null || (mAsynchResponse.StatusCode == HttpStatusCode.PartialContent && mAsynchResponse.Content.Headers.ContentRange?.From == start))
            return false;

        start = 0;
        return true;
    }

    private async Task Receive(HttpResponseMessage response, long start)
    {
        using var body = await response.Content.ReadAsStreamAsync();
        using var file = new FileStream(mLocalFile, start > 0 ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.ReadWrite);
        byte[] buffer = new byte[BufferSize];

        try
        {
            for (int length; (length = await body.ReadAsync(buffer).AsTask().WaitAsync(_patience)) > 0;)
            {
                file.Write(buffer, 0, length);
                file.Flush();
                Progress = (float)((double)file.Position / RemoteFileSize);
            }
        }
        catch (HttpIOException cut) when (cut.HttpRequestError == HttpRequestError.ResponseEnded)
        {
            // The size of the file tells it, too.
        }
    }

    private void Finish(Task transfer)
    {
        IsComplete = LocalFileSize == RemoteFileSize;

        if (transfer.Exception != null)
        {
            Fail(transfer.Exception);
        }
        else if (!IsComplete)
        {
            Write($"Local file size does not match: local is {LocalFileSize}, remote is {RemoteFileSize}");
            LastError = "Downloaded file size is incorrect, please try again.";
        }

        Write("Download finished!");
    }

    private void Fail(AggregateException error)
    {
        LastError = error.InnerException!.Message;
        Log.Warning($"[ResumableDownload] ERROR: {mRemoteFile} {LastError}");
    }
}
