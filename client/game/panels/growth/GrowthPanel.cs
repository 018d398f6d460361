using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>All ways in which a spirit can grow.</summary>
public class GrowthPanel : SpiritSubPanel
{
    // Set by the builder.
    public Template<GrowthGroupView> GrowthGroupViewPrefab = null!;
    public LayoutGroup Groups = null!;
    public Label? HeadingLabel;

    /// <summary>Beside the heading: that one group is taken always, and one of the others.</summary>
    public Label? ChoiceLabel;

    /// <summary>Names the group that the spirit takes besides the one it chooses.</summary>
    public Node? AlwaysHeading;

    private readonly Dictionary<GrowthGroupController, GrowthGroupView> _groupViews = [];
    private Vector2? _headingPlace;

    /// <summary>Tells how many groups the spirit chooses.</summary>
    public string Heading { get; private set; } = "";

    public override bool IsAsking => Exists(static view => view.CanBeClicked);

    /// <summary>Steps of growth have been chosen and are still to come.</summary>
    public bool HasMoreToDo => Exists(static view => view.HasMoreToDo);

    /// <summary>Of a group, for those that see only signs.</summary>
    public string DescribeChoice(GrowthGroupController group) =>
        SpiritController!.AlwaysGrowthGroupController is not { } always ? Heading : group == always ? "GROWTH (ALWAYS)" : "GROWTH (PICK ONE)";

    /// <summary>The spirit has chosen how it grows, and isn't through.</summary>
    public bool IsGrowing => SpiritController is { SpiritPhaseStatus: SpiritPhaseStatus.Grow } && Exists(static view => view.IsChosen);

    protected override string? ExitSound => null;

    public override void Configure(SpiritController spirit)
    {
        base.Configure(spirit);
        Node.Name = spirit.ShortTitle + " Growth Panel";
        Groups.Node.DestroyAllChildren();
        _groupViews.Clear();
        var always = spirit.AlwaysGrowthGroupController;
        AlwaysHeading?.SetActive(always != null);

        Heading = always != null ? "GROWTH" : $"GROWTH (PICK {(spirit.NumberOfGrowthGroupsToUse == 2 ? "TWO" : "ONE")})";
        HeadingLabel?.Text = Heading;
        ShowChoice(always != null ? "First always, pick one" : "");

        if (always != null)
            AddGroup(always, isAlways: true);

        foreach (var group in spirit.GrowthGroupControllers)
            AddGroup(group, isAlways: false);

        GrowthTemplates.ShareRoom(Groups);
    }

    /// <param name="activation">Its groups can be clicked.</param>
    /// <param name="restrictedChoice">The only group that the tutorial allows.</param>
    /// <param name="completionHandler">Gets the chosen group.</param>
    public void ActivateForSelectGrowthGroup(SelectGrowthGroupActivation activation, string? restrictedChoice, Action<GrowthGroupController> completionHandler)
    {
        if (CanShow() && AnimateShowHide)
            EffectsHelper.PlayEffect(GameConstants.EffectGrowthPanelEnter);

        ShowForDecision();

        foreach (var group in FindChoices(activation, restrictedChoice))
            group.ActivateForSelectGrowthGroup(activation, completionHandler);
    }

    public void DeactivateForSelectGrowthGroup(SelectGrowthGroupActivation activation)
    {
        foreach (var group in _groupViews.Values)
            group.DeactivateForSelectGrowthGroup(activation);

        if (!EndsGrowth(activation))
            return;

        if (IsShowing && AnimateShowHide)
            EffectsHelper.PlayEffect(GameConstants.EffectGrowthPanelExit);

        HideAfterDecision();
    }

    public void ShowTutorialEffectsForSelectGrowthGroup(SelectGrowthGroupActivation activation, string? restrictedChoice, bool show)
    {
        foreach (var view in FindChoices(activation, restrictedChoice))
            view.ShowTutorialEffects(show);
    }

    /// <summary>A group can be used now, or no longer.</summary>
    public override bool UpdateInteractions()
    {
        foreach (var view in _groupViews.Values)
            view.UpdateInteractions();

        return IsAsking;
    }

    /// <summary>The sheet is open where the prompts are.</summary>
    public void TransferActivations(GrowthPanel toOtherView)
    {
        bool hasMoved = false;
        AnimateShowHide = toOtherView.AnimateShowHide = false;

        foreach (var (group, view) in _groupViews)
            if (view.HasActivation && toOtherView._groupViews.TryGetValue(group, out var twin))
            {
                view.TransferActivations(twin);
                hasMoved = true;
            }

        if (hasMoved)
        {
            Show(false);

            if (toOtherView.IsAsking)
                toOtherView.ShowForDecision();
        }

        AnimateShowHide = toOtherView.AnimateShowHide = true;
    }

    /// <summary>A heading at the right edge moves aside.</summary>
    private void ShowChoice(string text)
    {
        const float gap = 14;

        if (ChoiceLabel == null || HeadingLabel == null)
            return;

        ChoiceLabel.Text = text;
        var heading = HeadingLabel.Node.Rect!;
        _headingPlace ??= heading.AnchoredPosition;
        float aside = text.Length > 0 && HeadingLabel.Alignment.X == 1 ? ChoiceLabel.PreferredSize.X + gap : 0;
        heading.AnchoredPosition = _headingPlace.Value - new Vector2(aside, 0);
    }

    private void AddGroup(GrowthGroupController group, bool isAlways)
    {
        var view = _groupViews[group] = GrowthGroupViewPrefab.Create(Groups.Node);
        view.Configure(group, isAlways);
    }

    /// <summary>A group that gives nothing but energy leaves the sheet open until it has been used.</summary>
    private static bool EndsGrowth(SelectGrowthGroupActivation activation) =>
        activation.SelectedGrowthGroup is not { } group
        || group.GrowthOptionControllers.Any(static option => option.GrowthType != GrowthType.GainEnergy)
        || activation.GameController!.Journal.FindJournalEntriesThisState<UseGrowthOptionJournalEntry>(
            entry => entry.SpirithWithGrowth == activation.SpiritController.Spirit).Count > 0;

    private IEnumerable<GrowthGroupView> FindChoices(SelectGrowthGroupActivation activation, string? restrictedChoice)
    {
        foreach (var group in activation.GrowthGroupChoices.Where(group => restrictedChoice == null || restrictedChoice == group.Identifier))
        {
            if (_groupViews.TryGetValue(group, out var view))
            {
                yield return view;
                continue;
            }

            Log.Warning("Growth group not known: " + group);
            Log.Warning("Known groups: " + _groupViews.Keys.ToCommaList());
        }
    }

    private bool Exists(Func<GrowthGroupView, bool> criteria)
    {
        foreach (var view in _groupViews.Values)
            if (criteria(view))
                return true;

        return false;
    }
}
