using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.ExceptionServices;
using System.Xml;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pictures, texts, templates and materials of one running stage; <see cref="Assets"/> is its front.</summary>
internal sealed class AssetStore : IDisposable
{
    private static readonly string[] PictureEndings = [".svg", ".png", ".jpg", ".jpeg", ".webp"];

    /// <summary>Small label of a picture that doesn't exist.</summary>
    private static readonly Vector2 MissingSize = new(100, 100);

    private readonly Dictionary<string, string> _pictureFiles = [];
    private readonly Dictionary<string, string> _otherFiles = [];
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Dictionary<string, Sprite> _missing = [];
    private readonly List<(string Pattern, string[] Folders)> _atlasFolders = [];
    private readonly Dictionary<string, Atlas> _atlases = [];
    private readonly Dictionary<string, object> _templates = [];
    private readonly Dictionary<string, Material> _materials = [];
    private readonly List<CutRule> _cuts = [];
    private readonly HashSet<string> _reported = [];
    private readonly ConcurrentQueue<Action> _finished = new();
    private Typefaces? _typefaces;
    private int _works;
    private bool _isDisposed;

    public static AssetStore Current => Stage.Current.Part<AssetStore>();

    public AtlasPages Pages { get; } = new();
    public Typefaces Typefaces => _typefaces ??= new(Pages);

    /// <summary>Without workers everything is drawn when it is asked for.</summary>
    public bool Synchronous { get; set; }

    /// <summary>Pictures that have been asked for are still to come.</summary>
    public bool IsWorking => _works > 0;

    /// <summary>First step of each frame: takes over what workers have finished. True when that changes the picture.</summary>
    public bool Advance(double now)
    {
        Pages.Advance(now);
        bool any = false;

        while (_finished.TryDequeue(out var take))
        {
            Stage.Current.Try(take, static take => take());
            any = true;
        }

        return any;
    }

    /// <summary>Makes a surface on a worker and hands it over at the beginning of a later frame.</summary>
    public void Work(Func<Surface> make, Action<Surface> take)
    {
        _works++;
        Task.Run(() =>
        {
            try
            {
                var surface = make();
                _finished.Enqueue(() => Finish(() => take(surface)));
            }
            catch (Exception error)
            {
                // Comes to light in the frame loop, like every other error.
                _finished.Enqueue(() => Finish(() => ExceptionDispatchInfo.Throw(error)));
            }
        });
    }

    /// <summary>Maybe on a worker. What can't be painted shows its name, and the error is reported in the frame loop.</summary>
    public void Paint(SKCanvas canvas, string address, Vector2 size, Action<SKCanvas> paint)
    {
        int untouched = canvas.Save();

        try
        {
            paint(canvas);
        }
        catch (Exception error)
        {
            _finished.Enqueue(() => ReportUnpainted(address, error));
            canvas.RestoreToCount(untouched);
            Typefaces.PaintName(canvas, NameOf(address), size);
        }

        canvas.RestoreToCount(untouched);
    }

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

    /// <summary>The pictures of some folders under the name of an atlas, too. A beginning * stands for any text.</summary>
    public void AddAtlas(string name, string[] folders) => _atlasFolders.Add((name, folders));

    public void AddPicture(string address, Vector2 size, Action<SKCanvas> paint, PictureKind kind, float border) =>
        _sprites[address] = new(this, address, size, paint, kind, new(border));

    public bool Exists(string address) => Find(address) != null;

    /// <summary>None only for an empty address; a missing picture shows its name.</summary>
    public Sprite? Sprite(string address)
    {
        if (address.Length == 0)
            return null;

        if (_sprites.TryGetValue(address, out var sprite))
            return sprite;

        if (Find(address) is not { } found)
            return Missing(address);

        return _sprites.TryGetValue(found, out sprite) ? sprite : Open(found);
    }

    public Atlas? Atlas(string name)
    {
        if (_atlases.TryGetValue(name, out var atlas))
            return atlas;

        bool exists = _atlasFolders.Exists(a => Fits(a.Pattern, name)) || _sprites.Keys.Concat(_pictureFiles.Keys).Any(a => IsInside(a, name));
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

    private void Finish(Action take)
    {
        _works--;
        take();
    }

    private static bool Fits(string pattern, string name) =>
        pattern[0] == '*' ? name.EndsWith(pattern[1..], StringComparison.Ordinal) : name == pattern;

    private static bool IsInside(string address, string atlas) =>
        address.Length > atlas.Length && address[atlas.Length] is '/' or '[' && address.StartsWith(atlas, StringComparison.Ordinal);

    public static string NameOf(string address) => address[(address.LastIndexOfAny(['/', '[']) + 1)..].TrimEnd(']');

    /// <summary>The address under which a picture was added: "icons[Sun]" is "icons/Sun".</summary>
    private string? Find(string address)
    {
        if (IsKnown(address))
            return address;

        int bracket = address.IndexOf('[');

        if (bracket <= 0)
            return null;

        string atlas = address[..bracket], name = "/" + NameOf(address);

        if (IsKnown(atlas + name))
            return atlas + name;

        foreach (var (pattern, folders) in _atlasFolders)
        {
            if (Fits(pattern, atlas) && Array.Find(folders, f => IsKnown(f + name)) is { } folder)
                return folder + name;
        }

        return null;
    }

    private bool IsKnown(string address) => _sprites.ContainsKey(address) || _pictureFiles.ContainsKey(address);

    private Sprite Open(string address)
    {
        try
        {
            var picture = PictureFile.Open(_pictureFiles[address]);
            var rule = _cuts.FindLast(c => c.Fits(address));
            return _sprites[address] = new(this, address, picture.Size, picture.Paint, picture.Kind, rule?.Cuts ?? default, rule?.Room ?? 0);
        }
        catch (Exception error) when (IsOfFile(error))
        {
            ReportUnpainted(address, error);
            _pictureFiles.Remove(address);
            return Missing(address);
        }
    }

    private static bool IsOfFile(Exception error) => error is IOException or UnauthorizedAccessException or InvalidDataException or XmlException;

    private void ReportUnpainted(string address, Exception error)
    {
        if (!_reported.Add(address))
            return;

        if (!IsOfFile(error))
            ExceptionDispatchInfo.Throw(error);

        Log.Error($"The picture {address} can't be read: {error.Message}");
    }

    private Sprite Missing(string address)
    {
        if (_missing.TryGetValue(address, out var sprite))
            return sprite;

        ReportMissing(address);
        return _missing[address] = new(this, address, MissingSize, canvas => Typefaces.PaintName(canvas, NameOf(address), MissingSize));
    }
}
