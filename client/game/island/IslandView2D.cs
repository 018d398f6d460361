using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The island as a flat map on its sea.</summary>
public class IslandView2D : IslandView
{
    public Image? BackgroundImage;

    /// <summary>The light of the shallows, under the boards.</summary>
    public Image? Halo;

    /// <summary>At this zoom pieces have their own size. On larger islands they grow, so that one can tell them apart.</summary>
    private const float UsualZoom = 0.9f;
    private const float LargestPieces = 1.7f;

    private const string HaloAddress = "Board2D/Halo";

    private Node? _screen;

    public override Routine ConfigureAsync(IslandController island, BoardStyle? style, bool useAlternateMaterial, IslandView? previous)
    {
        if (_screen == null)
            MoveToScreen();

        SetMapAnimator(IslandScrollRect);
        yield return Start(base.ConfigureAsync(island, style, useAlternateMaterial, previous));
    }

    public override void FinishConfiguration()
    {
        base.FinishConfiguration();

        foreach (var (board, view) in BoardViews)
            view.Configure(board);
    }

    protected override void OnShown()
    {
        float scale = Math.Clamp(UsualZoom / IslandScrollRect!.ScrollRect.CurrentZoom, 1, LargestPieces);

        // Mountains at the far side of a board lean over the one behind it.
        foreach (var view in Boards.OrderByDescending(view => view.Node.LocalPosition.Y))
        {
            view.Node.ToLast();

            foreach (var land in view.LandViews.OfType<LandView2D>())
                land.PieceScale = scale;
        }
    }

    protected override void OnDestroyed() => _screen?.Destroy();

    /// <summary>Wherever the template was put: a map lies on the screen, under everything else.</summary>
    private void MoveToScreen()
    {
        _screen = Node.Scene!.Add("Island Screen");
        _screen.Add<Canvas>(canvas => canvas.Order = ScreenOrder);
        Node.SetParent(_screen, keepWorld: false);

        // Nothing is seen before all of it is ready: another island may still be on the screen.
        IslandScrollRect!.EnableRendering(false);
    }

    private void ShowHalo(HaloPainter painter)
    {
        if (Halo == null)
            return;

        const float pixelsPerUnit = 20;
        var area = painter.Area;
        painter.AddPicture(HaloAddress, pixelsPerUnit);
        Halo.Sprite = Assets.Sprite(HaloAddress);
        Halo.Node.Rect!.SizeDelta = area.Size * MapTemplates.UnitsPerLength;
        Halo.Node.LocalPosition = new(area.Center * MapTemplates.UnitsPerLength, 0);
    }

    public override Routine UpdateBackground(bool isThematic, bool useAlternateMaterial)
    {
        if (BackgroundImage is not { } background)
            yield break;

        bool isThematicLook = GameConstants.IsThematicStyle(isThematic, useAlternateMaterial);
        ShowHalo(new(FindShape(), BoardPalette.Get(isThematicLook)));
        string key = "Board2D/Background" + (isThematicLook ? "Thematic" : "Balanced");

        // The rose would lie under them.
        if (isThematicLook && IslandScrollRect!.Room.HasSpiritsBelow)
            key += "AboveSpirits";

        Log.Debug($"<color=green>Loading background sprite from {key}</color>");
        var sea = Assets.LoadSprite(key, sprite => (background.Sprite, background.Enabled) = (sprite, true));

        // By now workers paint the sea and all boards.
        if (Boards.FirstOrDefault() is { } board)
            BoardPictures.Prepare(board.Node.Name, board.Turn);

        yield return sea;
    }
}
