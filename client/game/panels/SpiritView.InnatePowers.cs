using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Innate powers: all of them in a list, and beside the played cards those that can be used.
public partial class SpiritView
{
    private const float Tiny = 0.01f;

    /// <summary>Holds one view of each innate power.</summary>
    public Node? InnatePowersPanel;
    public Template<PowerView>? InnatePowerPrefab;

    /// <summary>For spirits with several.</summary>
    public Func<IEnumerable<PowerController>, Template<PowerView>>? FindSmallInnatePowerPrefab;

    /// <summary>Collect the achievement marks of each innate power and its thresholds. Without them the marks stay where they belong.</summary>
    public GridLayout[] AchievementStatusGrids = [];

    private readonly Dictionary<PowerController, PowerView> _innatePowerViews = [];

    public PowerView? FindInnatePowerView(PowerController power, bool inPlayArea) =>
        inPlayArea ? PlayAreaView?.FindPowerView(power) : _innatePowerViews.GetValueOrDefault(power);

    /// <summary>Innate powers stand beside the played cards as soon as one of their thresholds is reached, or a question is about them.</summary>
    public void UpdateInnatePowerViewsImmediate()
    {
        var (_, removed) = UpdateInnatePowerViews();

        foreach (var view in removed)
            view.Node.Destroy();
    }

    /// <summary>Innate powers join the cards in play, or leave them.</summary>
    public Routine UpdateInnatePowerViewsAnimated()
    {
        var (added, removed) = UpdateInnatePowerViews();

        if (added.Count == 0 && removed.Count == 0)
            yield break;

        foreach (var view in added)
            view.Fade(0, 0);

        // Then the new ones have their places.
        yield return null;

        float duration = GameConstants.CardMoveDuration;

        foreach (var view in added.Concat(removed).Where(static view => !view.Node.IsDestroyed && view.Node.IsActiveInScene))
            FlyInnatePower(view, arrives: added.Contains(view), duration);

        yield return Wait.Seconds(duration);

        foreach (var view in added.Where(static view => !view.Node.IsDestroyed))
        {
            view.Fade(1, 0);
            view.SetInFront(false);
            view.IgnoreLayout(false);
        }

        foreach (var view in removed)
            view.Node.Destroy();
    }

    private (List<PowerView> Added, List<PowerView> Removed) UpdateInnatePowerViews()
    {
        var (added, removed) = (new List<PowerView>(), new List<PowerView>());

        foreach (var power in SpiritController?.InnatePowerControllers ?? [])
        {
            _innatePowerViews.GetValueOrDefault(power)?.Configure(power);

            if (PlayAreaView?.CardParent == null)
                continue;

            var view = PlayAreaView.FindPowerView(power);
            bool belongsThere = (SpiritController!.DoesHaveEnoughElementsToUsePower(power) && power.DoesSpiritHavePowerElements()) || IsAskedFor(power);

            if (belongsThere && view != null)
                view.Configure(power);
            else if (belongsThere && PlayAreaView.AddPowerView(power, this) is { } newView)
                added.Add(newView);
            else if (view != null)
                removed.Add(view);
        }

        // In their own order, whichever came first.
        if (added.Count > 0)
            foreach (var power in SpiritController!.InnatePowerControllers)
                PlayAreaView!.FindPowerView(power)?.Node.ToLast();

        return (added, removed);
    }

    private bool IsAskedFor(PowerController power) =>
        SpiritController?.GameController?.Activations.Any(question => question is ISelectionActivation && question.FindChoices().Contains(power)) == true;

    /// <summary>Between its place in the list and the cards; without a list it grows and shrinks where it is.</summary>
    private void FlyInnatePower(PowerView view, bool arrives, float duration)
    {
        var listed = FindInnatePowerView(view.Power!, inPlayArea: false);
        var (place, scale) = (view.Node.Position, view.Node.LocalScale.X);
        view.IgnoreLayout(true);
        view.SetInFront(true);

        if (arrives)
        {
            view.Node.LocalScale = new(scale * Tiny);

            if (listed != null)
                view.Node.Position = listed.Node.Position;
        }

        view.Node.MoveToWorld(arrives || listed == null ? place : listed.Node.Position, duration);
        view.Node.ScaleTo(arrives ? scale : scale * Tiny, duration);
        view.Fade(arrives ? 1 : 0, duration);
    }

    private void ShowInnatePowers(SpiritController spirit)
    {
        if (InnatePowersPanel == null || InnatePowerPrefab == null)
            return;

        InnatePowersPanel.DestroyAllChildren();
        _innatePowerViews.Clear();
        var template = (spirit.InnatePowerControllers.Count > 1 ? FindSmallInnatePowerPrefab?.Invoke(spirit.InnatePowerControllers) : null) ?? InnatePowerPrefab;

        foreach (var power in spirit.InnatePowerControllers)
        {
            var view = _innatePowerViews[power] = template.Create(InnatePowersPanel);
            view.Configure(power);
            view.Node.Name = power.Identifier!;

            if (_innatePowerViews.Count <= AchievementStatusGrids.Length)
                CollectAchievements(view, AchievementStatusGrids[_innatePowerViews.Count - 1]);
        }
    }

    private static void CollectAchievements(PowerView view, GridLayout grid)
    {
        grid.Node.DestroyAllChildren();

        foreach (var mark in view.AchievementIndicators)
        {
            mark.Node.Get<LayoutItem>()?.Ignore = false;
            mark.Node.SetParent(grid.Node, keepWorld: false);
        }
    }

    /// <summary>Those of the innate powers stand for the spirit, apart from its cards.</summary>
    private void HideAchievementsOfHand()
    {
        var cards = new List<PowerView>();
        HandView?.Node.GetInChildren(cards, inactive: true);

        foreach (var card in cards)
            card.AchievementIndicator?.Node.SetActive(false);
    }
}
