using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The hand of a spirit, in the order in which its cards can be played.</summary>
public class HandView : LocationView
{
    /// <summary>As wide as the screen, whatever its shape.</summary>
    public bool FitToScreenWidth;

    /// <summary>Its cards are read here: one that others cover is seen whole under the pointer.</summary>
    public bool ShowsPointedCardWhole;

    /// <summary>
    /// By the speed that the cards show: rules that make them faster for a phase don't shuffle the hand.
    /// A newcomer waits at the end until the player has forgotten a card: he finds it under the pointer in place of none that he is about to click.
    /// </summary>
    public override IReadOnlyList<CardController> SortCards(IEnumerable<CardController> cards)
    {
        var sorted = cards.OfType<PowerCardController>()
            .OrderBy(IsNewcomer)
            .ThenByDescending(static card => card.PowerController.Power.Speed)
            .ThenBy(card => card.EnergyCost)
            .ThenBy(card => card.Title, StringComparer.Ordinal);
        return ReverseOrder ? [.. sorted.Reverse()] : [.. sorted];
    }

    public override void AddCardView(CardView view)
    {
        base.AddCardView(view);

        if (ShowsPointedCardWhole && view.Node.Get<WholeCard>() == null)
            view.Node.Add<WholeCard>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        if (FitToScreenWidth && Node.GetInParents<Stage.Canvas>() is { } canvas)
            Rect!.SetSize(Stage.Screen.Size.X / canvas.Scale, Rect.Size.Y);
    }

    /// <summary>It comes now, and another card has to go for it. The panels of a spirit take turns, so that only the rules know it.</summary>
    private static bool IsNewcomer(PowerCardController card) => card.IsMajorPowerCard && card.GameController!.UnresolvedGameActions.Any(action =>
        action is GainPowerCardAction { ForgetIfMajorPower: true, IsFinished: false } gain && gain.PowerCardBeingGained == card);
}
