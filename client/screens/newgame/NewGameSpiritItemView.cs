using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A spirit on the new-game screen: a tile on the shelf, a round picture on its board. The player drags it to a board.</summary>
public class NewGameSpiritItemView : NewGameItemView, IBeginDrag, IDrag, IEndDrag
{
    // Set by the builder.
    public ShowFullSpirit ShowFullSpirit = null!;

    /// <summary>Shown while the spirit gains its cards in a fixed order.</summary>
    public Node ProgressionIndicator = null!;

    /// <summary>How it looks on the shelf and on a board.</summary>
    public Node Tile = null!, Medal = null!;

    /// <summary>The name below the round picture.</summary>
    public Label MedalLabel = null!;
    public Image MedalImage = null!;
    public Image[] ComplexityDots = [];

    /// <summary>In the colour of the spirit.</summary>
    public Graphic[] SpiritColorGraphics = [];

    private const float PlateInset = 15, PlateHeight = 34;

    private Spirit _spirit = null!;
    private NewGameViewController _screen = null!;
    private DragHold? _hold;

    private DragHold Hold => _hold ??= new(this);

    /// <summary>Off once a board has taken the spirit: then it doesn't go back.</summary>
    public bool ShouldResetOnEndDrag { get; set; }

    /// <param name="spirit">From a game that only serves this screen.</param>
    /// <param name="screen">Where the spirit is chosen.</param>
    public void Configure(Spirit spirit, NewGameViewController screen)
    {
        _screen = screen;
        string identifier = spirit.Identifier!;
        var color = Palette.OfSpirit(identifier);

        if (TitleLabel != null)
            TitleLabel.Text = spirit.Title ?? "";

        _spirit = spirit;
        FitName(float.MaxValue);
        MainImage?.Sprite = MainImageAtlas?[identifier];
        MedalImage.Sprite = Assets.Sprite(NewGamePictures.GetMedal(identifier));

        foreach (var graphic in SpiritColorGraphics)
            graphic.Color = color;

        for (int i = 0; i < ComplexityDots.Length; i++)
            ComplexityDots[i].Color = i <= (int)spirit.Complexity ? color : Color.White.WithAlpha(0.3f);

        // Without rules, there is no panel to open.
        var all = screen.SpiritContainer.Controllers;
        ShowFullSpirit.Thing = all.FirstOrDefault(controller => controller.Identifier == identifier);
        (ShowFullSpirit.Context, ShowFullSpirit.FullCardPanel) = (_ => all, screen.FullCardPanel);
        UpdateProgressionIndicator();
    }

    public void UpdateProgressionIndicator() => ProgressionIndicator.SetActive(TypedPreferences.GetBool(GameConstants.PowerProgressionKeyPrefix + Node.Name));

    /// <summary>Where boards lie side by side, long names would cover each other or be cut: then the short one stands below the picture.</summary>
    public void FitName(float width)
    {
        MedalLabel.Text = _spirit.Title ?? "";

        if (MedalLabel.PreferredSize.X + 2 * PlateInset > width)
            MedalLabel.Text = _spirit.ShortTitle ?? MedalLabel.Text;

        var plate = MedalLabel.Node.Parent!;
        plate.Rect!.SetSize(MedalLabel.PreferredSize.X + 2 * PlateInset, PlateHeight);
        plate.LocalScale = new(Math.Min(1, width / plate.Rect.Size.X));
    }

    public void ShowOnIsland(bool isOnIsland)
    {
        Tile.SetActive(!isOnIsland);
        Medal.SetActive(isOnIsland);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (DraggingView != null)
            return;

        Log.Debug("NewGameSpiritItemView.OnBeginDrag: " + Node.Name);
        ShouldResetOnEndDrag = true;
        Hold.Begin(e);
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!Hold.IsHeld)
            return;

        Hold.Follow(1);
        _screen.IslandView.OnSpiritDragged(this);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!Hold.IsHeld)
            return;

        Log.Debug("NewGameSpiritItemView.OnEndDrag: " + Node.Name);
        PerformEndDrag();
    }

    /// <summary>The spirit glides to its new board, or back to where it came from.</summary>
    public virtual void PerformEndDrag()
    {
        EffectsHelper.PlayEffect("Spirit-" + Node.Name);
        Hold.End(ShouldResetOnEndDrag ? null : Vector3.Zero);
        _screen.IslandView.OnSpiritDragged(null);
    }

    public override void Step()
    {
        base.Step();

        if (!Hold.IsHeld || Pointer.IsDown())
            return;

        Log.Warning("NewGameSpiritItemView.Update forcing end drag: " + Node.Name);
        PerformEndDrag();
    }
}
