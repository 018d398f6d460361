using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The buttons that open over a power deck: to gain cards from it, and to look through it and its discard pile.</summary>
internal static class PowerDeckButtons
{
    /// <summary>Between the buttons, and between them and the strip.</summary>
    public const float Gap = 8;

    /// <summary>From the deck to the strip's upper edge, and to the lower one.</summary>
    private const float EdgeAbove = 36, EdgeBelow = 25;

    private const float ConfirmWidth = 230, ConfirmHeight = 68;

    /// <summary>Beside the hints: their buttons stay free.</summary>
    private const float Width = 188, Height = 50;

    /// <summary>Above the strip, the hints and whatever is dimmed.</summary>
    private const int Sorting = 3;

    private static readonly Template<ActivationButton> Confirm = new("Confirm", root =>
    {
        root.Rect!.SetSize(ConfirmWidth, ConfirmHeight);
        var view = root.Add<ActivationButton>();
        view.Label = root.Cover("Text", Gap).Add<Label>(l =>
        {
            l.Size = Palette.SmallestRules;
            l.Weight = Weight.SemiBold;
            l.Color = Palette.Bone;
            l.CatchesPointer = false;
        });
        (view.Label.Alignment, view.Label.MinimumSize) = (new(0.5f), Palette.Caption);
        view.Button = root.MakeButton();
        view.Button.Bindings.Add((view, view.Clicked));

        // It is what the hint sends the player here for; the others only show cards.
        root.Highlight(UiPictures.CellHighlight, Palette.Veil).SetHighlighted(true);
        return view;
    });

    /// <param name="view">The deck.</param>
    /// <param name="aside">From its middle to that of the buttons, to the right: on one side the hints end there, on the other a plate begins.</param>
    public static void Add(PowerDeckView view, float aside)
    {
        var panel = view.ButtonPanel = Node.Ui("Buttons", view.Node);
        panel.Rect!.AnchoredPosition = new(aside, 0);
        Hang(panel, below: false);
        panel.Add<ColumnLayout>(column =>
        {
            column.Spacing = Gap;
            column.ChildAlignment = new(0.5f, 0);
            column.FitsChildren = true;
        });
        panel.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, Sorting));
        panel.Add<HitTester>();

        // As many as there are spirits that may gain a power. They stand on top of the others.
        var confirm = view.ConfirmActivationButtonParent = Node.Ui("Confirm", panel);
        confirm.HangOn(below: false, Gap);
        confirm.Add<LayoutItem>(item => item.Ignore = true);
        confirm.Add<ColumnLayout>(column =>
        {
            column.Spacing = Gap;
            column.ChildAlignment = new(0.5f, 0);
            column.FitsChildren = true;
        });
        view.ConfirmActivationButtonTemplate = Confirm;

        // The player may know which cards are in the deck, but not which comes next.
        view.OrderAlphabetically = true;
        view.DiscardView = Node.Ui("Discard", view.Node).Add<DiscardView>();
        (view.ShowDeckButton, view.ShowDeckLabel) = AddButton(panel, "View Deck");
        (view.ShowDiscardButton, view.ShowDiscardLabel) = AddButton(panel, "View Discard");
        view.ShowDeckButton.Bindings.Add((view, view.ShowDeck));
        view.ShowDiscardButton.Bindings.Add((view, view.ShowDiscard));
        panel.SetActive(false);
        panel.Add<PowerDeckDismissal>(dismissal => dismissal.Deck = view);
    }

    /// <summary>Beside the strip, on the side of the island.</summary>
    public static void Hang(Node panel, bool below)
    {
        float aside = panel.Rect!.AnchoredPosition.X;
        panel.HangOn(below, (below ? EdgeBelow : EdgeAbove) + Gap);
        panel.Rect.AnchoredPosition += new Vector2(aside, 0);
    }

    private static (Button Button, Label Label) AddButton(Node panel, string text)
    {
        var button = panel.Button(text, 0, 0, Width, Height);
        var labels = new List<Label>();
        button.Node.GetInChildren(labels);
        return (button, labels[0]);
    }
}
