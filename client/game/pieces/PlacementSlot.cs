using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Equal pieces of a flat land in one place, with their number when there are several.</summary>
public class PlacementSlot : Component
{
    /// <summary>Its children are the pieces.</summary>
    public Node PieceContainer = null!;

    public Label? CountLabel;

    /// <summary>Around the label, shown together with it.</summary>
    public Node? CountBadge;

    /// <summary>What decisions have already changed in the number shown: the move that follows must not count again.</summary>
    private int _adjustmentsFromActivations;

    private int _count;

    public PieceView? AddPieceView(PieceController piece, bool updateCountLabel)
    {
        MakeRoom();
        var view = PieceViewFactory.CreatePieceView(piece, PieceContainer, use3D: false);

        if (updateCountLabel)
            UpdateCountLabel();

        return view;
    }

    /// <summary>The view stays where it is in the world.</summary>
    public void AddPieceView(PieceView view, bool updateCountLabels)
    {
        MakeRoom();
        var left = view.FindPlacementSlot();
        Placement.Take(view, PieceContainer);

        if (!updateCountLabels)
            return;

        left?.UpdateCountLabel();
        UpdateCountLabel();
    }

    /// <summary>A piece that the player has just sent on its way doesn't count until it comes back.</summary>
    public void UpdateCountLabel()
    {
        int away = PieceContainer.Children.Count(static piece => piece.Get<PieceView>() is { IsAway: true });
        _adjustmentsFromActivations = -away;
        ShowCount(PieceContainer.Children.Count - away);
    }

    public void AdjustCountLabel(int adjustment, bool isFromActivation)
    {
        if (isFromActivation)
        {
            _adjustmentsFromActivations += adjustment;
        }
        else if (_adjustmentsFromActivations != 0)
        {
            _adjustmentsFromActivations -= adjustment;
            return;
        }

        ShowCount(Math.Max(0, _count + adjustment));
    }

    /// <summary>The player has chosen pieces that stay here for now, or taken them back.</summary>
    public void ShowChosen() => ShowCount(_count);

    public void FadeOutLabel(float duration, float delay)
    {
        var graphics = new List<Graphic>();
        (CountBadge ?? CountLabel?.Node)?.GetInChildren(graphics);

        foreach (var graphic in graphics)
            graphic.ColorTo(graphic.Color.WithAlpha(0), duration).After(delay);
    }

    /// <summary>Whichever way the board lies, pieces stand upright.</summary>
    public void FixRotation() => Node.Rotation = Quaternion.Identity;

    private void ShowCount(int count)
    {
        _count = count;

        if (CountLabel == null)
            return;

        PieceMarkers.ShowCount(CountLabel, count, PieceContainer.Children.Count(static piece => piece.Get<PieceView>() is { IsChosenInPlace: true }));
        (CountBadge ?? CountLabel.Node).SetActive(count > 1);
    }

    private void MakeRoom() => Node.GetInParents<SlotLayout>()?.MakeRoom(this);
}
