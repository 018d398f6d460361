/*
 * Shows one growth group as a button with a view for each of its options, and lets the player
 * choose it. Configure builds the option views; a selection then arms the group with a completion
 * handler, and a click invokes the reply. UpdateInteractions turns clickability and the pointer's
 * position into highlights, scale and background color, while Step keeps the used sign and the
 * dimming current. Whether the group is chosen or still has work isn't stored here but read from
 * the options.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Growth options that are taken together.</summary>
public class GrowthGroupView : BaseView, IPointerEnter, IPointerExit
{
    // Places in HighlightGraphics.
    private const int CanBeChosenHighlightIndex = 0;
    private const int PointedHighlightIndex = 1;

    private const float PointedScale = 1.02f, PointedLight = 0.14f, HoverDuration = 0.12f;

    // Set by the builder.
    public Template<GrowthOptionView> GrowthOptionViewPrefab = null!;
    public LayoutGroup OptionParent = null!;
    public Button GroupButton = null!;
    public Image BackgroundImage = null!;

    /// <summary>Seen when the group has been taken this turn.</summary>
    public Node UsedSign = null!;

    /// <summary>Of the group that a spirit takes every turn.</summary>
    public Color SingleOptionColor;

    private readonly List<GrowthOptionView> _optionViews = [];

    /// <summary>
    /// The background's color at rest, taken in Configure; the lighter one is mixed from it, so
    /// repeated pointing doesn't add up.
    /// </summary>
    private Color _ground;
    /// <summary>
    /// The first says where the pointer is, even over a group that can't be clicked; the second
    /// whether the group currently looks pointed at.
    /// </summary>
    private bool _isUnderPointer, _answersPointer;
    private Tween? _scaling;

    public GrowthGroupController? GrowthGroup { get; private set; }

    public override object? Subject => GrowthGroup;

    /// <summary>In this turn.</summary>
    public bool IsChosen
    {
        get
        {
            // UsedThisTurn has three states: null is not chosen, false is chosen but still to
            // come, true is done. One option that isn't null is enough.
            foreach (var view in _optionViews)
                if (view.GrowthOption?.GrowthOption.UsedThisTurn != null)
                    return true;

            return false;
        }
    }

    /// <summary>Chosen, and not all of it has happened yet.</summary>
    public bool HasMoreToDo
    {
        get
        {
            foreach (var view in _optionViews)
                if (view.WillBeUsed)
                    return true;

            return false;
        }
    }

    public void Configure(GrowthGroupController group, bool useAlwaysOptionColor)
    {
        GrowthGroup = group;
        OptionParent.Node.DestroyAllChildren();
        _optionViews.Clear();

        if (useAlwaysOptionColor)
            BackgroundImage.Color = SingleOptionColor;

        // Read after the special color may have been set, so that the pointer's answer fades back
        // to that one.
        _ground = BackgroundImage.Color;

        foreach (var option in group.GrowthOptionControllers)
        {
            var view = GrowthOptionViewPrefab.Create(OptionParent.Node);
            view.Configure(option);
            _optionViews.Add(view);
        }

        UpdateInteractions();
    }

    /// <summary>
    /// The group is read when the reply is invoked, not when it is armed, so the handler gets the
    /// one configured by then.
    /// </summary>
    public void ActivateForSelectGrowthGroup(SelectGrowthGroupActivation activation, Action<GrowthGroupController> completionHandler) =>
        Arm(activation, () => completionHandler(GrowthGroup!));

    public void DeactivateForSelectGrowthGroup(SelectGrowthGroupActivation activation) => Disarm(activation);

    public void TransferActivations(GrowthGroupView toOtherView) => HandOver(toOtherView);

    public override bool UpdateInteractions()
    {
        bool clickable = CanBeClicked;
        GroupButton.Interactable = clickable;
        bool answers = clickable && _isUnderPointer;
        // At most one of the two highlights is on: the first while the group waits, the second
        // once the pointer is on it, none if it can't be clicked.
        SetHighlighted(clickable && !answers, CanBeChosenHighlightIndex);
        SetHighlighted(answers, PointedHighlightIndex);

        // Only a change starts the tweens; calling this repeatedly with the same state doesn't
        // restart them.
        if (_answersPointer != answers)
            AnswerPointer(answers);

        return clickable;
    }

    public override void Step()
    {
        const float resting = 0.45f;
        base.Step();
        bool isUsed = IsChosen;
        UsedSign.SetActive(isUsed);

        // While another group waits to be chosen, this one can't be.
        bool isResting = !CanBeClicked && !HasMoreToDo && (isUsed || Node.GetInParents<GrowthPanel>() is { IsAsking: true });
        // A group with one option done and another pending stays at full strength; once all are
        // done and it can't be clicked, it drops to 0.45.
        OptionParent.Node.Get<CanvasGroup>()!.Alpha = isResting ? resting : 1;
    }

    public void OnPointerEnter(PointerEvent e) => Point(true);

    public void OnPointerExit(PointerEvent e) => Point(false);

    /// <summary>
    /// The doubled braces come out single, so the text still holds {bullet} and {endbullet} as
    /// templates.
    /// </summary>
    public string DescribeOptions() => string.Join('\n', _optionViews.Select(static view => $"{{bullet}}{view.Describe()}{{endbullet}}"));

    /// <summary>Bound to the group's button.</summary>
    public void Clicked()
    {
        // The last reply counts if there are several; with none, the click does nothing and makes
        // no sound.
        if (FindReplies() is not [.., var (_, reply)])
            return;

        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        reply.Answer?.Invoke();
    }

    private void Point(bool isUnderPointer)
    {
        // Stored before the update, which reads it. A group that becomes clickable under a resting
        // pointer thus answers at its next update.
        _isUnderPointer = isUnderPointer;
        UpdateInteractions();
    }

    /// <summary>It comes forward, and its ground is lighter.</summary>
    private void AnswerPointer(bool answers)
    {
        _answersPointer = answers;
        // A quick enter and exit would otherwise leave two tweens pulling the scale in opposite
        // directions; the color's are killed below for the same reason.
        _scaling?.Stop();
        _scaling = Node.ScaleTo(answers ? PointedScale : 1, HoverDuration);
        Tweens.Kill(BackgroundImage);
        BackgroundImage.ColorTo(answers ? Color.Mix(_ground, Palette.Veil, PointedLight) : _ground, HoverDuration);
    }
}
