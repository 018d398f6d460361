using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the builders of all screens begin with.</summary>
public static class ScreenBuilder
{
    private static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>A canvas over the whole window, named so that others find the screen on it.</summary>
    /// <param name="scene">Of the screen.</param>
    /// <param name="picture">One of <see cref="ScreenPictures"/>; none lets shine through what lies below.</param>
    public static T AddScreen<T>(this Scene scene, string picture = "")
        where T : ViewController, new()
    {
        var canvas = scene.Add(scene.Name + "ViewController");
        canvas.Add<HitTester>();
        var controller = canvas.Add<T>(c => c.MainCanvas = canvas.Add<Canvas>());

        if (picture.Length > 0)
            canvas.AddBackground(picture);

        return controller;
    }

    /// <summary>Fills windows of any shape.</summary>
    public static Image AddBackground(this Node canvas, string picture)
    {
        var image = canvas.Cover("Background").Show(Assets.Sprite(picture));
        (image.Cover, image.CatchesPointer) = (true, true);
        return image;
    }

    /// <summary>The part that is seen in windows of any shape: 1920 × 1080 in the middle.</summary>
    public static Node AddFrame(this Node canvas, string name = "Frame")
    {
        var frame = Node.Ui(name, canvas);
        frame.Rect!.SizeDelta = Reference;
        return frame;
    }

    /// <summary>Texts and panels stand out from the landscape behind them.</summary>
    public static void AddScreenShade(this Node canvas) => canvas.Cover("Shade").Add<Image>(i => i.Color = Color.Hex("06151D").WithAlpha(0.5f));

    /// <summary>With a sound, as every click has one.</summary>
    public static Button OnClick(this Button button, Component target, Action call, PointerDownEffect sound = PointerDownEffect.ClickLight)
    {
        button.Node.Add<PointerSFX>(s => s.PlayPointerDownEffect = sound);
        button.Bindings.Add((target, call));
        return button;
    }
}
