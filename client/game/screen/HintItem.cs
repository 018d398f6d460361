using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One line that tells the player what to do, with the emblems of the spirits that decide.</summary>
public class HintItem : Component
{
    // Set by the builder.
    public Label HintLabel = null!;

    /// <summary>By the place of the spirit in the game; hidden at first.</summary>
    public Image[] SpiritImages = [];

    /// <summary>Before the emblems: what the question comes from, where no spirit asks for it.</summary>
    public Image CauseImage = null!;

    /// <summary>For emblems and text.</summary>
    public float Width, Gap;

    private float _roomForButtons;
    private bool _isInGrid;
    private Vector2 _size;

    /// <summary>Of the first spirit that decides.</summary>
    public int Place => Array.FindIndex(SpiritImages, static image => image.Node.IsActive);

    public void Configure(Activation activation, string text)
    {
        HintLabel.Text = TextHelper.ReplaceTemplates(text);

        foreach (var image in SpiritImages)
            image.Node.SetActive(false);

        CauseImage.Sprite = HintCause.FindSign(activation);
        CauseImage.Node.SetActive(CauseImage.Sprite != null);
        ShowSpiritImage(activation);
    }

    /// <summary>Lines of several spirits are shown as one.</summary>
    public void Combine(Activation activation) => ShowSpiritImage(activation);

    public void ShowSpiritImage(Activation activation)
    {
        var spirits = activation.GameController!.SpiritControllers;

        for (int i = 0; i < Math.Min(SpiritImages.Length, spirits.Count); i++)
        {
            if (!Decides(spirits[i], activation))
                continue;

            SpiritImages[i].Sprite = Assets.Sprite("emblems/Flower_" + spirits[i].Identifier);
            SpiritImages[i].Node.SetActive(true);
        }

        LeaveRoom(_roomForButtons);
    }

    /// <summary>Where several lines share the drawer, its buttons have room of their own.</summary>
    public void Fit(Vector2 size, bool isInGrid)
    {
        const float smallest = 14;

        if (_size == size && _isInGrid == isInGrid)
            return;

        (_size, Width, _isInGrid) = (size, size.X, isInGrid);

        // Longer words become smaller instead of wrapping.
        (HintLabel.MinimumSize, HintLabel.Alignment) = (isInGrid ? smallest : 0, new(0, isInGrid ? 0.5f : 1));

        if (isInGrid)
            HintLabel.Node.Rect!.SizeDelta = HintLabel.Node.Rect.SizeDelta with { Y = size.Y };

        foreach (var image in SpiritImages)
            image.Node.Rect!.SizeDelta = new(size.Y);

        LeaveRoom(_roomForButtons);
    }

    /// <summary>At the right end of the line.</summary>
    public void LeaveRoom(float roomForButtons)
    {
        _roomForButtons = roomForButtons;
        float left = CauseImage.Node.IsActive ? CauseImage.Node.Rect!.SizeDelta.X + Gap : 0;

        foreach (var image in SpiritImages)
            if (image.Node.IsActive)
                left += image.Node.Rect!.SizeDelta.X + Gap;

        HintLabel.Node.Rect!.SizeDelta = HintLabel.Node.Rect.SizeDelta with { X = Width - left - (_isInGrid ? Gap : roomForButtons) };
    }

    /// <summary>What is nobody's own decision is everybody's. Where something else has caused it, that is worth more than all their emblems.</summary>
    private bool Decides(SpiritController spirit, Activation activation)
    {
        if (activation.DecisionMakers.Count > 0)
            return activation.DecisionMakers.Contains(spirit);

        return !CauseImage.Node.IsActive && (activation.SourceSpiritController == null || activation.SourceSpiritController == spirit);
    }
}
