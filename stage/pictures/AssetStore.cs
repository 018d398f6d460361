using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pictures, texts, templates and materials of one running stage; <see cref="Assets"/> is its front.</summary>
internal sealed class AssetStore : IDisposable
{
    private static readonly string[] PictureEndings = [".svg", ".png", ".jpg", ".jpeg", ".webp"];

    /// Small label of a picture that doesn't exist.
    private static readonly Vector2 MissingSize = new(100, 100);

    private readonly Dictionary<string, string> _pictureFiles = [];
    private readonly Dictionary<string, string> _otherFiles = [];
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Dictionary<string, Atlas> _atlases = [];
    private readonly Dictionary<string, object> _templates = [];
    private readonly Dictionary<string, Material> _materials = [];
    private readonly List<CutRule> _cuts = [];
    private readonly HashSet<string> _reported = [];
    private readonly ConcurrentQueue<Action> _finished = new();
    private Typefaces? _typefaces;
    private bool _isDisposed;

    public static AssetStore Current => Stage.Current.Part<AssetStore>();

    public AtlasPages Pages { get; } = new();
    public Typefaces Typefaces => _typefaces ??= new(Pages);

    /// Without workers everything is drawn when it is asked for.
    public bool Synchronous { get; set; }

    /// <summary>First step of each frame: takes over what workers have finished. True when that changes the picture.</summary>
    public bool Advance(double now)
    {
        Pages.Advance(now);
        bool any = false;
        while (_finished.TryDequeue(out var take))
        {
            take();
            any = true;
        }

        return any;
    }

    /// <summary>Makes a surface on a worker and hands it over at the beginning of a later frame.</summary>
    public void Work(Func<Surface> make, Action<Surface> take) => Task.Run(() =>
    {
        try
        {
            var surface = make();
            _finished.Enqueue(() => take(surface));
        }
        catch (Exception error)
        {
            // Comes to light in the frame loop, like every other error.
            _finished.Enqueue(() => System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(error));
        }
    });

    /// <summary>Makes all files below a folder known, by their path without the ending: "icons/Sun". Later folders win.</summary>
    public void AddFolder(string folder)
    {
        if (!Directory.Exists(folder))
        {
            Log.Error("Pictures and texts are missing: there is no folder " + folder);
            return;
        }

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace(Path.DirectorySeparatorChar, '/');
            string ending = Path.GetExtension(path);
            string address = path[..^ending.Length];
            if (Path.GetFileName(path) == CutRule.FileName)
                _cuts.AddRange(CutRule.Read(file, address[..^Path.GetFileNameWithoutExtension(path).Length]));
            else if (PictureEndings.Contains(ending.ToLowerInvariant()))
                _pictureFiles[address] = file;
            else
                _otherFiles[address] = file;
        }
    }

    public void AddPicture(string address, Vector2 size, Action<SKCanvas> paint, PictureKind kind, float border) =>
        _sprites[address] = new(this, NameOf(address), size, paint, kind, new(border));

    public bool Exists(string address) => _sprites.TryGetValue(address, out var sprite) ? !_reported.Contains(address) : FileOf(address) != null;

    public Sprite? Sprite(string address)
    {
        if (address.Length == 0)
            return null;
        return _sprites.TryGetValue(address, out var sprite) ? sprite : _sprites[address] = Open(address);
    }

    /// <summary>An atlas is every picture whose address is "name[…]" or lies in the folder of this name.</summary>
    public Atlas? Atlas(string name)
    {
        if (_atlases.TryGetValue(name, out var atlas))
            return atlas;
        bool exists = _sprites.Keys.Any(a => a.StartsWith(name + "[", StringComparison.Ordinal)) || _pictureFiles.Keys.Any(a => a.StartsWith(name + "/", StringComparison.Ordinal));
        return exists ? _atlases[name] = new(this, name) : null;
    }

    public string? Text(string name) => _otherFiles.TryGetValue(name, out string? file) ? File.ReadAllText(file) : null;

    public void AddTemplate(string address, object template) => _templates[address] = template;
    public object? Template(string address) => _templates.GetValueOrDefault(address);

    public void AddMaterial(string address, Material material) => _materials[address] = material;
    public Material? Material(string address) => _materials.GetValueOrDefault(address);

    /// <summary>One line in the log for each missing thing, however often it is asked for.</summary>
    public void ReportMissing(string what)
    {
        if (_reported.Add(what))
            Log.Warning("There is no picture " + what);
    }

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        Pages.Dispose();
        _typefaces?.Dispose();
    }

    private string? FileOf(string address)
    {
        if (_pictureFiles.TryGetValue(address, out string? file))
            return file;
        // "icons[Sun]" is the picture Sun of the folder icons.
        int bracket = address.IndexOf('[');
        return bracket > 0 && address[^1] == ']' ? _pictureFiles.GetValueOrDefault(address[..bracket] + "/" + address[(bracket + 1)..^1]) : null;
    }

    private static string NameOf(string address)
    {
        int start = address.LastIndexOfAny(['/', '[']) + 1;
        return address[start..].TrimEnd(']');
    }

    private Sprite Open(string address)
    {
        if (FileOf(address) is { } file)
        {
            try
            {
                var picture = PictureFile.Open(file);
                var rule = _cuts.FindLast(c => c.Fits(address));
                return new(this, NameOf(address), picture.Size, picture.Paint, picture.Kind, rule?.Cuts ?? default, rule?.Room ?? 0);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                Log.Error($"The picture {address} can't be read: {error.Message}");
                _reported.Add(address);
            }
        }
        else
        {
            ReportMissing(address);
        }

        string name = NameOf(address);
        return new(this, name, MissingSize, canvas => Typefaces.PaintName(canvas, name, MissingSize));
    }
}
