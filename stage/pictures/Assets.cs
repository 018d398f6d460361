using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pictures, texts, templates and materials by name. The program adds its folders and painted pictures once, after the stage has started.</summary>
public static class Assets
{
    private static AssetStore Store => AssetStore.Current;

    /// <summary>Switches workers off: every picture is complete when it is asked for. For tests and screenshots.</summary>
    public static bool Synchronous
    {
        get => Store.Synchronous;
        set => Store.Synchronous = value;
    }

    /// <summary>Pictures that have been asked for are still being painted.</summary>
    public static bool IsWorking => Store.IsWorking;

    /// <summary>Makes the files of a folder known, by their path without the ending: "icons/Sun".</summary>
    public static void AddFolder(string folder) => Store.AddFolder(folder);

    /// <summary>"icons/Sun" or "atlas[name]". A missing one shows its name in its place; none only for an empty address.</summary>
    public static Sprite? Sprite(string address) => Store.Sprite(address);

    public static bool Exists(string address) => Store.Exists(address);

    /// <summary>Paints the picture for its natural size first, large ones on a worker. 'then' may run inside the call.</summary>
    public static Handle LoadSprite(string address, Action<Sprite?> then) => LoadSprite(address, factor: 1, then);

    /// <summary>The same for a picture that will be shown larger by this factor.</summary>
    public static Handle LoadSprite(string address, float factor, Action<Sprite?> then)
    {
        if (Store.Sprite(address) is { } sprite)
            return sprite.Load(factor, Stage.Current.Scale, then);

        then(null);
        return Handle.Done;
    }

    /// <summary>Gives back what earlier screens have painted. For a moment in which hardly anything is seen: small pictures are painted again.</summary>
    public static void DropUnseen() => Store.Pages.DropUnseen();

    public static Atlas? Atlas(string name) => Store.Atlas(name);

    /// <summary>Shows the pictures of some folders as an atlas, too: "CoreMinor[Drought]". A beginning * in the name stands for any text.</summary>
    public static void AddAtlas(string name, params string[] folders) => Store.AddAtlas(name, folders);

    /// <summary>The content of a text file of the added folders.</summary>
    public static string? Text(string name) => Store.Text(name);

    public static void AddTemplate<T>(string address, Template<T> template) where T : Component => Store.AddTemplate(address, template);

    public static Template<T>? Template<T>(string address) where T : Component => Store.Template(address) as Template<T>;

    public static void AddMaterial(string address, Material material) => Store.AddMaterial(address, material);

    public static Material? Material(string address) => Store.Material(address);

    /// <summary>A picture that code paints, in units of its size. The painting may run on a worker, several at once.</summary>
    public static void AddPicture(string address, Vector2 size, Action<SKCanvas> paint, PictureKind kind = PictureKind.Exact, float border = 0) =>
        Store.AddPicture(address, size, paint, kind, border);
}
