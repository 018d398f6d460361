using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>An entry of the main menu: a place on the shore where an explorer plants the flag that names it.</summary>
public sealed class MainMenuButton : Component, IPointerEnter, IPointerExit
{
    private const float FadeSeconds = 1;

    /// <summary>Seconds before its ship sets out.</summary>
    public float ShipDelay = 0.4f;

    /// <summary>Stands on the flag.</summary>
    public string Title = "";

    /// <summary>The one action that the player probably wants; its flag is orange.</summary>
    public bool IsMain;

    /// <summary>Stands in for the flag until that is planted.</summary>
    public Image? SymbolImage;

    /// <summary>Names the entry while the pointer is over its symbol.</summary>
    public Node? Hint;

    /// <summary>Where the ship lies, as large as it should be.</summary>
    public Node? CoastTarget;

    /// <summary>Where the explorer stands.</summary>
    public Node? ButtonTarget;

    /// <summary>Served by a second explorer of the same ship.</summary>
    public MainMenuButton? NextButton;

    public bool FlagPlanted { get; set; }

    /// <summary>Whoever can't wait for the flag is remembered. It comes before the entry does its work, which may end this screen.</summary>
    public void Clicked()
    {
        if (!FlagPlanted)
            DIZivuvaDedere.RecordMainMenuButtonClicked(Title);
    }

    public void ShowSymbol(bool show, bool animated)
    {
        if (SymbolImage == null)
            return;

        Tweens.Kill(SymbolImage);
        SymbolImage.ColorTo(Color.White.WithAlpha(show ? 1 : 0), animated ? FadeSeconds : 0);
    }

    public void OnPointerEnter(PointerEvent e) => Hint?.SetActive(!FlagPlanted);

    public void OnPointerExit(PointerEvent e) => Hint?.SetActive(false);
}
