using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Parts of the screen that are drawn as one picture while they are translucent.</summary>
public sealed class LayerTests : StageTest
{
    /// <summary>A card that fades while it is dragged: it has left its place in the tree, and nothing of it may remain there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFadingCardInFrontIsDrawnOnceAndLeavesTheRestAlone(bool canvasComesLast)
    {
        var card = Box("card", Root, 0, 0);
        Action[] parts =
        [
            () => card.Add<CanvasGroup>(group => (group.Alpha, group.Flatten) = (0.5f, true)),
            () => card.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 1))
        ];

        foreach (var add in canvasComesLast ? parts : parts.Reverse())
            add();

        Box("later", Root, 300, 0);
        Frame();

        Assert.Equal([DrawKind.Quads, DrawKind.BeginLayer, DrawKind.Quads, DrawKind.EndLayer], Stage.Draw().Commands.ToArray().Select(command => command.Kind));
    }

    private sealed class Broken : Graphic
    {
        protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha) => throw new InvalidOperationException("no idea");
    }

    [Fact]
    public void OnePictureThatFailsDoesNotTakeTheOthersAway()
    {
        var errors = new List<string>();
        Stage.Failed += error => errors.Add(error.Message);
        var card = Box("card", Root, 0, 0);
        card.Add<CanvasGroup>(group => (group.Alpha, group.Flatten) = (0.5f, true));
        Node.Ui("broken", card).Add<Broken>();
        Box("later", Root, 300, 0);
        Assert.Equal([DrawKind.BeginLayer, DrawKind.Quads, DrawKind.EndLayer, DrawKind.Quads], Stage.Draw().Commands.ToArray().Select(command => command.Kind));
        Assert.Equal(["no idea"], errors);
    }

    [Fact]
    public void WhatHasFadedAwayCostsNothing()
    {
        Box("card", Root, 0, 0).Add<CanvasGroup>(group => (group.Alpha, group.Flatten) = (0, true));
        Assert.Empty(Stage.Draw().Commands.ToArray());
    }
}
