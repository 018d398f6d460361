/*
 * Builds the full card under its own node when it is enabled and destroys it when it is disabled.
 * Configure must come first, since without a card nothing is made. Each step sets the node upright
 * again and undoes the parent's shrinking.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The tooltip of a small card: the same card at reading size, made only while it is shown.</summary>
public class CardViewTooltip : Component, IStep
{
    public Label? BodyLabel;
    public float ScaleFactor = 1;
    public float FullCardScaleFactor = 0.5f;

    private CardController? _card;
    private CardView? _fullView;
    private CardView? _smallView;

    public void Configure(CardController card, string bodyText, CardView smallView)
    {
        (_card, _smallView) = (card, smallView);

        if (BodyLabel != null)
            BodyLabel.Text = bodyText;
    }

    /// <summary>Upright and of one size, however the card below it is tilted or shrunk.</summary>
    void IStep.Step() => Straighten();

    protected override void OnEnabled()
    {
        if (_card == null || _fullView != null)
            return;

        Straighten();
        _fullView = CardViewFactory.CreateCardView(_card, CardViewFactory.CardViewType.FullCardFront, Node, static loaded => loaded.Fade(1, 0));

        if (_fullView == null)
            return;

        // Hidden until the callback above fades it in. If the pictures came inside the call, the
        // callback has run already and the view must stay visible.
        if (_fullView.IsLoadingImages)
            _fullView.Fade(0, 0);

        _fullView.Node.LocalScale = new(FullCardScaleFactor);

        if (_fullView is PowerCardView { PowerView: { } fullPower } && _smallView is PowerCardView { PowerView: { } smallPower })
            smallPower.UpdateOtherPowerView(fullPower);
    }

    protected override void OnDisabled()
    {
        _fullView?.Node.Destroy();
        _fullView = null;
    }

    private void Straighten()
    {
        Node.Rotation = System.Numerics.Quaternion.Identity;
        var parent = Node.Parent!.LocalScale;
        // A parent at 0.5 with a ScaleFactor of 1 gives 2, and so 1 in all. Only the direct parent
        // counts.
        Node.LocalScale = parent.X < 1 ? new System.Numerics.Vector3(ScaleFactor) / parent : System.Numerics.Vector3.One;
    }
}
