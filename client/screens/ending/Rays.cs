using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Light that stands like a fan behind the island.</summary>
public sealed class Rays : Component
{
    private const string Picture = "screens/rays";
    private const int Count = 13;
    private const float Reach = 1300;

    private static readonly Vector2 Size = new(1920, 1080);
    private static readonly SKPoint Source = new(960, 470);

    public static void Register() => Assets.AddPicture(Picture, Size, Paint, PictureKind.Picture);

    protected override void OnCreated() => Node.Show(Assets.Sprite(Picture)).Cover = true;

    private static void Paint(SKCanvas canvas)
    {
        var light = new SKColor(0xFF, 0xF3, 0xCC);
        using var shader = SKShader.CreateRadialGradient(Source, 1000, [light.WithAlpha(128), light.WithAlpha(0)], [0.1f, 1], SKShaderTileMode.Clamp);

        for (int i = 0; i < Count; i++)
        {
            float angle = MathF.PI + (i + 0.5f) * MathF.PI / Count, half = i % 2 == 1 ? 0.05f : 0.09f;
            using var paint = new SKPaint { Shader = shader, IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(i % 2 == 1 ? 204 : 115)) };
            using var builder = new SKPathBuilder();
            builder.MoveTo(Source);
            builder.LineTo(End(angle - half));
            builder.LineTo(End(angle + half));
            builder.Close();
            using var ray = builder.Detach();
            canvas.DrawPath(ray, paint);
        }
    }

    private static SKPoint End(float angle) => new(Source.X + MathF.Cos(angle) * Reach, Source.Y + MathF.Sin(angle) * Reach);
}
