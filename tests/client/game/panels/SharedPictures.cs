using System.Collections.Concurrent;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The pictures of the cards take long to paint. Here each is painted once, in half its size, for all tests.</summary>
internal static class SharedPictures
{
    private static readonly string[] Folders = ["scenes", UiPictures.SmallArt, UiPictures.InnateArt, UiPictures.WideArt, UiPictures.TallArt, UiPictures.BandArt, UiPictures.PanelArt];
    private static readonly ConcurrentDictionary<string, SKImage> Painted = [];

    public static void Register()
    {
        foreach (var (name, line) in CardPictures.All)
        {
            var wholeSize = Assets.Sprite("scenes/" + name)!.Size;

            foreach (string address in Folders.Select(folder => $"{folder}/{name}").Where(Assets.Exists))
            {
                var size = Assets.Sprite(address)!.Size;
                Assets.AddPicture(address, size, canvas => canvas.DrawImage(Painted.GetOrAdd(line, Paint), new SKRect(0, 0, size.X, size.Y), SKSamplingOptions.Default), PictureKind.Picture);
            }

            SKImage Paint(string scene)
            {
                using var pixels = new SKBitmap((int)wholeSize.X / 2, (int)wholeSize.Y / 2);
                using var canvas = new SKCanvas(pixels);
                CardPictures.Paint(canvas, scene, wholeSize / 2);
                return SKImage.FromBitmap(pixels);
            }
        }
    }
}
