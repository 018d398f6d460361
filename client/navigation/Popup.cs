using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A window above a darkened screen that asks or tells something. It is hidden at first.</summary>
/// <param name="Root">Show and hide this one.</param>
/// <param name="Window">Holds what is asked.</param>
public readonly record struct Popup(Node Root, Node Window)
{
    private const float Edge = 44;
    private const float ButtonHeight = 60;

    /// <summary>From one button to the next: none is wider than 200.</summary>
    private const float ButtonStep = 218;

    /// <param name="canvas">Of the screen.</param>
    /// <param name="title">None leaves the room to the content.</param>
    /// <param name="width">Of the window.</param>
    /// <param name="height">Of the window.</param>
    public static Popup Create(Node canvas, string title, float width, float height)
    {
        var root = canvas.Cover(title + " Popup");
        root.SetActive(false);
        root.Add<Image>(i => i.Color = Palette.Dimmer);
        root.Add<SoftSwitch>();
        root.Add<DoubleClickGuard>();
        var window = Node.Ui("Window", root);
        window.Rect!.SizeDelta = new(width, height);
        var ground = window.Show(Assets.Sprite("frames/popup"));
        (ground.HangsOut, ground.CatchesPointer) = (true, true);

        if (title.Length > 0)
            window.Line(title, Edge, 30, width - 2 * Edge, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);

        return new(root, window);
    }

    /// <summary>Below the title.</summary>
    public Label AddText(string text, float top, float height)
    {
        var label = Window.Label("Text", Edge, top, Window.Rect!.SizeDelta.X - 2 * Edge, height, Palette.Rules + 1);
        (label.Text, label.MinimumSize) = (text, Palette.SmallestRules);
        return label;
    }

    /// <summary>At the lower edge, counted from the right.</summary>
    public Button AddButton(string text, int place, float width, bool isMain = false)
    {
        var size = Window.Rect!.SizeDelta;
        float left = size.X - Edge - width - place * ButtonStep;
        return Window.Button(text, left, size.Y - Edge - ButtonHeight + 8, width, ButtonHeight, isMain, size: 21);
    }

    /// <summary>A button that closes the window, and the back key does it, too.</summary>
    public Button AddCloseButton(string text, int place, float width, bool isMain = false)
    {
        var (root, button) = (Root, AddButton(text, place, width, isMain));
        button.Node.Add<PointerSFX>(s => s.PlayPointerDownEffect = PointerDownEffect.ClickBack);
        button.Node.Add<HideOnClick>(h => (h.objectToHide, h.SupportBackButton) = (root, true));
        return button;
    }
}
