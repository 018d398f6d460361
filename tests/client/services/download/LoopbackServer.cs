using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesDownload;

/// <summary>Answers requests from this machine with whatever bytes a test wants, also with wrong ones and with none.</summary>
internal sealed class LoopbackServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _end = new();
    private readonly Func<string, byte[]?> _answer;

    /// <param name="answer">For the head of a request. None keeps whoever asks waiting.</param>
    public LoopbackServer(Func<string, byte[]?> answer)
    {
        _answer = answer;

        // A proxy that is set for this machine wouldn't find the server on it.
        HttpClient.DefaultProxy = new WebProxy();
        _listener.Start();
        _ = Serve();
    }

    public string Address => $"http://{_listener.LocalEndpoint}/file";

    /// <summary>A whole answer, or one that ends too early.</summary>
    public static byte[] Write(string status, IEnumerable<string> headers, ReadOnlySpan<byte> body) =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nConnection: close\r\n{string.Concat(headers.Select(static header => header + "\r\n"))}\r\n"), .. body];

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
        _end.Dispose();
    }

    private async Task Serve()
    {
        var silent = new List<TcpClient>();

        try
        {
            while (true)
            {
                var client = await _listener.AcceptTcpClientAsync(_end.Token);
                var stream = client.GetStream();
                var head = new StringBuilder();

                for (byte[] buffer = new byte[1024]; !head.ToString().EndsWith("\r\n\r\n", StringComparison.Ordinal);)
                    head.Append(Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer, _end.Token)));

                if (_answer(head.ToString()) is { } answer)
                {
                    await stream.WriteAsync(answer, _end.Token);
                    client.Dispose();
                }
                else
                    silent.Add(client);
            }
        }
        catch (Exception end) when (end is OperationCanceledException or ObjectDisposedException)
        {
            silent.ForEach(static client => client.Dispose());
        }
    }
}
