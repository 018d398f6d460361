using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>What is seen on top is hit first.</summary>
public sealed class HitOrderTests : StageTest
{
    /// <summary>Writes down when it is drawn.</summary>
    private sealed class Mark : Graphic
    {
        public static readonly List<string> Drawn = [];

        protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha) => Drawn.Add(Node.Name);
    }

    private static Node Place(string name, Node parent, Action<Canvas>? canvas = null, bool hits = true)
    {
        var node = Node.Ui(name, parent);
        node.Add<Mark>();

        if (canvas != null)
            node.Add(canvas);

        if (canvas != null && hits)
            node.Add<HitTester>();

        return node;
    }

    private static Action<Canvas> Above(int order, Layer layer = Layer.Default) =>
        canvas =>
        {
            canvas.OverridesOrder = true;
            canvas.Order = order;
            canvas.Layer = layer;
        };

    private Node? Over()
    {
        Stage.Pointer.Move(Stage.ScreenSize / 2);
        Frame();
        return Stage.Pointer.Over;
    }

    [Fact]
    public void HitsGoThroughEverythingInExactlyTheOppositeOrderOfDrawing()
    {
        var hand = Place("hand", Root);
        Place("card", hand, Above(1));
        var dragged = Place("dragged", hand, Above(200));
        Place("badge on dragged", dragged);
        Place("plain canvas", hand, canvas => canvas.Order = 300);
        Place("low in front", Place("panel", Root), Above(-5, Layer.Front));
        Place("same order, found later", Root, Above(1));
        Place("behind everything", Root, Above(50, Layer.Back));
        var second = Scene.Add("second screen canvas");
        second.Add<Canvas>(canvas => canvas.Order = 2);
        second.Add<HitTester>();
        second.Add<Mark>();

        Mark.Drawn.Clear();
        Stage.Draw();
        Assert.Equal("behind everything", Mark.Drawn[0]);
        Assert.Equal("low in front", Mark.Drawn[^1]);

        var hits = new List<string>();

        while (Over() is { } hit)
        {
            hits.Add(hit.Name);
            hit.Get<Mark>()!.CatchesPointer = false;
        }

        hits.Reverse();
        Assert.Equal(Mark.Drawn, hits);
    }

    [Fact]
    public void WhatHasNoHitTesterOrLetsThePointerPassIsDrawnButNotHit()
    {
        var land = Place("land", Root);
        var dragged = Place("dragged", Root, Above(1), hits: false);
        Place("part of it", dragged);
        Assert.Same(land, Over());

        dragged.Add<HitTester>();
        Assert.Equal("part of it", Over()!.Name);

        dragged.Add<CanvasGroup>(group => group.BlocksPointer = false);
        Assert.Same(land, Over());
    }

    [Fact]
    public void AGroupThatLetsThePointerPassDoesSoForCanvasesThatLeftTheirPlace()
    {
        var group = Place("group", Root);
        group.Add<CanvasGroup>(g => g.BlocksPointer = false);
        Place("card", group, Above(1));
        Assert.Null(Over());
    }

    [Fact]
    public void AMaskCutsWhatLiesBelowItExceptForCanvasesAboveTheOrder()
    {
        var window = Place("window", Root);
        window.Rect!.AnchoredPosition = new(500, 0);
        window.Add<Mask>();
        var item = Node.Ui("item", window);
        item.Add<Mark>();
        item.Position = Vector3.Zero;
        Assert.Null(Over());

        item.Add(Above(1));
        item.Add<HitTester>();
        Assert.Same(item, Over());
    }

    [Fact]
    public void OnlyTheInsideOfAnOutlineIsHitAlsoWhenTurned()
    {
        var land = Box("land", Root, 0, 0, 200, 200);
        land.Get<Image>()!.Outline = [new(-100, -100), new(100, -100), new(100, 100)];
        land.LocalEuler = new(0, 0, 90);

        Node? At(float x, float y)
        {
            Stage.Pointer.Move(Stage.ScreenSize / 2 + new Vector2(x, y));
            Frame();
            return Stage.Pointer.Over;
        }

        // Turned to the left, the lower right half lies at the upper right.
        Assert.Same(land, At(50, 80));
        Assert.Same(land, At(80, -20));
        Assert.Null(At(-50, -20));
    }

    [Theory]
    [InlineData(false, -90, true)]
    [InlineData(false, 90, false)]
    [InlineData(true, -40, true)]
    [InlineData(true, 90, false)]
    public void WithAThresholdOnlyTheOpaquePartOfAPictureIsHit(bool cover, float x, bool isHit)
    {
        // Opaque on the left half. Covering a wide rectangle, it is cut above and below only.
        Assets.AddPicture("half", new(200, 200), canvas => canvas.DrawRect(0, 0, 100, 200, new SkiaSharp.SKPaint()));
        var piece = Box("piece", Root, 0, 0, 200, 60);
        piece.Remove(piece.Get<Image>()!);
        piece.Add<Image>(image =>
        {
            image.Sprite = Assets.Sprite("half");
            image.AlphaThreshold = 0.5f;
            image.Cover = cover;
        });
        Stage.Pointer.Move(Stage.ScreenSize / 2 + new Vector2(x, 0));
        Frame();
        Assert.Equal(isHit, Stage.Pointer.Over != null);
    }
}
