/*
 * Draws one presence track space by combining the fixed value of its node with the current state
 * of the presence piece on it. Configure must come first: it stores the node, fills icons and
 * texts, then calls UpdatePresence, which matches the piece view to the node's piece. After that
 * Step polls the piece's position in every step, and UpdateLook repaints only when the resulting
 * look differs from the last one painted.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One space of a presence track. While presence covers it, its value stands small beside the presence.</summary>
public class PresenceTrackNodeView : BaseView
{
    private const float CoveredScale = 0.62f;
    private static readonly Vector2 CoveredPlace = new(19.5f, -16.5f);
    private static readonly Color CoveredGround = Color.Hex("203A44"), CoveredRim = Color.Hex("4A6A72");

    // Set by the builder.
    public Label BottomLabel = null!, MainLabel = null!;
    public Image MainImage = null!, GroundImage = null!, BorderImage = null!;

    /// <summary>For a space with two values.</summary>
    public Image[] DoubleIcons = [];
    public Label DoubleIconLabel = null!;

    /// <summary>All that the space gives.</summary>
    public Node Value = null!;

    /// <summary>Behind the value while it stands at the side.</summary>
    public Node SmallGround = null!;

    /// <summary>Around a space whose presence the player is taking away.</summary>
    public Node LiftedLight = null!;
    public Node PresenceParent = null!;

    /// <summary>
    /// May still refer to a destroyed view or one that has moved to another parent, so its users
    /// check both before trusting it.
    /// </summary>
    private PieceView? _presenceView;
    /// <summary>
    /// The look painted last. Null until the first UpdateLook, so that even Open counts as a change
    /// then and gets painted.
    /// </summary>
    private Look? _look;

    private enum Look
    {
        Open,
        Covered,
        Lifted,
    }

    public PresenceTrackNodeController? TrackNode { get; private set; }

    public void Configure(PresenceTrackNodeController node)
    {
        // Must be set before UpdatePresence, which dereferences it.
        TrackNode = node;
        ShowValue(node);
        // Skip(1).Any() holds from two required identifiers on; a null list or a single one adds
        // no second line.
        BottomLabel.Text = Describe(node) + (node.RequiredNodeIdentifiers?.Skip(1).Any() == true ? "\nRequires Both\nPreceding Spaces" : "");
        UpdatePresence();
    }

    /// <summary>The presence that covers the space now.</summary>
    public void UpdatePresence()
    {
        var presence = TrackNode!.PresenceController;

        // A view of another piece is destroyed only while it still hangs under PresenceParent; one
        // that has gone elsewhere is left alone. With no presence on the node, any remaining view
        // counts as another piece's.
        if (_presenceView is { Node.IsDestroyed: false } view && view.Piece != presence && view.Node.Parent == PresenceParent)
            view.Node.Destroy();

        if (presence != null && (_presenceView is not { Node.IsDestroyed: false } || _presenceView.Piece != presence))
            _presenceView = PresenceTemplates.CreatePresence(presence, PresenceParent, HighlightGraphics);

        UpdateLook();
    }

    /// <summary>The presence is dragged and flies without asking.</summary>
    public override void Step()
    {
        base.Step();
        UpdateLook();
    }

    private void UpdateLook()
    {
        // Lifted is returned only for an existing, undestroyed view, which is why _presenceView
        // can be used below without a null check.
        var look = FindLook();

        if (_look == look)
            return;

        _look = look;

        // On its way it leaves the sheet, which may be closing.
        if (look == Look.Lifted)
            _presenceView!.SetInFront(true);

        bool isCovered = look == Look.Covered;
        var color = Palette.OfSpirit(TrackNode?.PresenceTrackNode.OwnerSpirit.Identifier);
        (GroundImage.Color, BorderImage.Color) = look switch
        {
            Look.Covered => (CoveredGround, CoveredRim),
            Look.Lifted => (Color.Mix(Palette.Gold, Palette.Ink, 0.68f), Palette.Gold),
            _ => (Color.Mix(color, Palette.Ink, 0.6f), color),
        };
        LiftedLight.SetActive(look == Look.Lifted);
        SmallGround.SetActive(isCovered);
        Value.Rect!.AnchoredPosition = isCovered ? CoveredPlace : Vector2.Zero;
        Value.LocalScale = new(isCovered ? CoveredScale : 1);
    }

    /// <summary>
    /// Works from the piece view alone: no living, active view under PresenceParent means Open,
    /// exactly at the parent's origin means Covered, and any offset in X or Y means Lifted. Z is
    /// ignored. A piece at (0, 3) is Lifted and becomes Covered again once it is back at (0, 0).
    /// </summary>
    private Look FindLook()
    {
        if (_presenceView is not { Node.IsDestroyed: false } view || view.Node.Parent != PresenceParent || !view.Node.IsActive)
            return Look.Open;

        var place = view.Node.LocalPosition;
        return place.X == 0 && place.Y == 0 ? Look.Covered : Look.Lifted;
    }

    private void ShowValue(PresenceTrackNodeController node)
    {
        var elements = node.ElementTypes?.ToList() ?? [];
        bool isPair = elements.Count > 1 || node.TrackNodeType == TrackNodeType.CardPlaysPerTurnAndReclaimOne;
        // The "or" belongs to the pattern, so this reads as not a pair and one of the two types.
        // An energy space with one element is a number; with two elements it is a pair.
        bool isNumber = !isPair && node.TrackNodeType is TrackNodeType.EnergyPerTurn or TrackNodeType.CardPlaysPerTurn;
        MainLabel.Text = isNumber ? node.Number.ToString()! : "";
        MainImage.Node.SetActive(!isNumber && !isPair);
        DoubleIconLabel.Text = "";

        foreach (var icon in DoubleIcons)
            icon.Node.SetActive(isPair);

        // Takes the first and the last element, so exactly two show both, while a longer list
        // would show only its ends.
        if (elements.Count > 1)
            (DoubleIcons[0].Sprite, DoubleIcons[1].Sprite) = (FindIcon(elements[0].ToString()), FindIcon(elements[^1].ToString()));
        else if (isPair)
        {
            DoubleIcons[0].Sprite = null;
            DoubleIcons[1].Sprite = FindIcon("ReclaimOne");
            DoubleIconLabel.Text = node.Number.ToString()!;
        }
        else if (!isNumber)
            MainImage.Sprite = FindIcon(node.TrackNodeType == TrackNodeType.ReclaimCards ? "ReclaimOne" : elements.Count == 0 ? "AnyElement" : elements[0].ToString());
    }

    private static Sprite? FindIcon(string name) => Assets.Sprite("icons/" + name);

    /// <summary>
    /// The order of the arms matters: reclaim and element spaces are named before the starting case
    /// is tried. A starting energy space reads "Energy/Turn", a later one with Number 3 reads "3
    /// Energy/Turn".
    /// </summary>
    private static string Describe(PresenceTrackNodeController node) => node.TrackNodeType switch
    {
        TrackNodeType.ReclaimCards => "Reclaim One",
        TrackNodeType.CardPlaysPerTurnAndReclaimOne => $"{node.Number} and Reclaim One",
        TrackNodeType.Element when node.ElementTypes?.Any() != true => "Any",
        TrackNodeType.Element => node.ElementTypes!.ToCommaList(useWordAnd: true),
        _ when node.PresenceTrackNode.IsStartingNode => DescribeTrack(node),
        _ => $"{node.Number} {DescribeTrack(node)}",
    };

    private static string DescribeTrack(PresenceTrackNodeController node) => node.IsEnergyPerTurn ? "Energy/Turn" : "Card Plays";
}
